import type { ReactNode } from 'react';
import { KeyboardAvoidingView, type StyleProp, type ViewStyle } from 'react-native';

/** Fills the screen above the keyboard. A browser makes this room by itself. */
export const KeyboardSpace = ({
  children,
  style,
}: {
  children: ReactNode;
  style?: StyleProp<ViewStyle>;
}) => (
  <KeyboardAvoidingView behavior="padding" style={[{ flex: 1, pointerEvents: 'box-none' }, style]}>
    {children}
  </KeyboardAvoidingView>
);
