/*
 * Stacks what children draw for the old light and for the new one, which fades in on top, then
 * drops the old. Ids serve as keys, so the layer that stays isn't mounted afresh.
 */
import { type ReactNode, useEffect, useState } from 'react';
import { StyleSheet } from 'react-native';
import Animated from 'react-native-reanimated';
import type { Light } from './lights';
import { useArrival } from './motion';

interface DawningProps {
  light: Light;
  children: (light: Light) => ReactNode;
}

const DAWN_MS = 600;

/** A new light comes up over the old one, which stays below until it is covered. */
export function Dawning({ light, children }: DawningProps) {
  const [lit, setLit] = useState([{ id: 0, light }]);
  const last = lit.at(-1);
  // A change midway drops the lowest layer, so there are never more than two.
  if (last && last.light !== light) setLit([last, { id: last.id + 1, light }]);
  useEffect(() => {
    if (lit.length === 1) return;
    // It waits a little longer than the fade, or the wall would flash.
    const timer = setTimeout(() => setLit((all) => all.slice(-1)), DAWN_MS + 100);
    return () => clearTimeout(timer);
  }, [lit]);

  return lit.map(({ id, light: own }) => (
    <Dawn key={id} first={id === 0}>
      {children(own)}
    </Dawn>
  ));
}

function Dawn({ first, children }: { first: boolean; children: ReactNode }) {
  const dawn = useArrival({ opacity: 0 }, DAWN_MS, { begun: !first });
  return <Animated.View style={[StyleSheet.absoluteFill, dawn]}>{children}</Animated.View>;
}
