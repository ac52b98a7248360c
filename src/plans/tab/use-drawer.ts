import { useEffect, useState } from 'react';
import { useReducedMotion } from 'react-native-reanimated';
import { curves } from '@/ui';

const DRAWER_MS = 420;

/**
 * The month lies under the cards, and they slide off it like a drawer. The layout changes at once:
 * `list` lets what is below come from where it was, `days` moves the week to its place in the month.
 */
export function useDrawer(open: boolean, distance: number) {
  const reduced = useReducedMotion();
  const [before, setBefore] = useState(open);
  const [moving, setMoving] = useState(false);
  if (before !== open) {
    setBefore(open);
    setMoving(!reduced);
  }
  // biome-ignore lint/correctness/useExhaustiveDependencies: each change of mind takes its own time
  useEffect(() => {
    if (!moving) return;
    const timer = setTimeout(() => setMoving(false), DRAWER_MS + 80);
    return () => clearTimeout(timer);
  }, [moving, open]);

  if (!moving) return { list: null, days: null };
  return {
    list: {
      animationName: { from: { transform: [{ translateY: open ? -distance : distance }] } },
      animationDuration: DRAWER_MS,
      animationTimingFunction: curves.out,
    },
    days: {
      transitionProperty: 'transform',
      transitionDuration: DRAWER_MS,
      transitionTimingFunction: curves.out,
    },
  } as const;
}
