import { useEffect, useState } from 'react';
import {
  type CSSAnimationKeyframes,
  type CSSAnimationProperties,
  cubicBezier,
  useReducedMotion,
} from 'react-native-reanimated';

const easeOut = cubicBezier(0.2, 0.8, 0.2, 1);

interface Timing {
  delay?: number;
  /** Later than with the view itself. */
  begun?: boolean;
  curve?: CSSAnimationProperties['animationTimingFunction'];
}

/**
 * How something comes in; with reduced motion it only fades. Nothing is left of it afterwards, or a
 * browser would play it again whenever a covered screen comes back to the front.
 */
export function useArrival(
  from: CSSAnimationKeyframes['from'],
  milliseconds: number,
  { delay = 0, begun = true, curve = easeOut }: Timing = {},
) {
  const reduced = useReducedMotion();
  const [over, setOver] = useState(false);
  useEffect(() => {
    if (!begun) return;
    const timer = setTimeout(() => setOver(true), delay + milliseconds + 100);
    return () => {
      clearTimeout(timer);
      setOver(false);
    };
  }, [begun, delay, milliseconds]);

  if (!begun || over) return null;
  return {
    animationName: { from: reduced ? { opacity: 0 } : from },
    animationDuration: reduced ? 200 : milliseconds,
    animationDelay: reduced ? 0 : delay,
    animationTimingFunction: curve,
    animationFillMode: 'backwards',
  } as const;
}
