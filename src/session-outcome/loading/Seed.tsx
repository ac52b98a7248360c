import { StyleSheet, View } from 'react-native';
import Animated from 'react-native-reanimated';
import { Hill, SEED, UI_COLORS, useEntrance, useLight, useWindowSize } from '@/ui';

/** What is left of the button that was tapped: the next one grows out of it, at the same spot. */
export function Seed({ hill }: { hill: number }) {
  const { width } = useWindowSize();
  const light = useLight();
  const comes = useEntrance('seed', { opacity: 0 });
  return (
    <Animated.View style={[styles.hill, { height: hill }, comes]} aria-hidden>
      <Hill width={width} height={hill} light={light} />
      <View style={styles.seed} />
    </Animated.View>
  );
}

const ROUND_BUTTON = { top: 22, size: 100 };

const styles = StyleSheet.create({
  hill: { position: 'absolute', left: 0, right: 0, bottom: 0, alignItems: 'center' },
  seed: {
    marginTop: ROUND_BUTTON.top + (ROUND_BUTTON.size - SEED) / 2,
    width: SEED,
    height: SEED,
    borderRadius: SEED / 2,
    backgroundColor: UI_COLORS.accent,
  },
});
