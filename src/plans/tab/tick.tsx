/*
 * Times and draws the short animation that follows when a plan is ticked off. The hook is true for
 * 900 ms after the result turns from pending to done, and the styles and the seed are made to run
 * within that time. They overlap: the button fades in 180 ms, the seed sets off at about 150 ms
 * and is gone at 450, and the badge opens from 400 to 780.
 */
import { useEffect, useState } from 'react';
import { StyleSheet } from 'react-native';
import Animated, { useReducedMotion } from 'react-native-reanimated';
import type { PlanResult } from '@/core/api/plans';
import { curves, UI_COLORS } from '@/ui';
import { DONE, PENDING } from '../display';

/** The joy of a tick: the button gathers to a seed, the seed flies up and opens as the badge. */

const ALL_MS = 900;

/** True for a moment after a plan was done before one's eyes. */
export function useJustDone(result: PlanResult) {
  const reduced = useReducedMotion();
  const [before, setBefore] = useState(result);
  const [justDone, setJustDone] = useState(false);
  // Setting state while rendering makes React render again before anything is drawn, so the done
  // state never flashes up without its animation. `before` has to be updated here, or the
  // condition would hold forever.
  if (before !== result) {
    setBefore(result);
    // A plan that is already done at the first render isn't celebrated, and a result that changes
    // again in the meantime ends the moment early.
    setJustDone(!reduced && before === PENDING && result === DONE);
  }
  useEffect(() => {
    if (!justDone) return;
    const timer = setTimeout(() => setJustDone(false), ALL_MS);
    return () => clearTimeout(timer);
  }, [justDone]);
  return justDone;
}

export const buttonGathers = {
  animationName: { '50%': { opacity: 1 }, to: { opacity: 0, transform: [{ scaleX: 0.4 }] } },
  animationDuration: 180,
  animationTimingFunction: curves.both,
  animationFillMode: 'forwards',
} as const;

/**
 * Filling backwards keeps the badge invisible during its delay; otherwise it would show, vanish
 * and then open.
 */
export const badgeOpens = {
  animationName: { from: { opacity: 0, transform: [{ scale: 0.3 }] } },
  animationDelay: 400,
  animationDuration: 380,
  animationTimingFunction: curves.soft,
  animationFillMode: 'backwards',
} as const;

/**
 * `rises` is the distance upwards: with 100 the seed is at -70 after 66% and at -100 at the end.
 * Without a fill mode it then falls back to the opacity 0 of its style and disappears.
 */
export const Seed = ({ rises }: { rises: number }) => (
  <Animated.View
    aria-hidden
    style={[
      styles.seed,
      {
        animationName: {
          // It lies behind the button until that has gathered.
          '0%': { opacity: 1, transform: [{ translateX: 0 }, { translateY: 0 }, { scale: 0.9 }] },
          '33%': { opacity: 1, transform: [{ translateX: 0 }, { translateY: 0 }, { scale: 1 }] },
          '66%': {
            opacity: 1,
            transform: [{ translateX: 9 }, { translateY: -0.7 * rises }, { scale: 0.6 }],
          },
          '100%': {
            opacity: 1,
            transform: [{ translateX: -8 }, { translateY: -rises }, { scale: 0.5 }],
          },
        },
        animationDuration: 450,
        animationTimingFunction: curves.both,
      },
    ]}
  />
);

const styles = StyleSheet.create({
  seed: {
    position: 'absolute',
    right: 38,
    bottom: 14,
    width: 32,
    height: 32,
    borderRadius: 16,
    opacity: 0,
    backgroundColor: UI_COLORS.accent,
    pointerEvents: 'none',
  },
});
