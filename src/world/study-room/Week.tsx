/*
 * Draws the progress of a challenge as a row of numbered circles over a curved line. The width of
 * the window sets the distance between the circles, and a fixed table sets their heights so that
 * they follow the curve. A day that is done is filled and gets a leaf, which unfolds with an
 * animation if that day is also today.
 */
import { StyleSheet, View } from 'react-native';
import Animated, { useReducedMotion } from 'react-native-reanimated';
import Svg, { Path } from 'react-native-svg';
import { useT } from '@/core/texts/use-texts';
import { curves, Leaf, Text, UI_COLORS, UI_SPACE, useWindowSize } from '@/ui';

interface WeekProps {
  days: number;
  done: number;
  /** Has a ring while it isn't done. */
  today?: number;
}

const CIRCLE = 32;
/**
 * The y of each circle's centre, in the same units as the vine, whose drawing is 62 high. With one
 * entry per day, a challenge of more than 7 days would find no height here.
 */
const heights = [38, 31, 30, 35, 38, 36, 31]; // they hang on the vine

/** The days of a challenge as a vine: each full one opens a leaf. */
export function Week({ days, done, today }: WeekProps) {
  const t = useT();
  // Counts on a parent that leaves UI_SPACE.md free on both sides.
  const width = useWindowSize().width - 2 * UI_SPACE.md;
  // The last circle ends 12 before the right edge. At a width of 326 and 7 days the step is (326 -
  // 32 - 12) / 6 = 47, so the seventh circle reaches from 282 to 314. It takes at least 2 days, as
  // the divisor is days - 1.
  const step = (width - CIRCLE - 12) / (days - 1);
  return (
    <View
      role="progressbar"
      aria-label={t('7 天挑战进度')}
      aria-valuemin={0}
      aria-valuemax={days}
      aria-valuenow={done}
      style={styles.week}
    >
      <Svg
        width={width}
        height={62}
        viewBox="0 0 326 62"
        preserveAspectRatio="none"
        style={styles.vine}
      >
        <Path
          d="M14 40Q90 22 163 36T312 30"
          fill="none"
          stroke={UI_COLORS.leaf}
          strokeWidth={4}
          strokeLinecap="round"
        />
      </Svg>
      {Array.from({ length: days }, (_, i) => {
        const isDone = i < done;
        // Days count from 1 here, the index from 0. With done = 2 and today = 3 the third circle
        // has a ring; with done = 3 it is filled instead, and its leaf is the young one.
        const isToday = i + 1 === today;
        return (
          <View key={i} style={[styles.day, { left: i * step, top: heights[i]! - CIRCLE / 2 }]}>
            <View
              style={[styles.circle, isDone ? styles.done : isToday && styles.today]}
              testID={isDone ? 'day-done' : isToday ? 'day-today' : 'day'}
            >
              <Text bold style={!isDone && styles.open}>
                {i + 1}
              </Text>
            </View>
            {isDone && <OpenLeaf isYoung={isToday} />}
          </View>
        );
      })}
    </View>
  );
}

/** Today's unfolds before one's eyes. */
function OpenLeaf({ isYoung }: { isYoung: boolean }) {
  const reduced = useReducedMotion();
  return (
    <Animated.View style={[styles.leaf, isYoung && !reduced && unfolding]}>
      <Svg width={24} height={24} viewBox="0 0 24 24" aria-hidden>
        <Leaf transform="translate(1 20) rotate(-48) scale(0.72)" />
      </Svg>
    </Animated.View>
  );
}

/**
 * There is no end frame: the leaf grows into its own resting style, from its lower left corner.
 * Filling backwards holds the first frame during the delay of 320 ms; otherwise the full leaf
 * would show briefly before it unfolds.
 */
const unfolding = {
  transformOrigin: 'bottom left',
  animationName: { from: { opacity: 0, transform: [{ scale: 0.1 }] } },
  animationDuration: 420,
  animationDelay: 320,
  animationFillMode: 'backwards',
  animationTimingFunction: curves.soft,
} as const;

const styles = StyleSheet.create({
  week: { height: 62 },
  vine: { position: 'absolute' },
  day: { position: 'absolute', width: CIRCLE, height: CIRCLE },
  circle: {
    width: CIRCLE,
    height: CIRCLE,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: CIRCLE / 2,
    backgroundColor: UI_COLORS.surfaceMuted,
  },
  done: { backgroundColor: UI_COLORS.accent },
  today: { borderWidth: 3, borderColor: UI_COLORS.accent },
  open: { color: UI_COLORS.textSecondary },
  leaf: { position: 'absolute', left: 24, top: -16 },
});
