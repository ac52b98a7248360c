/*
 * Draws a labelled progress bar, with the percentage as text below it and as a value for screen
 * readers. It holds no state: the caller passes a new percent, and the fill glides there.
 */
import { StyleSheet, View } from 'react-native';
import Animated from 'react-native-reanimated';
import { Text, UI_COLORS, UI_RADIUS, UI_SPACE } from '@/ui';

interface ProgressBarProps {
  /** What is happening. */
  label: string;
  /**
   * Has to lie between 0 and 100, the range announced to accessibility. It is printed as it comes,
   * so a fraction would show its decimals.
   */
  percent: number;
}

/** How far work has come that nobody can hurry. */
export const ProgressBar = ({ label, percent }: ProgressBarProps) => (
  <View style={styles.box}>
    <View
      role="progressbar"
      aria-label={label}
      aria-valuemin={0}
      aria-valuemax={100}
      aria-valuenow={percent}
      style={styles.track}
    >
      <Animated.View
        style={[styles.filled, growing, { transform: [{ translateX: `${percent - 100}%` }] }]}
      />
    </View>
    <View style={styles.words}>
      <Text kind="caption" tone="secondary">
        {label}
      </Text>
      <Text kind="caption" tone="secondary" style={styles.digits}>
        {`${percent}%`}
      </Text>
    </View>
  </View>
);

/**
 * The fill is as wide as the track and is moved, not resized: at 30 percent it sits 70 percent of
 * its width to the left, and the track's hidden overflow cuts that part off. Each change of the
 * transform takes 400 milliseconds.
 */
const growing = { transitionProperty: 'transform', transitionDuration: 400 } as const;

/**
 * Tabular digits have equal widths, so the number doesn't jitter as it counts.
 */
const styles = StyleSheet.create({
  box: { gap: UI_SPACE.xs },
  track: {
    height: 8,
    borderRadius: UI_RADIUS.pill,
    overflow: 'hidden',
    backgroundColor: UI_COLORS.surfaceMuted,
  },
  filled: { flex: 1, borderRadius: UI_RADIUS.pill, backgroundColor: UI_COLORS.accent },
  words: { flexDirection: 'row', justifyContent: 'space-between' },
  digits: { fontVariant: ['tabular-nums'] },
});
