import { useEffectEvent, useLayoutEffect, useRef } from 'react';
import type { View } from 'react-native';
import { laidOut } from './laid-out';

/** For a view whose height others must know: they have it before anybody sees the view. */
export function useHeight(tell: (height: number) => void) {
  const ref = useRef<View>(null);
  const first = useEffectEvent(tell);
  useLayoutEffect(() => {
    const height = (ref.current as { offsetHeight?: number } | null)?.offsetHeight;
    if (height) first(height);
  }, []);
  return { ref, onLayout: laidOut((height) => tell(Math.round(height))) };
}
