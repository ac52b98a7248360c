import { ActivityIndicator, StyleSheet } from 'react-native';
import Animated from 'react-native-reanimated';
import type { PlanLog, PlanResult } from '@/core/api/plans';
import { useT } from '@/core/texts/use-texts';
import { IconButton, Pressable, Text, UI_COLORS } from '@/ui';
import { isPastDateText } from '../calendar';
import {
  currentValueOf,
  DONE,
  FAILED,
  focusLabel,
  isCounted,
  PENDING,
  TASK,
  TODO,
} from '../display';
import { changeProgress, handlePlanAction } from './check-in';
import type { PlanTab } from './plan-tab';
import { buttonGathers } from './tick';
import { usePlanTabState } from './use-plan-tab';

interface PlanActionsProps {
  tab: PlanTab;
  plan: PlanLog;
  /** As it is shown: what was left open on an earlier day has failed. */
  result: PlanResult;
  isNext: boolean;
  justDone: boolean;
}

/** What can be done with a plan without leaving the tab. */
export function PlanActions({ tab, plan, result, isNext, justDone }: PlanActionsProps) {
  const t = useT();
  const busy = usePlanTabState(tab, (state) => state.busyId === plan.id);
  const isPast = usePlanTabState(tab, (state) => isPastDateText(state.selectedDate, state.today));
  // Spread before the other props, so a later `filled` replaces this one, as the button for
  // completing does.
  const pill = { busy, filled: isNext };

  if (isCounted(plan)) {
    // A closed counted plan keeps its buttons, but disabled. Undo is also disabled at 0, so the
    // count can't be taken below it.
    const closed = isPast || result === FAILED;
    return (
      <>
        <IconButton
          icon="undo"
          label={t('撤销')}
          ground="quiet"
          size={32}
          disabled={closed || busy || currentValueOf(plan) === 0}
          onPress={() => changeProgress(tab, plan, -1)}
        />
        <Pill {...pill} label="+1" disabled={closed} onPress={() => changeProgress(tab, plan, 1)} />
      </>
    );
  }
  const act = () => void handlePlanAction(tab, plan);
  // A finished task can still be continued. On a past day or after a failure it falls through to
  // the check below, which returns null for it.
  if (plan.type === TASK && !isPast && result !== FAILED) {
    const label = result === DONE ? t('继续专注') : focusLabel(plan, t);
    return <Pill {...pill} label={label} onPress={act} />;
  }
  // `justDone` keeps the button in place after the result has changed, so that its closing
  // animation can play.
  if (plan.type !== TODO || (result !== PENDING && !justDone)) return null;
  return (
    <Animated.View style={justDone && buttonGathers}>
      <Pill
        {...pill}
        label={t('点击完成')}
        filled={isNext || justDone}
        gathering={justDone}
        onPress={act}
      />
    </Animated.View>
  );
}

interface PillProps {
  label: string;
  filled: boolean;
  busy: boolean;
  disabled?: boolean;
  /** It becomes a seed: words would be squeezed. */
  gathering?: boolean;
  onPress: () => void;
}

/**
 * Busy and gathering block the press without fading the button; only `disabled` makes it paler.
 */
const Pill = ({ label, filled, busy, disabled = false, gathering, onPress }: PillProps) => (
  <Pressable
    label={label}
    aria-busy={busy}
    disabled={disabled || busy || gathering}
    hitSlop={6}
    onPress={onPress}
    style={[styles.pill, filled && styles.filled, disabled && styles.disabled]}
  >
    {/* The words keep their room, so that nothing jumps while the spinner turns. */}
    <Text bold style={(busy || gathering) && styles.hidden}>
      {label}
    </Text>
    {busy && <ActivityIndicator size={16} color={UI_COLORS.textPrimary} style={styles.spinner} />}
  </Pressable>
);

/**
 * With the `hitSlop` of 6 above and below, the pill of 32 takes touches over a height of 44.
 */
const styles = StyleSheet.create({
  pill: {
    height: 32,
    borderRadius: 16,
    paddingHorizontal: 14,
    justifyContent: 'center',
    backgroundColor: '#E9F0C8',
  },
  filled: { backgroundColor: UI_COLORS.accent },
  disabled: { opacity: 0.45 },
  hidden: { opacity: 0 },
  spinner: { ...StyleSheet.absoluteFill },
});
