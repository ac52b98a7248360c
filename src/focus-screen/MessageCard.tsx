import { useT } from '@/core/use-texts';
import { CompanionCard, useWindowSize } from '@/ui';
import { stageOf } from './stage';
import { useSession } from './use-session';

export function MessageCard() {
  const t = useT();
  const { height } = useWindowSize();
  const name = useSession(({ agent }) => agent?.nickname?.trim());
  const words = useSession(({ messages }) => messages.at(-1)?.text);
  return (
    <CompanionCard
      name={name || t('角色')}
      words={words}
      lines={2}
      style={{ marginHorizontal: 16, height: stageOf(height).messageHeight }}
    />
  );
}
