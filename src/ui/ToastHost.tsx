import { useEffect, useId } from 'react';
import { StyleSheet, View } from 'react-native';
import { useStore } from 'zustand';
import { createStore } from 'zustand/vanilla';
import { Announcement } from './Announcement';
import { Plate } from './Plate';
import { shownToast } from './toast';

/** Stands once in the app and once in everything that lies over it; the topmost one speaks. */
export function ToastHost() {
  const id = useId();
  useEffect(() => {
    hosts.setState((ids) => [...ids, id], true);
    return () => hosts.setState((ids) => ids.filter((other) => other !== id), true);
  }, [id]);
  const topmost = useStore(hosts, (ids) => ids.at(-1) === id);
  const toast = useStore(shownToast, (state) => state.toast);

  return (
    <View style={styles.room} aria-live="polite">
      {topmost && <Announcement />}
      {topmost && toast && <Plate text={toast.text} />}
    </View>
  );
}

const hosts = createStore<readonly string[]>(() => []);

const styles = StyleSheet.create({
  room: {
    ...StyleSheet.absoluteFill,
    alignItems: 'center',
    justifyContent: 'flex-end',
    paddingHorizontal: 32,
    paddingBottom: 148, // above the hill and its buttons: what is being read stays readable
    pointerEvents: 'none',
  },
});
