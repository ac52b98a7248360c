/*
 * Draws values as dots on stems, spread evenly over the card's width, with labels at the same
 * spacing below. Dots and stems share the same places, so they line up and move together.
 */
import { StyleSheet, View } from 'react-native';
import Animated from 'react-native-reanimated';
import { UI_COLORS, useWindowSize } from '@/ui';
import { ChartLabels } from './ChartLabels';
import type { Series } from './series';

const HEIGHT = 120;
const DOT = 8;

/**
 * In a window 390 wide, the last of 24 dots lies at 318. The highest value gets a top of 12, zero
 * gets 120. A single value stays at the left, which avoids dividing by 0.
 */
function dotPlaces(values: number[], windowWidth: number) {
  const width = windowWidth - 60;
  const most = Math.max(1, ...values);
  return values.map((value, i) => ({
    left: values.length > 1 ? (i / (values.length - 1)) * (width - 12) : 0,
    top: HEIGHT - (value / most) * 108,
  }));
}

/** The hours of the day, each grown as high as its minutes; the best is warm. */
export function ScatterChart({ values, labels }: Series) {
  const { width } = useWindowSize();
  const most = Math.max(...values);
  const places = dotPlaces(values, width);
  return (
    <View>
      <View style={styles.area} aria-hidden>
        {places.map(({ left, top }, i) => (
          <Animated.View
            key={i}
            style={[styles.stem, moving, { left: left + DOT / 2 - 1, top: top + DOT / 2 }]}
          />
        ))}
        {places.map((place, i) => (
          <Animated.View
            key={i}
            style={[styles.dot, moving, place, { backgroundColor: colourOf(values[i]!, most) }]}
          />
        ))}
      </View>
      <ChartLabels labels={labels} />
    </View>
  );
}

/**
 * Zero is asked first: if all values are 0, each equals the most and would turn warm. Equal peaks
 * are all warm.
 */
const colourOf = (value: number, most: number) => {
  if (value <= 0) return UI_COLORS.lineStrong;
  return value === most ? UI_COLORS.accentWarm : UI_COLORS.leaf;
};

const moving = { transitionProperty: 'top', transitionDuration: 300 } as const;

/**
 * Stems end half a dot below the area, at the middle of a dot for zero, so such a dot has no stem;
 * the margin makes room for it.
 */
const styles = StyleSheet.create({
  area: { height: HEIGHT, marginBottom: DOT },
  stem: { position: 'absolute', width: 2, bottom: -DOT / 2, backgroundColor: '#DFE8B8' },
  dot: { position: 'absolute', width: DOT, height: DOT, borderRadius: DOT / 2 },
});
