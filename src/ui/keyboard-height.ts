import { useEffect, useState } from 'react';
import { Dimensions, Keyboard, type KeyboardEvent } from 'react-native';
import { clientPlatform } from '@/platform/client-platform';

/**
 * How much the keyboard takes of a layer that covers the whole screen. Phones tell its place within
 * the window or within the screen, so whatever says most is right.
 */
export function keyboardHeight(keyboardTop: number, windowHeight: number, screenHeight: number) {
  return Math.max(
    0,
    windowHeight - keyboardTop,
    screenHeight - keyboardTop,
    screenHeight - windowHeight,
  );
}

/** 0 while it is hidden, and in a browser, which makes room by itself. */
export function useKeyboardHeight() {
  const [height, setHeight] = useState(0);
  useEffect(() => {
    const syncKeyboardHeight = ({ endCoordinates }: KeyboardEvent) => {
      const window = Dimensions.get('window').height;
      const top = endCoordinates?.screenY ?? window;
      setHeight(keyboardHeight(top, window, Dimensions.get('screen').height));
    };
    const resetKeyboardHeight = () => setHeight(0);
    const early = clientPlatform() === 'ios'; // only there it tells before it moves
    const subscriptions = [
      Keyboard.addListener(early ? 'keyboardWillShow' : 'keyboardDidShow', syncKeyboardHeight),
      Keyboard.addListener('keyboardWillChangeFrame', syncKeyboardHeight),
      Keyboard.addListener(early ? 'keyboardWillHide' : 'keyboardDidHide', resetKeyboardHeight),
    ];
    return () => {
      for (const subscription of subscriptions) subscription.remove();
    };
  }, []);
  return height;
}
