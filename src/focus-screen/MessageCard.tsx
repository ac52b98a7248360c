import { useEffect } from 'react';
import { useReducedMotion } from 'react-native-reanimated';
import { useOwnText, useT } from '@/core/texts/use-texts';
import { announce, CompanionCard, isCompact, useSeat, useWindowSize } from '@/ui';
import { openFocusDialoguePanel, StoryChip } from './dialogue';
import type { Leaving } from './leaving';
import { latestWords } from './preview';
import { useTable } from './use-session';

/** What the companion said last; a tap opens the talk. */
export function MessageCard({ leaving }: { leaving?: Leaving }) {
  const t = useT();
  const ownText = useOwnText();
  const { messageHeight } = useSeat();
  const { width, height } = useWindowSize();
  const compact = isCompact(height);
  const name = useTable(({ agent }) => agent?.nickname?.trim()) || t('角色');
  const calm = useReducedMotion();
  const words = useTable((session) => latestWords(session, calm));
  const typed = useTable(({ typing }) => typing?.text);
  // Told as a whole, when the last letter stands there.
  useEffect(() => {
    if (typed) return () => announce(`${name}: ${typed}`);
  }, [typed, name]);
  return (
    <CompanionCard
      leaving={leaving}
      name={name}
      words={words}
      lines={2}
      spacious={!compact && fitsOneLine(typed ?? words, width)}
      chip={<StoryChip besideName />}
      label={ownText('展开对话')}
      onPress={openFocusDialoguePanel}
      style={{ marginHorizontal: 16, height: messageHeight, paddingVertical: compact ? 12 : 16 }}
    />
  );
}

/** Chinese signs are as wide as they are high, others about half of that. */
function fitsOneLine(words: string, width: number) {
  const signs = [...words].reduce((sum, sign) => sum + (sign > '\u2e7f' ? 1 : 0.54), 0);
  return signs * 17 < width - 2 * (16 + 16);
}
