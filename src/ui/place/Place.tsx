import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { type Scene, Scenery } from './Scenery';

/**
 * The little world behind a screen of its own; whatever the screen shows stands in front of it. Home
 * and a session share one room instead: `useRoom`.
 */
export function Place({ children, ...scene }: Scene & { children?: ReactNode }) {
  return (
    <View style={styles.place}>
      <Scenery {...scene} />
      {children}
    </View>
  );
}

const styles = StyleSheet.create({ place: { flex: 1, overflow: 'hidden' } });
