/*
 * Plays a change of month in two halves and calls shiftMonth between them, while nothing is in
 * view. `begin` starts the slide, and a timer for each half moves the state on: out, in, then
 * null.
 */
import { useEffect, useEffectEvent, useState } from 'react';
import type { ViewStyle } from 'react-native';
import { useReducedMotion } from 'react-native-reanimated';
import { useWindowSize } from '@/ui';
import type { Direction } from './visit';

const OUT_MS = 140;
const IN_MS = 180;

/** One month goes to the side, then the next comes from the other one. */
export function useMonthSlide(shiftMonth: (direction: Direction) => void) {
  const reduced = useReducedMotion();
  const { width } = useWindowSize();
  const [slide, setSlide] = useState<{ direction: Direction; comes: boolean } | null>(null);

  // An effect event sees the newest slide and shiftMonth, so a render with another callback
  // doesn't restart the timer.
  const goOn = useEffectEvent(() => {
    if (!slide) return;
    if (!slide.comes) shiftMonth(slide.direction);
    setSlide(slide.comes ? null : { ...slide, comes: true });
  });
  useEffect(() => {
    if (!slide) return;
    const timer = setTimeout(goOn, slide.comes ? IN_MS : OUT_MS);
    return () => clearTimeout(timer);
  }, [slide]);

  const begin = (direction: Direction) => {
    // Calls during a slide are dropped, so quick swipes can't pile up.
    if (reduced) shiftMonth(direction);
    else if (!slide) setSlide({ direction, comes: false });
  };
  if (!slide) return { begin, motion: null };
  // At a width of 390 this is 358 × 0.72, rounded to 258. Direction 1 leaves towards -258, and the
  // next month comes from +258.
  const distance = Math.max(180, Math.round((width - 32) * 0.72));
  const aside = (way: number) => ({
    transform: [{ translateX: way * slide.direction * distance }],
  });
  return { begin, motion: slide.comes ? comesFrom(aside(1)) : goesTo(aside(-1)) };
}

/**
 * Filling forwards keeps the old month aside until the timer swaps it; otherwise it could jump
 * back for a frame.
 */
const goesTo = (to: ViewStyle) =>
  ({
    animationName: { to },
    animationDuration: OUT_MS,
    animationFillMode: 'forwards',
    animationTimingFunction: 'ease-in',
  }) as const;

const comesFrom = (from: ViewStyle) =>
  ({
    animationName: { from },
    animationDuration: IN_MS,
    animationTimingFunction: 'ease-out',
  }) as const;
