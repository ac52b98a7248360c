import type { ReactNode } from 'react';
import {
  Pressable as NativePressable,
  type StyleProp,
  StyleSheet,
  type ViewStyle,
} from 'react-native';
import { UI_INTERACTION } from './tokens';

export interface PressableGroupProps {
  /** What a tap on the whole does. */
  label: string;
  onPress: () => void;
  children: ReactNode;
  style?: StyleProp<ViewStyle>;
}

/**
 * Can be tapped as a whole although it holds other controls. Screen readers would see nothing but
 * the whole, so for them it is only one more button, behind the content.
 */
export const PressableGroup = ({ label, onPress, children, style }: PressableGroupProps) => (
  <NativePressable
    accessible={false}
    onPress={onPress}
    style={({ pressed }) => [style, pressed && { opacity: UI_INTERACTION.pressedOpacity }]}
  >
    <NativePressable
      role="button"
      aria-label={label}
      onPress={onPress}
      style={StyleSheet.absoluteFill}
    />
    {children}
  </NativePressable>
);
