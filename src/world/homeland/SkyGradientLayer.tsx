/*
 * Fills the screen with the sky of one weather: a flat bottom colour, over which the top colour
 * fades out by 58 percent of the height. Two of these are stacked, and the sunny one never
 * changes.
 */
import { StyleSheet } from 'react-native';
import Animated from 'react-native-reanimated';
import Svg, { Defs, LinearGradient, Rect, Stop } from 'react-native-svg';
import { getSkyBottomColor, getSkyTopColor, inWeather, type Weather } from './weather';

interface SkyProps {
  /** Whose sky this is. */
  of: Weather;
  /**
   * The weather now, which matters to the rainy layer alone.
   */
  weather: Weather;
}

/** The grey sky comes and goes in front of the blue one. */
export function SkyGradientLayer({ of, weather }: SkyProps) {
  // In a browser SVG ids belong to the whole page, so the two skies need different ones or both
  // could be filled with the same gradient.
  const id = `sky-${of}`;
  return (
    <Animated.View
      style={[
        styles.sky,
        { backgroundColor: getSkyBottomColor(of) },
        of === 'rainy' && inWeather('wet', weather),
      ]}
      aria-hidden
    >
      <Svg width="100%" height="100%">
        <Defs>
          <LinearGradient id={id} x1="0" y1="0" x2="0" y2="1">
            <Stop offset="0" stopColor={getSkyTopColor(of)} />
            <Stop offset="0.58" stopColor={getSkyTopColor(of)} stopOpacity={0} />
          </LinearGradient>
        </Defs>
        <Rect width="100%" height="100%" fill={`url(#${id})`} />
      </Svg>
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  sky: { ...StyleSheet.absoluteFill, pointerEvents: 'none' },
});
