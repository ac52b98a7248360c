import { type ReactNode, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import Animated from 'react-native-reanimated';
import type { Light } from './lights';
import { moves, type TimeName } from './times';

interface LitProps {
  light: Light;
  /** How the old light goes. */
  fades?: TimeName;
  children: (light: Light) => ReactNode;
}

/** Nothing is repainted when the light changes: the old look lies on the new one and fades. */
export function Lit({ light, fades = 'dim', children }: LitProps) {
  const [{ now, before }, change] = useState<{ now: Light; before?: Light }>({ now: light });
  if (now !== light) change({ now: light, before: now });
  const looks = before ? [before, now] : [now];
  return (
    <View style={StyleSheet.absoluteFill}>
      {looks.map((own) => (
        <Animated.View
          key={own}
          style={[
            StyleSheet.absoluteFill,
            ...(own === now ? [styles.lit] : [moves(fades, 'opacity'), styles.gone]),
          ]}
        >
          {children(own)}
        </Animated.View>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  lit: { opacity: 1, zIndex: 0 },
  // A hair higher, or the new look would shine along its edge before it goes.
  gone: { opacity: 0, zIndex: 1, transform: [{ translateY: -0.6 }] },
});
