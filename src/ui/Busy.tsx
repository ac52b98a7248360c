/*
 * Covers the screen with a spinner and a label while visible is true. It has no way out of its
 * own, so the caller must set visible to false when the work ends, after a failure too. The card
 * is a polite live region, so the label can be read out.
 */
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { Overlay } from './Overlay';
import { Text } from './Text';
import { UI_COLORS, UI_RADIUS, UI_SHADOW, UI_SPACE } from './tokens';

/** Something must end first: taps and the back key do nothing meanwhile. */
export const Busy = ({ visible, label }: { visible: boolean; label: string }) => (
  <Overlay visible={visible} label={label} onClose={() => {}}>
    <View style={styles.middle}>
      <View style={styles.card} aria-live="polite">
        <ActivityIndicator color={UI_COLORS.accent} />
        <Text>{label}</Text>
      </View>
    </View>
  </Overlay>
);

const styles = StyleSheet.create({
  middle: { flex: 1, alignItems: 'center', justifyContent: 'center', padding: UI_SPACE.xxl },
  card: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: UI_SPACE.sm,
    padding: UI_SPACE.lg,
    borderRadius: UI_RADIUS.lg,
    backgroundColor: UI_COLORS.surface,
    ...UI_SHADOW.lg,
  },
});
