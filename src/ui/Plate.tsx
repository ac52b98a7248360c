/*
 * Draws a short text on a dark plate that enters once, when it mounts; how long it stays is up to
 * whoever renders it.
 */
import { StyleSheet } from 'react-native';
import Animated from 'react-native-reanimated';
import { Text } from './Text';
import { UI_COLORS, UI_RADIUS } from './tokens';

/** A few words in passing, over whatever is shown. */
export const Plate = ({ text }: { text: string }) => (
  <Animated.View style={[styles.plate, appearing]}>
    <Text centred style={styles.words}>
      {text}
    </Text>
  </Animated.View>
);

/**
 * Without a `to`, it ends at the plate's own style: opaque and not shifted.
 */
const appearing = {
  animationName: { from: { opacity: 0, transform: [{ translateY: 8 }] } },
  animationDuration: 200,
};

const styles = StyleSheet.create({
  plate: {
    paddingVertical: 12,
    paddingHorizontal: 20,
    borderRadius: UI_RADIUS.lg,
    backgroundColor: 'rgba(10, 0, 0, 0.82)',
  },
  words: { color: UI_COLORS.page },
});
