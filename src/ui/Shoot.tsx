/*
 * Draws a progress bar as a full-width stem that is pushed to the left by whatever is still
 * missing. One whole percent, made from `ratio`, feeds the value told to screen readers, the shift
 * and the choice whether a tip is drawn at all. Stem and tip take the same shift and the same
 * transition, so they travel as one. The rail clips the stem, while the tip lies outside the rail
 * and may stand out above it.
 */
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import Animated from 'react-native-reanimated';
import Svg, { Circle, G } from 'react-native-svg';
import { Leaf } from './Leaf';
import { petals } from './place/shapes';
import { curves } from './place/times';
import { UI_COLORS } from './tokens';

interface ShootProps {
  /** How far it has grown, 0 to 1. */
  ratio: number;
  /** It blooms: the day's work is done. */
  blooms?: boolean;
  /** What grows, for screen readers. */
  label: string;
  style?: StyleProp<ViewStyle>;
}

/** Progress never ends in a corner: it is a shoot with a young leaf. */
export function Shoot({ ratio, blooms = false, label, style }: ShootProps) {
  // Clamped before it is rounded: 1.3 gives 100, -0.2 gives 0 and 0.456 gives 46. A ratio of 0.004
  // rounds to 0 and shows no tip yet.
  const percent = Math.round(Math.min(1, Math.max(0, ratio)) * 100);
  // The percentage counts the moved view's own width: at 30 the shift is -70%, which leaves the
  // right end at 30% of the bar.
  const grown = { transform: [{ translateX: `${percent - 100}%` as const }] };
  return (
    <View
      role="progressbar"
      aria-label={label}
      aria-valuemin={0}
      aria-valuemax={100}
      aria-valuenow={percent}
      style={[styles.shoot, style]}
    >
      <View style={styles.rail}>
        <Animated.View style={[styles.stem, growing, grown]} />
      </View>
      {percent > 0 && (
        <Animated.View style={[styles.end, growing, grown]}>
          <Svg width={24} height={24} viewBox="0 0 24 24" style={styles.tip}>
            {blooms ? <Blossom /> : <Leaf transform="translate(1 16) rotate(-52) scale(0.55)" />}
          </Svg>
        </Animated.View>
      )}
    </View>
  );
}

const Blossom = () => (
  <G transform="translate(6 14) scale(0.75)">
    {petals.map(({ x, y, radius }, i) => (
      <Circle key={i} cx={x} cy={y} r={radius} fill="#FBD9A6" />
    ))}
    <Circle r={5} fill={UI_COLORS.accentWarm} />
  </G>
);

const growing = {
  transitionProperty: 'transform',
  transitionDuration: 420,
  transitionTimingFunction: curves.soft,
} as const;

/**
 * `end` reaches from left to right although it only carries the tip: narrower, its percentage
 * shift would no longer match the stem's.
 */
const styles = StyleSheet.create({
  shoot: { height: 8 },
  rail: {
    ...StyleSheet.absoluteFill,
    borderRadius: 4,
    overflow: 'hidden',
    backgroundColor: UI_COLORS.surfaceMuted,
  },
  stem: { width: '100%', height: 8, borderRadius: 4, backgroundColor: UI_COLORS.accent },
  end: { position: 'absolute', left: 0, right: 0, top: 0, height: 0 },
  tip: { position: 'absolute', right: -19, top: -15, overflow: 'visible' },
});
