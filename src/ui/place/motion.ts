import { useEffect, useLayoutEffect, useState } from 'react';
import {
  type CSSAnimationKeyframes,
  type CSSAnimationProperties,
  useReducedMotion,
} from 'react-native-reanimated';
import { room } from './room-state';
import { curves, plays, TIMES, type TimeName } from './times';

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
  { delay = 0, begun = true, curve = curves.out }: Timing = {},
) {
  const reduced = useReducedMotion();
  const over = useOver(delay + milliseconds, begun);
  if (!begun || over) return null;
  return {
    animationName: { from: reduced ? { opacity: 0 } : from },
    animationDuration: reduced ? 200 : milliseconds,
    animationDelay: reduced ? 0 : delay,
    animationTimingFunction: curve,
    animationFillMode: 'backwards',
  } as const;
}

function useOver(ms: number, begun = true) {
  const [over, setOver] = useState(false);
  useEffect(() => {
    if (!begun) return;
    const timer = setTimeout(() => setOver(true), ms + 100);
    return () => {
      clearTimeout(timer);
      setOver(false);
    };
  }, [begun, ms]);
  return over;
}

/** The same in the room's own time. */
export function useEntrance(time: TimeName, from: CSSAnimationKeyframes['from'], later = 0) {
  const reduced = useReducedMotion();
  const { ms, after = 0 } = { after: 0, ...TIMES[time] };
  const over = useOver(ms + after + later);
  if (over) return null;
  return { animationName: { from: reduced ? { opacity: 0 } : from }, ...plays(time, later) };
}

const STEP_MS = 20; // each delay is one more rule of the page's style sheet

/** What is laid on a table that still moves comes along with it. */
export function useRide() {
  const reduced = useReducedMotion();
  const [ride, setRide] = useState<{ way: number; since: number } | null>(null);
  useLayoutEffect(() => {
    const { movedAt, movedBy } = room.getState();
    const since = Math.round((Date.now() - movedAt) / STEP_MS) * STEP_MS;
    if (since >= TIMES.horizon.ms) return;
    setRide({ way: -movedBy, since });
    const timer = setTimeout(() => setRide(null), TIMES.horizon.ms);
    return () => clearTimeout(timer);
  }, []);
  if (!ride || reduced) return null;
  return {
    animationName: { from: { transform: [{ translateY: ride.way }] } },
    ...plays('horizon', -ride.since),
  };
}
