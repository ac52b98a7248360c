/*
 * Lets several curtains of drops fall in an endless loop while it rains, and takes them away once
 * the weather has finished changing. The drops are worked out once for the given size and shared
 * out among the curtains, which differ in opacity and speed. Falling and swaying are separate
 * nested animations, so the two can run at their own pace.
 */
import { memo, useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import Animated, { cubicBezier, useReducedMotion } from 'react-native-reanimated';
import { over } from '@/ui/over';
import { Drops } from './Drops';
import { curtains, rainfall } from './rainfall';
import { inWeather, WEATHER_MS, type Weather } from './weather';

interface RainProps {
  weather: Weather;
  width: number;
  height: number;
}

/** Falls in front of everything, and touches nothing. In the sun there is none to be moved. */
export function Rain({ weather, width, height }: RainProps) {
  const falling = useFalling(weather);
  return (
    <Animated.View style={[styles.rain, inWeather('rain', weather)]} aria-hidden>
      {falling && (
        <>
          <View style={styles.tint} />
          <Curtains width={width} height={height} />
        </>
      )}
    </Animated.View>
  );
}

/** The last drops are seen while the sun comes out. */
function useFalling(weather: Weather) {
  const [falling, setFalling] = useState(weather === 'rainy');
  // Set during the render, so that the drops are already there in the first frame of rain and not
  // one effect later.
  if (weather === 'rainy' && !falling) setFalling(true);
  useEffect(() => {
    if (weather === 'rainy') return;
    // The drops must outlast the fade, so they are unmounted after WEATHER_MS. If rain returns
    // sooner, the cleanup stops this timer, which would otherwise take away the new rain.
    const timer = setTimeout(() => setFalling(false), WEATHER_MS);
    return () => clearTimeout(timer);
  }, [weather]);
  return falling;
}

/**
 * It is not given the weather, so the many drops are not rendered again when that changes.
 */
const Curtains = memo(function Curtains({ width, height }: Omit<RainProps, 'weather'>) {
  const still = useReducedMotion();
  const drops = rainfall(width, height);
  return (
    <Animated.View style={[StyleSheet.absoluteFill, !still && sways]}>
      {curtains.map(({ name, opacity, fall }, layer) => (
        <Animated.View
          key={name}
          style={[
            { position: 'absolute', left: 0, top: -height, width, height: 2 * height, opacity },
            !still && falls(fall, height),
          ]}
        >
          <Drops
            drops={drops.filter((_, i) => i % curtains.length === layer)}
            width={width}
            height={height}
          />
        </Animated.View>
      ))}
    </Animated.View>
  );
});

const TURNS = 30;

/**
 * Each strip is two windows high and starts one window above the top. After moving down by one
 * height its second copy is where the first began, so the jump back is not seen. This holds as
 * long as Drops repeats its pattern after exactly that height.
 */
const falls = (milliseconds: number, height: number) =>
  ({
    animationName: over(TURNS, { 0: below(0), 99.9: below(height) }),
    animationDuration: TURNS * milliseconds,
    animationIterationCount: 'infinite',
    animationTimingFunction: 'linear',
  }) as const;

const below = (translateY: number) => ({ transform: [{ translateY }] });
const aside = (translateX: number) => ({ transform: [{ translateX }] });

/**
 * Moves all curtains together by a few points, from -3.2 to 2.4.
 */
const sways = {
  animationName: over(TURNS, { 0: aside(-3.2), 59: aside(2.4) }),
  animationDuration: TURNS * 4400,
  animationIterationCount: 'infinite',
  animationTimingFunction: cubicBezier(0.37, 0, 0.63, 1),
} as const;

const styles = StyleSheet.create({
  rain: { ...StyleSheet.absoluteFill, overflow: 'hidden', pointerEvents: 'none' },
  tint: { ...StyleSheet.absoluteFill, backgroundColor: 'rgba(120, 140, 150, 0.08)' },
});
