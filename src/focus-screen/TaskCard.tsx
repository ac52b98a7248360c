/*
 * Shows the task in the upper row and one of three faces below it: the rest, the running clock, or
 * the planned time. Each face reads its own times from the session, so a passing second does not
 * redraw the card around it. All changes go through focusEngine: taps on the task open the target
 * sheet, and both rest buttons share one handler.
 */
import { ActivityIndicator, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import Animated from 'react-native-reanimated';
import { singleTap } from '@/core/taps';
import { useOwnText, useT } from '@/core/texts/use-texts';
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
  isCompact,
  isSmall,
  moves,
  Pressable,
  seeTask,
  Text,
  UI_COLORS,
  useHeight,
  useInk,
  useLater,
  useLetters,
  useWindowSize,
} from '@/ui';
import type { Leaving } from './leaving';
import { useTable } from './use-session';

/** The task and its time. Until the work begins, a tap anywhere on it changes them. */
export function TaskCard({ leaving }: { leaving?: Leaving }) {
  const t = useT();
  const ink = useInk();
  const { height } = useWindowSize();
  const measured = useHeight(seeTask);
  // An empty target on the running task falls back to the one set in the session; if that is empty
  // too, the row shows its invitation in smaller letters.
  const target = useTable((session) => taskOf(session)?.target || session.target);
  const running = useTable((session) => taskOf(session) !== null);
  const resting = useTable(({ stage }) => stage.is === 'resting');
  // The upper row calls this in every state, the time below only before the work begins.
  const open = () => openTargetSheet(focusEngine);
  // Grows with the letters, at a factor of 1.2 to 78, so the card keeps its height when one face
  // replaces another.
  const time = [styles.time, { minHeight: 65 * useLetters() }]; // whatever stands in it
  // The rest is asked for before the running task, so a session that rests with its task still
  // there shows the rest and not the clock.
  return (
    <Animated.View
      {...measured}
      style={[
        moves('leave', 'opacity', leaving && leaving.card - BEFORE_HIS_CARD),
        { opacity: leaving ? 0 : 1 },
      ]}
    >
      <Card style={[styles.card, isCompact(height) && styles.compact]}>
        <Pressable style={styles.row} hitSlop={ROW_SLOP} onPress={open}>
          <Text bold>{t('任务')}</Text>
          <Text
            lines={isSmall(height) ? 1 : 2}
            shrink={target ? undefined : 0.8}
            style={styles.target}
          >
            {target || t('请为你们两人设置一个任务……')}
          </Text>
          <Icon name="next" size={20} color={ink.text} />
        </Pressable>
        {resting ? (
          <Resting style={time} />
        ) : running ? (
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
    </Animated.View>
  );
}

/**
 * The 8 below bridges the card's gap, so a finger between the row and the time still hits the row.
 */
const ROW_SLOP = { top: 16, bottom: 8 };

/**
 * Smaller than the 130 of the action bar: with leaving.card at 400 this card gets 290 and the bar
 * 270.
 */
const BEFORE_HIS_CARD = 110; // ms

/** Drawn once a second, and nothing else with it. */
function Clock({ running = false }) {
  // The selector returns the finished text, so session changes that leave the shown time alone
  // give an equal string.
  const time = useTable((session) => formatDuration(shownSeconds(session)));
  return (
    // A timer's digits would not count as a name of the button that they stand in.
    <Text kind="time" centred role={running ? 'timer' : undefined}>
      {time}
    </Text>
  );
}

function PlannedTime() {
  const t = useT();
  const counts = useTable((session) => session.timerMode);
  const starting = useTable((session) => mainButtonOf(session) === 'starting');
  // useLater must stand first: behind the && it would be skipped in some renders, and React needs
  // the same hooks each time. The second test brings the time back as soon as the start is over.
  if (useLater(starting, PATIENCE_MS) && starting) {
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

/** The time stays where it is for a server that answers soon. */
const PATIENCE_MS = 600;

/**
 * Shared by RestControl and Resting, which replace each other under the finger. A quick second tap
 * on the new face thus goes through the same wrapper as the first.
 */
const pressRest = singleTap(() => void toggleRest(focusEngine));

function RestControl() {
  const t = useT();
  const ink = useInk();
  const disabled = useTable(({ stage }) => stage.is === 'ending');
  // This only dims the control. With no seconds left a tap still reaches toggleRest, and the
  // engine decides what comes of it; only an ending session disables the button.
  const possible = useTable((session) => isRestAllowed(session) && restSeconds(session) > 0);
  const time = useTable((session) => formatDuration(restSeconds(session)));
  return (
    <Pressable
      onPress={pressRest}
      disabled={disabled}
      hitSlop={12}
      style={[styles.rest, !possible && styles.inactive]}
    >
      <Icon name="pause" size={16} color={ink.secondText} />
      <Text tone="secondary" style={styles.digits}>
        {t('可休息时间')} {time}
      </Text>
    </Pressable>
  );
}

/** Now the rest is what counts; the task waits in small letters. */
function Resting({ style }: { style: StyleProp<ViewStyle> }) {
  const t = useT();
  const ownText = useOwnText();
  const time = useTable((session) => formatDuration(restSeconds(session)));
  const task = useTable((session) => formatDuration(shownSeconds(session)));
  return (
    <View style={[style, styles.resting]}>
      <View style={styles.restingTime}>
        <Text kind="time">{time}</Text>
        <Text tone="secondary" lines={2} shrink={0.8} style={styles.digits}>
          {t('休息中')} · {ownText('任务停在')}{' '}
          <Text tone="secondary" role="timer">
            {task}
          </Text>
        </Text>
      </View>
      <Pressable
        label={`${t('继续专注')}, ${t('休息中')} ${time}`}
        onPress={pressRest}
        style={styles.goOn}
      >
        <Text kind="button" tone="primary" centred lines={2} shrink={0.8}>
          {t('继续专注')}
        </Text>
      </Pressable>
    </View>
  );
}

/**
 * During a rest this is what is left of it, otherwise what could be taken. RestControl and Resting
 * both use it, so they agree on where the number comes from.
 */
const restSeconds = (session: FocusSession) =>
  session.stage.is === 'resting' ? session.stage.rest.leftSeconds : availableRestSeconds(session);

/**
 * Tabular digits are all equally wide, so the words beside a counting time don't shift. The radius
 * of goOn is half its least height, which makes the ends round.
 */
const styles = StyleSheet.create({
  card: { marginHorizontal: 16, gap: 8 },
  compact: { paddingVertical: 10, gap: 2 },
  row: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  target: { flex: 1, minWidth: 0 }, // or a long word pushes its neighbours out of the card
  time: { alignItems: 'center' },
  starting: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: 8 },
  rest: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  inactive: { opacity: 0.7 },
  resting: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: 12 },
  restingTime: { flex: 1 },
  goOn: {
    maxWidth: '52%', // long words take two lines, the time keeps its one
    minHeight: 44,
    paddingHorizontal: 18,
    borderRadius: 22,
    justifyContent: 'center',
    backgroundColor: UI_COLORS.accent,
  },
  digits: { fontVariant: ['tabular-nums'] },
});
