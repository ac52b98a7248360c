/*
 * Pads its content by the keyboard's height and passes the safe-area insets on through context.
 * While the keyboard is up the bottom inset becomes 0; otherwise content that reads it would add
 * that room on top of the keyboard's padding.
 */
import { type ReactNode, useEffect, useState } from 'react';
import { Keyboard, KeyboardAvoidingView, type StyleProp, type ViewStyle } from 'react-native';
import { SafeAreaInsetsContext } from 'react-native-safe-area-context';
import { useInsets } from './insets';

interface KeyboardSpaceProps {
  children: ReactNode;
  style?: StyleProp<ViewStyle>;
}

/** Fills the screen above the keyboard. A browser makes this room by itself. */
export function KeyboardSpace({ children, style }: KeyboardSpaceProps) {
  const insets = useInsets();
  const typing = useKeyboardUp();
  return (
    <KeyboardAvoidingView
      behavior="padding"
      style={[{ flex: 1, pointerEvents: 'box-none' }, style]}
    >
      {/* The keyboard covers the system's bar. */}
      <SafeAreaInsetsContext value={typing ? { ...insets, bottom: 0 } : insets}>
        {children}
      </SafeAreaInsetsContext>
    </KeyboardAvoidingView>
  );
}

function useKeyboardUp() {
  // Asked once at mount, because a keyboard that is already up sends no new show event.
  const [up, setUp] = useState(() => Keyboard.isVisible());
  useEffect(() => {
    const subscriptions = [
      Keyboard.addListener('keyboardDidShow', () => setUp(true)),
      Keyboard.addListener('keyboardDidHide', () => setUp(false)),
    ];
    // Both listeners outlive a render, so they must go when the component unmounts.
    return () => {
      for (const subscription of subscriptions) subscription.remove();
    };
  }, []);
  return up;
}
