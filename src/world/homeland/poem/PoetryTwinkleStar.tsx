/*
 * Draws a star as three white discs around one centre, the larger ones fainter, inside a box whose
 * opacity pulses when `twinkles` is set. Under reduced motion the box keeps the opacity at which
 * the pulse begins.
 */
import { StyleSheet, View } from 'react-native';
import Animated, { useReducedMotion } from 'react-native-reanimated';
import { over } from '@/ui/over';
import type { PoetryStar } from './placing';

/**
 * Goes both into the keyframes and into the length of the animation, so the two stay in step: a
 * duration of 2000 makes 40000 milliseconds.
 */
const TURNS = 20;

interface StarProps {
  star: PoetryStar;
  twinkles: boolean;
}

export function PoetryTwinkleStar({ star, twinkles }: StarProps) {
  const still = useReducedMotion();
  const { left, top, size, delay, duration, opacity } = star;
  // For size 2 the box is 8 wide and the core begins 3 inside it; the margin of -3 puts the core's
  // corner at `left` and `top`.
  const glow = 4 * size;
  const disc = (side: number) => ({
    ...styles.disc,
    left: (glow - side) / 2,
    top: (glow - side) / 2,
    width: side,
    height: side,
    borderRadius: side / 2,
  });
  return (
    <Animated.View
      style={[
        {
          position: 'absolute',
          left: `${left}%`,
          top: `${top}%`,
          width: glow,
          height: glow,
          marginLeft: -1.5 * size,
          marginTop: -1.5 * size,
          opacity: 0.35 * opacity,
        },
        twinkles &&
          !still && {
            animationName: over(TURNS, { 0: { opacity: 0.35 * opacity }, 50: { opacity } }),
            animationDuration: TURNS * Math.round(duration),
            animationDelay: Math.round(delay),
            animationIterationCount: 'infinite',
            animationTimingFunction: 'ease-in-out',
          },
      ]}
    >
      <View style={[disc(glow), { opacity: 0.3 }]} />
      <View style={[disc(glow * 0.54), { opacity: 0.6 }]} />
      <View style={disc(size)} />
    </Animated.View>
  );
}

const styles = StyleSheet.create({ disc: { position: 'absolute', backgroundColor: '#FFFFFF' } });
