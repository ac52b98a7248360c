/*
 * Shows a waiting state in two steps. The box with its progressbar role and spoken name is there
 * from the first render; the wreath and the written label join it once `useLate` says so. The
 * wreath is one static drawing, and the view around it does the turning, unless the system asks
 * for reduced motion.
 */
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import Animated, { useReducedMotion } from 'react-native-reanimated';
import Svg, { Circle, G, Path } from 'react-native-svg';
import { useT } from '@/core/texts/use-texts';
import { Leaf } from './Leaf';
import { Text } from './Text';
import { UI_COLORS } from './tokens';
import { useLate } from './use-late';

interface LoadingProps {
  /** Shown below the wreath; without it only screen readers are told. */
  label?: string;
  style?: StyleProp<ViewStyle>;
}

/** A wreath that turns, but only for those who really wait. */
export function Loading({ label, style }: LoadingProps) {
  const t = useT();
  const reduced = useReducedMotion();
  const late = useLate(true);

  return (
    <View role="progressbar" aria-label={label ?? t('加载中...')} style={[styles.middle, style]}>
      {late && (
        <>
          <Animated.View style={!reduced && turning}>
            <Wreath />
          </Animated.View>
          {label && (
            <Text tone="secondary" centred>
              {label}
            </Text>
          )}
        </>
      )}
    </View>
  );
}

/**
 * Read each leaf's transform from right to left: it is scaled, tilted by 180 ± 44 degrees, moved
 * to the ring's lowest point (48 + 34 = 82) and then swung clockwise round the centre by `way`.
 * The stem's arc ends at about 258 degrees, so the leaf at 255 sits near its tip.
 */
const Wreath = () => (
  <Svg aria-hidden width={48} height={48} viewBox="0 0 96 96">
    <Circle cx={48} cy={48} r={34} fill="none" stroke={UI_COLORS.surfaceMuted} strokeWidth={7} />
    <Path
      d="M48 82A34 34 0 1 1 81.3 41.2"
      fill="none"
      stroke={UI_COLORS.leaf}
      strokeWidth={4}
      strokeLinecap="round"
    />
    {leaves.map(({ way, side, scale }) => (
      <G
        key={way}
        transform={`rotate(${way} 48 48) translate(48 82) rotate(${180 + side * 44}) scale(${scale})`}
      >
        <Leaf />
      </G>
    ))}
  </Svg>
);

/** They sit left and right of the stem, the youngest at its end. */
const leaves = [
  { way: 36, side: 1, scale: 0.85 },
  { way: 108, side: -1, scale: 0.85 },
  { way: 180, side: 1, scale: 0.65 },
  { way: 255, side: -1, scale: 0.45 },
];

/**
 * A full circle ends where it began, and the speed is even, so the repeat shows no jump.
 */
const turning = {
  animationName: { to: { transform: [{ rotate: '360deg' }] } },
  animationDuration: 2400,
  animationIterationCount: 'infinite',
  animationTimingFunction: 'linear',
} as const;

const styles = StyleSheet.create({
  middle: { minHeight: 48, flexGrow: 1, alignItems: 'center', justifyContent: 'center', gap: 12 },
});
