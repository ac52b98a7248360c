/*
 * Draws one line of a list: a name on the left and the caller's controls on the right. With
 * onPress the name becomes a radio button; without it the row is plain text and cannot be chosen
 * by a tap.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { Pressable, Text, UI_COLORS, UI_RADIUS, UI_SPACE, useWindowSize } from '@/ui';

interface RowProps {
  name: string;
  chosen?: boolean;
  onPress?: () => void;
  /** At the right end: what can be done with it. */
  children?: ReactNode;
}

/** A voice, a place for one, or a recording. */
export function Row({ name, chosen = false, onPress, children }: RowProps) {
  // The height grows with the window from 63 at a width of 375: at 390 it is 65.52, rounded to 66.
  const { width } = useWindowSize();
  const label = (
    <Text kind="title" shrink={0.62}>
      {name}
    </Text>
  );
  // The children stand beside the pressable name, not inside it, so tapping a control does not
  // choose the row.
  return (
    <View
      style={[
        styles.row,
        { minHeight: Math.round((63 * width) / 375) },
        chosen ? styles.chosen : styles.plain,
      ]}
    >
      {onPress ? (
        <Pressable
          role="radio"
          aria-checked={chosen}
          label={name}
          onPress={onPress}
          style={[styles.name, chosen && styles.nameOfChosen]}
        >
          {label}
        </Pressable>
      ) : (
        <View style={styles.name}>{label}</View>
      )}
      {children}
    </View>
  );
}

/**
 * Border and padding add up to the same in both states: 1 + 16 = 3 + 14 on the left, 1 + 12 = 3 +
 * 10 on the right.
 */
const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: UI_SPACE.xxs,
    borderRadius: UI_RADIUS.lg,
    backgroundColor: UI_COLORS.surface,
  },
  plain: { borderWidth: 1, borderColor: UI_COLORS.lineStrong, paddingRight: 12 },
  // The words stay where they are when the line gets thicker.
  chosen: { borderWidth: 3, borderColor: UI_COLORS.accent, paddingRight: 10 },
  name: { flex: 1, alignSelf: 'stretch', justifyContent: 'center', paddingLeft: 16 },
  nameOfChosen: { paddingLeft: 14 },
});
