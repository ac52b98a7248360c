/*
 * Places the figures of the landscape and moves them between their sunny and rainy positions. All
 * of it follows from the weather: each render picks a resting transform or opacity together with
 * the transition that leads there, so no timers or state are kept. The same figure is drawn twice,
 * once on the hill and once behind the round window, and the delays make the two look like one
 * walking indoors. Places are in units of a picture 360 wide and are multiplied by the unit given.
 */
import { Image, StyleSheet, View } from 'react-native';
import Animated, { useReducedMotion } from 'react-native-reanimated';
import { homelandPictures } from '@/assets/homeland';
import { curves, Zorbel } from '@/ui';
import { over } from '@/ui/over';
import type { Weather } from './weather';

interface FolkProps {
  weather: Weather;
  /** Points for one of the 360 that the picture is wide. */
  unit: number;
}

/**
 * Here y is where the feet stand, 0.885 of the way down the picture. With a unit of 1 his left
 * edge is 180 - 39 = 141 and his top 77 - 69.03 = 7.97. In the rain he moves by -65 and 2 to 115,
 * 79, which is the middle of the door that Land draws from 103 to 126.
 */
const ZORBEL = { x: 180, y: 77, size: 78 };
/**
 * Unlike the figures, this is a top left corner. The centre is 50 + 18 = 68 and 28 + 18 = 46, the
 * same circle that Land paints as window glass, so the two must be changed together.
 */
const PANE = { x: 50, y: 28, size: 36 };
/**
 * In the rain they sink by 56 units behind the near hill, which Land paints after them. The first
 * one's top goes from 77 - 44.25 = 32.75 to 88.75, below the hill's edge at 84 or higher. The x is
 * also the React key, so two friends need different ones.
 */
const friends = [
  { picture: homelandPictures.dawdle, x: 240, y: 77, size: 50 },
  { picture: homelandPictures.cairn, x: 337, y: 79, size: 42 },
];

/** In the sun they are out on the hill. In the rain nobody is, and there is light in his window. */
export function Folk({ weather, unit }: FolkProps) {
  // Reduced motion leaves out the hops and the flicker here; the end positions stay the same.
  const still = useReducedMotion();
  const raining = weather === 'rainy';
  // The glass in points. While it is dry the inner figure waits 1.1 panes lower, where the pane's
  // hidden overflow cuts it off.
  const pane = PANE.size * unit;
  return (
    <>
      <View
        style={[
          styles.pane,
          { left: PANE.x * unit, top: PANE.y * unit, width: pane, height: pane },
          { borderRadius: pane / 2 },
        ]}
      >
        <Animated.View
          style={[
            StyleSheet.absoluteFill,
            raining ? moves.lightsUp : moves.goesDark,
            { opacity: raining ? 1 : 0 },
          ]}
        >
          <Animated.View style={[styles.lit, raining && !still && flickers]} />
        </Animated.View>
        <Animated.View
          style={[
            raining ? moves.peeps : moves.leaves,
            { transform: [{ translateY: raining ? 0 : pane * 1.1 }] },
          ]}
        >
          <Zorbel size={pane * 1.22} still={!raining} at={{ x: pane / 2, y: pane * 0.96 }} />
        </Animated.View>
      </View>

      {friends.map(({ picture, x, y, size }) => (
        <Animated.View
          key={x}
          style={[
            styles.friend,
            { left: (x - size / 2) * unit, top: (y - size * 0.885) * unit },
            raining ? moves.hides : moves.comesOut,
            { transform: [{ translateY: raining ? 56 * unit : 0 }] },
          ]}
        >
          <Image source={picture} style={{ width: size * unit, height: size * unit }} />
        </Animated.View>
      ))}

      <Animated.View
        style={[
          styles.friend,
          {
            left: (ZORBEL.x - ZORBEL.size / 2) * unit,
            top: (ZORBEL.y - ZORBEL.size * 0.885) * unit,
          },
          styles.feet,
          raining ? moves.runsHome : moves.comesOut,
          {
            transform: raining
              ? [{ translateX: -65 * unit }, { translateY: 2 * unit }, { scale: 0.5 }]
              : [{ translateX: 0 }, { translateY: 0 }, { scale: 1 }],
          },
        ]}
      >
        <Animated.View
          style={[raining ? moves.isInside : moves.isOutside, { opacity: raining ? 0 : 1 }]}
        >
          <Animated.View style={[styles.feet, raining && !still && hops]}>
            <Zorbel mood="waving" size={ZORBEL.size * unit} still={raining} />
          </Animated.View>
        </Animated.View>
      </Animated.View>
    </>
  );
}

/**
 * The transition of the new state is the one that applies, so each entry below describes the way
 * into a state. Going in, the run ends at 380 ms, the fade lasts from 310 to 390, the light begins
 * at 380 and the face rises from 430. Coming out, the face is gone at 140, when the light starts
 * to fade, and the figures outside start at 200.
 */
const move = (
  transitionProperty: 'transform' | 'opacity',
  transitionDuration: number,
  transitionDelay: number,
  transitionTimingFunction: typeof curves.both | 'linear',
) => ({ transitionProperty, transitionDuration, transitionDelay, transitionTimingFunction });

/** He runs for the door with the first drops, then his light goes on. Nobody comes out before it is dry. */
const moves = {
  runsHome: move('transform', 380, 0, curves.both),
  isInside: move('opacity', 80, 310, 'linear'),
  lightsUp: move('opacity', 120, 380, 'linear'),
  goesDark: move('opacity', 120, 140, 'linear'),
  hides: move('transform', 300, 40, curves.both),
  peeps: move('transform', 360, 430, curves.soft),
  leaves: move('transform', 140, 0, 'linear'),
  comesOut: move('transform', 420, 200, curves.soft),
  isOutside: move('opacity', 60, 200, 'linear'),
};

/** Two steps to the door: nobody here glides. */
const hops = {
  animationName: {
    from: {
      transform: [{ translateY: 0 }, { rotate: '0deg' }, { scaleX: 1.04 }, { scaleY: 0.94 }],
    },
    '45%': {
      transform: [{ translateY: -15 }, { rotate: '-4deg' }, { scaleX: 0.98 }, { scaleY: 1.03 }],
    },
    to: { transform: [{ translateY: 0 }, { rotate: '0deg' }, { scaleX: 1.04 }, { scaleY: 0.94 }] },
  },
  animationDuration: 190,
  animationIterationCount: 2,
} as const;

const flickers = {
  animationName: over(15, {
    0: { opacity: 1 },
    40: { opacity: 0.86 },
    55: { opacity: 1 },
    70: { opacity: 0.92 },
  }),
  animationDuration: 60_000,
  animationIterationCount: 'infinite',
  animationTimingFunction: 'ease-in-out',
} as const;

/**
 * Scaling and squashing turn about the feet, at the same 0.885 used for the placing, so he does
 * not lift off the ground as he shrinks.
 */
const styles = StyleSheet.create({
  pane: { position: 'absolute', overflow: 'hidden' },
  lit: { ...StyleSheet.absoluteFill, backgroundColor: '#FFE08A' },
  friend: { position: 'absolute' },
  feet: { transformOrigin: '50% 88.5%' },
});
