/*
 * Draws a bud from three stacked SVG shapes that turn and fade away when `open` becomes true. The
 * parts stay mounted in both states, because the transition needs the same views to move from one
 * style to the other. Swaying belongs to the outer view and so moves all the parts together.
 */
import { StyleSheet, View } from 'react-native';
import Animated, { useReducedMotion } from 'react-native-reanimated';
import Svg, { Path } from 'react-native-svg';
import { curves, UI_COLORS } from '@/ui';

interface BudProps {
  size: number;
  /** Its leaves turn aside and are gone. */
  open: boolean;
  /** Somebody in there is writing. */
  sways?: boolean;
}

/**
 * Later parts lie over earlier ones, so the leaves cover the heart. `turn` is in degrees; the
 * heart's 0 also selects the larger scale of 1.5 in place of 1.1.
 */
const parts = [
  { name: 'heart', fill: '#FDF6C4', d: 'M32 60C16 50 18 20 32 2C46 20 48 50 32 60Z', turn: 0 },
  { name: 'left', fill: UI_COLORS.leaf, d: 'M32 62C8 56 6 26 30 6C36 26 36 46 32 62Z', turn: -74 },
  {
    name: 'right',
    fill: UI_COLORS.leafLight,
    d: 'M32 62C56 56 58 26 34 6C28 26 28 46 32 62Z',
    turn: 74,
  },
];

/** The lock of a letter: a closed bud with the letter in it. */
export function Bud({ size, open, sways = false }: BudProps) {
  const reduced = useReducedMotion();
  // The factor is that of the view box, 72 / 64: a size of 56 gives a height of 63 without
  // distortion.
  const box = { width: size, height: size * 1.125 };
  return (
    <Animated.View style={[box, styles.foot, sways && !reduced && swaying]} aria-hidden>
      {parts.map(({ name, fill, d, turn }) => (
        <Animated.View
          key={name}
          style={[
            StyleSheet.absoluteFill,
            styles.foot,
            reduced ? fading : turning,
            open
              ? {
                  opacity: 0,
                  transform: [
                    { rotate: reduced ? '0deg' : `${turn}deg` },
                    { scale: turn ? 1.1 : 1.5 },
                  ],
                }
              : { opacity: 1, transform: [{ rotate: '0deg' }, { scale: 1 }] },
          ]}
        >
          <View style={box}>
            <Svg width={box.width} height={box.height} viewBox="0 0 64 72">
              <Path d={d} fill={fill} />
            </Svg>
          </View>
        </Animated.View>
      ))}
    </Animated.View>
  );
}

/**
 * Durations and delays pair up with the properties by position. The leaves turn for 420 ms, while
 * the fade waits 280 ms and is over at 400 ms, so the movement is seen first.
 */
const turning = {
  transitionProperty: ['transform' as const, 'opacity' as const],
  transitionDuration: [420, 120],
  transitionDelay: [0, 280],
  transitionTimingFunction: curves.both,
};

/**
 * For reduced motion the rotation stays at 0 and only the opacity is animated.
 */
const fading = { transitionProperty: 'opacity', transitionDuration: 200 } as const;

/**
 * The unnamed start and end frames take the view's own upright position, so the loop closes
 * without a jump.
 */
const swaying = {
  animationName: {
    '25%': { transform: [{ rotate: '-6deg' }] },
    '75%': { transform: [{ rotate: '6deg' }] },
  },
  animationDuration: 1600,
  animationTimingFunction: 'ease-in-out',
  animationIterationCount: 'infinite',
} as const;

/**
 * 86% of the 72 units is about 62, where the leaves meet at the bottom; they swing from there.
 */
const styles = StyleSheet.create({ foot: { transformOrigin: '50% 86%' } });
