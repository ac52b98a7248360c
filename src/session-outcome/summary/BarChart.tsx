/*
 * Draws a row of bars for a series of minutes, with its labels underneath. The window's width and
 * the number of values settle how wide a bar is, and the largest value settles how high each one
 * stands. The peak alone gets the leaf, the strongest colour and its time written above; a series
 * without minutes has no peak and shows only stubs.
 */
import { StyleSheet, View } from 'react-native';
import Animated from 'react-native-reanimated';
import Svg from 'react-native-svg';
import { useT } from '@/core/texts/use-texts';
import { Leaf, Text, UI_COLORS, useWindowSize } from '@/ui';
import { ChartLabels } from './ChartLabels';
import { formatFocusDuration, type Series } from './series';

const TALLEST = 100;
const INSETS = 60; // of the page and of the card

/**
 * In a window 390 wide, 7 values get a gap of 4 and bars of floor((390 - 60 - 24) / 7) = 43; 31
 * values get a gap of 2 and bars of 8.
 */
export function barSizes(values: number[], windowWidth: number) {
  const count = Math.max(1, values.length);
  const gap = count > 20 ? 2 : 4;
  const width = Math.max(2, Math.floor((windowWidth - INSETS - gap * (count - 1)) / count));
  // At least 1, so that a series of zeros isn't divided by zero.
  const most = Math.max(1, ...values);
  // With a peak of 60, a value of 30 stands 50 high. Zero still gets a stub of 4, so its place in
  // the row stays visible.
  return { width, heights: values.map((value) => Math.max(4, (value / most) * TALLEST)) };
}

/** When the minutes fell; the most of them have grown a leaf. */
export function BarChart({ values, labels }: Series) {
  const t = useT();
  const { width: window } = useWindowSize();
  const { width, heights } = barSizes(values, window);
  // Without values this is -Infinity, which counts as no peak below, just like zero. Of equal
  // peaks, indexOf takes the first.
  const most = Math.max(...values);
  const tallest = most > 0 ? values.indexOf(most) : -1;
  const time = formatFocusDuration(most, t);
  return (
    <View role="img" aria-label={tallest < 0 ? undefined : `${labels[tallest]}: ${time}`}>
      {tallest >= 0 && (
        <View style={styles.scale} aria-hidden>
          <Text allowFontScaling={false} bold style={[styles.most, above(tallest, values.length)]}>
            {time}
          </Text>
        </View>
      )}
      <View style={styles.bars}>
        {heights.map((height, i) => (
          <Animated.View
            key={i}
            style={[
              growing,
              { width, height, borderRadius: Math.min(8, width / 2) },
              { backgroundColor: colourOf(values[i]!, i === tallest) },
            ]}
          >
            {i === tallest && (
              <Svg width={20} height={16} viewBox="-2 -14 34 26" style={styles.leaf}>
                <Leaf />
              </Svg>
            )}
          </Animated.View>
        ))}
      </View>
      <ChartLabels labels={labels} underBars />
    </View>
  );
}

/** Over its bar, and never beyond the card. */
const above = (index: number, count: number) =>
  index < count / 2
    ? ({ left: `${(index / count) * 100}%` } as const)
    : ({ right: `${(1 - (index + 1) / count) * 100}%` } as const);

/**
 * Stubs and very short bars may be equally high, so the colour has to tell no minutes from a few.
 */
const colourOf = (value: number, tallest: boolean) => {
  if (tallest) return UI_COLORS.leaf;
  return value > 0 ? '#CDDD84' : UI_COLORS.lineStrong;
};

const growing = { transitionProperty: 'height', transitionDuration: 300 } as const;

const styles = StyleSheet.create({
  scale: { height: 16 },
  most: { position: 'absolute', fontSize: 11, lineHeight: 14 },
  bars: {
    height: 110,
    flexDirection: 'row',
    alignItems: 'flex-end',
    justifyContent: 'space-between',
  },
  leaf: { position: 'absolute', top: -10, left: '50%', transform: [{ rotate: '-28deg' }] },
});
