/*
 * Draws a figure standing on a given point, with a shadow under it. Two nested animated layers
 * keep the hop and the breathing apart, so that one transform doesn't replace the other. Both the
 * resting and the glad picture can be mounted together, and `glad` swaps them by opacity.
 */
import { Image, StyleSheet, View } from 'react-native';
import Animated, { useReducedMotion } from 'react-native-reanimated';
import { usePictureTries, useScreenInFront } from '@/ui';
import { FEET, life, useSpells } from '@/ui/life';
import type { Figure } from './house-figure';

interface Props {
  figure: Figure;
  size: number;
  /** Where the feet stand, in the middle of the picture. */
  at: { x: number; y: number };
  /** Something is to be glad about: it hops once, and its face stays. */
  glad?: boolean;
}

/** A character of the house, alive: it breathes as Zorbel does. */
export function HouseCharacter({ figure, size, at, glad = false }: Props) {
  const reducedMotion = useReducedMotion();
  const inFront = useScreenInFront();
  // Breathing needs both a screen in front and no wish for reduced motion.
  const alive = useSpells(!reducedMotion && inFront, figure.resting);
  // The box is placed by its feet: with `size` 80 and `at.x` 100 its left edge is at 60, and it is
  // lifted by the share `FEET` of its height.
  const square = { width: size, height: size };
  const { trying, onError, onLoad } = usePictureTries(figure.resting);
  return (
    <View
      aria-hidden
      style={[
        square,
        { position: 'absolute', left: at.x - size / 2, top: at.y - size * FEET },
        styles.untouched,
      ]}
    >
      <View style={styles.shadow} />
      <Animated.View style={[square, styles.grounded, glad && !reducedMotion && hop]}>
        <Animated.View style={[square, styles.grounded, alive && life.breathes]}>
          {trying && (
            <Image
              source={{ uri: figure.resting }}
              onError={onError}
              onLoad={onLoad}
              style={[square, glad && styles.away]}
            />
          )}
          {/* It is there before it is needed, or he would vanish for a moment. */}
          <Image
            source={{ uri: figure.glad }}
            style={[square, styles.over, !glad && styles.away]}
          />
        </Animated.View>
      </Animated.View>
    </View>
  );
}

/**
 * `grounded` scales around the feet, so they stay on the floor when the body stretches or ducks.
 */
const styles = StyleSheet.create({
  untouched: { pointerEvents: 'none' },
  grounded: { transformOrigin: `50% ${FEET * 100}%` },
  over: { position: 'absolute', top: 0, left: 0 },
  away: { opacity: 0 },
  shadow: {
    position: 'absolute',
    left: '20%',
    top: '88.1%',
    width: '60%',
    height: '4.4%',
    borderRadius: '50%',
    backgroundColor: 'rgba(10, 0, 0, 0.06)',
  },
});

/**
 * The frames of the hop name the same transforms in the same order, so each can pass smoothly into
 * the next.
 */
const stands = { transform: [{ translateY: 0 }, { scaleX: 1 }, { scaleY: 1 }] };
const ducks = { transform: [{ translateY: 0 }, { scaleX: 1.05 }, { scaleY: 0.92 }] };

/**
 * Without an iteration count it runs once: down at about 76 ms, highest at 210 ms, landing at 336
 * ms. To hop again, `glad` has to be false in between.
 */
const hop = {
  animationName: {
    '0%': stands,
    '18%': ducks,
    '50%': { transform: [{ translateY: -22 }, { scaleX: 0.98 }, { scaleY: 1.03 }] },
    '80%': ducks,
    '100%': stands,
  },
  animationDuration: 420,
  animationTimingFunction: 'ease-out',
} as const;
