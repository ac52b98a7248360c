import type { ReactNode } from 'react';
import { Pressable, StyleSheet, View, type ViewStyle } from 'react-native';
import { FadeIn, FadingLayer, UI_COLORS, UI_RADIUS, UI_SHADOW } from '@/ui';

interface PopoverProps {
  visible: boolean;
  label: string;
  onClose: () => void;
  /** Where it hangs, and how wide it is. */
  at: Pick<ViewStyle, 'left' | 'right' | 'top' | 'width'>;
  children: ReactNode;
}

/** A few choices beside the button that opened them; a tap elsewhere closes them. */
export const Popover = ({ visible, label, onClose, at, children }: PopoverProps) => (
  <FadingLayer visible={visible} label={label} onClose={onClose}>
    <Pressable style={StyleSheet.absoluteFill} onPress={onClose} tabIndex={-1} aria-hidden />
    <FadeIn style={[styles.place, at]}>
      <View style={styles.paper}>{children}</View>
    </FadeIn>
  </FadingLayer>
);

const styles = StyleSheet.create({
  place: { position: 'absolute' },
  paper: { borderRadius: UI_RADIUS.md, backgroundColor: UI_COLORS.surface, ...UI_SHADOW.lg },
});
