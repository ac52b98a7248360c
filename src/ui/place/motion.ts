import { type CSSAnimationKeyframes, cubicBezier, useReducedMotion } from 'react-native-reanimated';

const easeOut = cubicBezier(0.2, 0.8, 0.2, 1);

/** How a piece of the place comes in; with reduced motion it only fades. */
export function useArrival(from: CSSAnimationKeyframes['from'], milliseconds: number, delay = 0) {
  const reduced = useReducedMotion();
  return {
    animationName: { from: reduced ? { opacity: 0 } : from },
    animationDuration: reduced ? 200 : milliseconds,
    animationDelay: reduced ? 0 : delay,
    animationTimingFunction: easeOut,
    animationFillMode: 'backwards',
  } as const;
}
