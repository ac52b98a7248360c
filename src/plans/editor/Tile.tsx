/*
 * Draws the pressable card used in the grids of the editor's sheets, either as a choice or as a
 * plain action. The component sets the width of a card and the exported styles set the spacing of
 * the list around it, so the two have to agree.
 */
import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { Pressable, UI_COLORS, UI_RADIUS, UI_SHADOW, UI_SPACE, useWindowSize } from '@/ui';

interface TileProps {
  /** Without it the tile is no choice, but does something. */
  chosen?: boolean;
  onPress: () => void;
  onLongPress?: () => void;
  children: ReactNode;
  style?: StyleProp<ViewStyle>;
}

/** Two stand side by side in a sheet. */
export function Tile({ chosen, onPress, onLongPress, children, style }: TileProps) {
  const { width } = useWindowSize();
  // Takes off both outer margins and the gap, then halves the rest. These are the same spaces as
  // in tiles below; rounding down keeps two cards from outgrowing the row.
  const side = Math.floor((width - 2 * UI_SPACE.md - UI_SPACE.sm) / 2);
  // False still makes a radio that is not checked; only undefined makes an action. Later styles
  // win, so the accent border covers the raised one and the caller's style has the last word.
  return (
    <Pressable
      {...(chosen !== undefined && { role: 'radio', 'aria-checked': chosen })}
      onPress={onPress}
      onLongPress={onLongPress}
      style={[
        styles.tile,
        { width: side },
        chosen === undefined ? styles.quiet : styles.raised,
        chosen && styles.chosen,
        style,
      ]}
    >
      {children}
    </Pressable>
  );
}

/** For the list around them. */
export const tiles = StyleSheet.create({
  row: { gap: UI_SPACE.sm },
  list: { paddingHorizontal: UI_SPACE.md, paddingTop: 2, paddingBottom: 12, gap: UI_SPACE.sm },
});

/**
 * The border is always 2 wide and otherwise has the colour of the background, so choosing a tile
 * does not shift its content.
 */
const styles = StyleSheet.create({
  tile: {
    minHeight: 84,
    justifyContent: 'center',
    padding: UI_SPACE.sm,
    borderWidth: 2,
    borderRadius: UI_RADIUS.lg,
  },
  quiet: { borderColor: UI_COLORS.surfaceMuted, backgroundColor: UI_COLORS.surfaceMuted },
  raised: {
    borderColor: UI_COLORS.surface,
    backgroundColor: UI_COLORS.surface,
    ...UI_SHADOW.sm,
  },
  chosen: { borderColor: UI_COLORS.accent },
});
