import { useEffect, useId } from 'react';
import { StyleSheet, View } from 'react-native';
import Animated from 'react-native-reanimated';
import { useStore } from 'zustand';
import { createStore } from 'zustand/vanilla';
import { Text } from './Text';
import { shownToast } from './toast';
import { UI_COLORS, UI_RADIUS } from './tokens';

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
      {topmost && toast && (
        <Animated.View style={[styles.plate, appearing]}>
          <Text centred style={styles.words}>
            {toast.text}
          </Text>
        </Animated.View>
      )}
    </View>
  );
}

const hosts = createStore<readonly string[]>(() => []);

const appearing = {
  animationName: { from: { opacity: 0, transform: [{ translateY: 8 }] } },
  animationDuration: 200,
};

const styles = StyleSheet.create({
  room: {
    ...StyleSheet.absoluteFill,
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: 32,
    paddingBottom: 72,
    pointerEvents: 'none',
  },
  plate: {
    paddingVertical: 12,
    paddingHorizontal: 20,
    borderRadius: UI_RADIUS.lg,
    backgroundColor: 'rgba(10, 0, 0, 0.82)',
  },
  words: { color: UI_COLORS.page },
});
