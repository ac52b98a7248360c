import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { singleTap } from '@/core/taps';
import { useT } from '@/core/texts/use-texts';
import {
  availableRestSeconds,
  type FocusSession,
  focusEngine,
  formatDuration,
  isRestAllowed,
  mainButtonOf,
  openTargetSheet,
  shownSeconds,
  taskOf,
  toggleRest,
} from '@/focus-engine';
import {
  Card,
  Icon,
  Pressable,
  Text,
  UI_COLORS,
  useHeight,
  useInk,
  useLetters,
  useWindowSize,
} from '@/ui';
import { isCompact, isSmall } from './stage';
import { useSession } from './use-session';
import { seeTask } from './use-stage';

/** The task and its time. Until the work begins, a tap anywhere on it changes them. */
export function TaskCard() {
  const t = useT();
  const ink = useInk();
  const { height } = useWindowSize();
  const measured = useHeight(seeTask);
  const target = useSession((session) => taskOf(session)?.target || session.target);
  const running = useSession((session) => taskOf(session) !== null);
  const open = () => openTargetSheet(focusEngine);
  const time = [styles.time, { minHeight: 65 * useLetters() }]; // whatever stands in it
  return (
    <View {...measured}>
      <Card style={[styles.card, isCompact(height) && styles.compact]}>
        <Pressable style={styles.row} onPress={open}>
          <Text bold>{t('任务')}</Text>
          <Text lines={isSmall(height) ? 1 : 2} style={styles.target}>
            {target || t('请为你们两人设置一个任务……')}
          </Text>
          <Icon name="next" size={20} color={ink.text} />
        </Pressable>
        {running ? (
          <View style={time}>
            <Clock running />
            <RestControl />
          </View>
        ) : (
          <Pressable style={time} onPress={open}>
            <PlannedTime />
          </Pressable>
        )}
      </Card>
    </View>
  );
}

/** Drawn once a second, and nothing else with it. */
function Clock({ running = false }) {
  const time = useSession((session) => formatDuration(shownSeconds(session)));
  return (
    // A timer's digits would not count as a name of the button that they stand in.
    <Text kind="time" centred role={running ? 'timer' : undefined}>
      {time}
    </Text>
  );
}

function PlannedTime() {
  const t = useT();
  const counts = useSession((session) => session.timerMode);
  const starting = useSession((session) => mainButtonOf(session) === 'starting');
  if (starting) {
    return (
      <View style={styles.starting}>
        <ActivityIndicator color={UI_COLORS.accent} />
        <Text tone="secondary">{t('加载中...')}</Text>
      </View>
    );
  }
  return (
    <>
      <Clock />
      <Text tone="secondary">{counts === 'up' ? t('正计时') : t('倒计时')}</Text>
    </>
  );
}

const pressRest = singleTap(() => void toggleRest(focusEngine));

function RestControl() {
  const t = useT();
  const ink = useInk();
  const resting = useSession(({ stage }) => stage.is === 'resting');
  const disabled = useSession(({ stage }) => stage.is === 'ending');
  const possible = useSession((session) => isRestAllowed(session) && restSeconds(session) > 0);
  const time = useSession((session) => formatDuration(restSeconds(session)));
  return (
    <Pressable
      onPress={pressRest}
      disabled={disabled}
      hitSlop={{ top: 8, bottom: 8, left: 12, right: 12 }}
      style={[styles.rest, !possible && styles.inactive]}
    >
      <Icon name={resting ? 'play' : 'pause'} size={16} color={ink.secondText} />
      <Text tone="secondary" style={styles.digits}>
        {resting ? t('休息中') : t('可休息时间')} {time}
      </Text>
    </Pressable>
  );
}

const restSeconds = (session: FocusSession) =>
  session.stage.is === 'resting' ? session.stage.rest.leftSeconds : availableRestSeconds(session);

const styles = StyleSheet.create({
  card: { marginHorizontal: 16, gap: 8 },
  compact: { paddingVertical: 10, gap: 2 },
  row: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  target: { flex: 1, minWidth: 0 }, // or a long word pushes its neighbours out of the card
  time: { alignItems: 'center' },
  starting: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: 8 },
  rest: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  inactive: { opacity: 0.7 },
  digits: { fontVariant: ['tabular-nums'] },
});
