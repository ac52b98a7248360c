import { useEffect, useState } from 'react';
import { css } from 'react-native-reanimated';
import { over } from './over';

/** Where a companion's picture has them, in parts of its height. */
export const FEET = 0.885;
export const EYES = { top: 0.55, height: 0.3 };

const MOVING_MS = 12_000; // three breaths
const RESTING_MS = 18_000;

/** Each frame of a movement costs the phone some work, so he breathes for a while and then rests. */
export function useSpells(awake: boolean, mood: string) {
  const [resting, setResting] = useState(false);
  // biome-ignore lint/correctness/useExhaustiveDependencies: another mood brings him to life again
  useEffect(() => {
    if (!awake) return;
    let timer: ReturnType<typeof setTimeout>;
    const go = (rests: boolean) => {
      setResting(rests);
      timer = setTimeout(() => go(!rests), rests ? RESTING_MS : MOVING_MS);
    };
    go(false);
    return () => clearTimeout(timer);
  }, [awake, mood]);
  return awake && !resting;
}

const open = { opacity: 0 };
const closed = { opacity: 1 };

export const life = css.create({
  breathes: {
    animationName: over(15, {
      0: { transform: [{ scaleX: 1 }, { scaleY: 1 }] },
      50: { transform: [{ scaleX: 1.01 }, { scaleY: 0.98 }] },
    }),
    animationDuration: '60s',
    animationIterationCount: 'infinite',
    animationTimingFunction: 'ease-in-out',
  },
  // Once, then twice in a row, as people do.
  blinks: {
    animationName: over(7, {
      ...{ 0: open, 30: open, 30.2: closed, 31.3: closed, 31.5: open },
      ...{ 74: open, 74.2: closed, 75.3: closed, 75.5: open },
      ...{ 78: open, 78.2: closed, 79.3: closed, 79.5: open },
    }),
    animationDuration: '63s',
    animationIterationCount: 'infinite',
    animationTimingFunction: 'linear',
  },
});
