import { useEffect } from 'react';
import { useOwnText, useT } from '@/core/texts/use-texts';
import { announce, CompanionCard, useWindowSize } from '@/ui';
import { openFocusDialoguePanel, StoryChip } from './dialogue';
import { latestWords } from './preview';
import { isCompact } from './stage';
import { useSession } from './use-session';
import { useStage } from './use-stage';

/** What the companion said last; a tap opens the talk. */
export function MessageCard() {
  const t = useT();
  const ownText = useOwnText();
  const { messageHeight } = useStage();
  const compact = isCompact(useWindowSize().height);
  const name = useSession(({ agent }) => agent?.nickname?.trim()) || t('角色');
  const words = useSession(latestWords);
  const typed = useSession(({ typing }) => typing?.text);
  // Told as a whole, when the last letter stands there.
  useEffect(() => {
    if (typed) return () => announce(`${name}: ${typed}`);
  }, [typed, name]);
  return (
    <CompanionCard
      name={name}
      words={words}
      lines={2}
      chip={<StoryChip besideName />}
      label={ownText('展开对话')}
      onPress={openFocusDialoguePanel}
      style={{ marginHorizontal: 16, height: messageHeight, paddingVertical: compact ? 12 : 16 }}
    />
  );
}
