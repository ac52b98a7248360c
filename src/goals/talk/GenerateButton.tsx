/*
 * Starts the draft job for the talk and shows its progress in the label. The talk's store decides
 * the three looks: disabled, ready, and highlighted as the next step.
 */
import { StyleSheet } from 'react-native';
import { useT } from '@/core/texts/use-texts';
import { Pressable, Text, UI_COLORS, UI_SHADOW, UI_TINTS } from '@/ui';
import { startDraftJob } from '../jobs/draft-job';
import type { GoalTalk } from './goal-talk';
import { DRAFT_BUTTON } from './messages';
import { useGoalTalkState } from './use-goal-talk';

/** Lays out the plan for what was said. */
export function GenerateButton({ talk }: { talk: GoalTalk }) {
  const t = useT();
  // Null while nothing runs, which hides the percentage; a progress of 0 still shows as 0%.
  const progress = useGoalTalkState(talk, ({ busy, jobProgress }) => (busy ? jobProgress : null));
  // Nobody can plan for somebody who has said nothing.
  const isReady = useGoalTalkState(
    talk,
    ({ busy, loading, partner, messages }) =>
      !busy && !loading && !!partner && messages.some(({ role }) => role === 'user'),
  );
  const label = t('生成草案');
  // The companion names it once all is said: then it's the next step.
  const isNext = useGoalTalkState(
    talk,
    ({ messages, draft }) => !draft.trim() && DRAFT_BUTTON.test(messages.at(-1)?.content ?? ''),
  );
  return (
    <Pressable
      disabled={!isReady}
      onPress={() => void startDraftJob(talk)}
      style={[styles.button, isNext && styles.next, !isReady && styles.disabled]}
    >
      <Text bold>{progress === null ? label : `${label} ${Math.round(progress)}%`}</Text>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  button: {
    alignSelf: 'flex-end',
    minHeight: 44,
    justifyContent: 'center',
    paddingHorizontal: 18,
    borderRadius: 22,
    backgroundColor: UI_TINTS.gift,
    ...UI_SHADOW.sm,
  },
  next: { backgroundColor: UI_COLORS.accent },
  disabled: { opacity: 0.48 },
});
