import { useEffect, useRef } from 'react';
import { Keyboard, type ScrollView, TextInput } from 'react-native';
import { useKeyboardHeight, useWindowSize } from '@/ui';
import type { EditorField } from './form';

export type Fields = ReturnType<typeof useFieldsInSight>;

const KEYBOARD_MOVES_MS = 60;
const AIR = 16;

/** Knows the fields by name, and keeps the one in which somebody writes above the keyboard. */
export function useFieldsInSight() {
  const list = useRef<ScrollView>(null);
  const scrolled = useRef(0);
  const inputs = useRef<Partial<Record<EditorField, TextInput | null>>>({});
  const keyboard = useKeyboardHeight();
  const { height } = useWindowSize();

  // A browser does this by itself.
  const reveal = () => {
    if (!keyboard) return;
    const timer = setTimeout(() => {
      TextInput.State.currentlyFocusedInput()?.measureInWindow((_x, y, _width, tall) => {
        const hidden = y + tall + AIR - (height - keyboard);
        if (hidden > 0) list.current?.scrollTo({ y: scrolled.current + hidden });
      });
    }, KEYBOARD_MOVES_MS);
    return () => clearTimeout(timer);
  };
  // biome-ignore lint/correctness/useExhaustiveDependencies: only a keyboard that moves hides a field
  useEffect(reveal, [keyboard]);

  return {
    scrolling: {
      ref: list,
      scrollEventThrottle: 32,
      // `keyboardDismissMode` would take it from whoever taps a field that a browser scrolls up.
      onScrollBeginDrag: () => Keyboard.dismiss(),
      onScroll: ({ nativeEvent }: { nativeEvent: { contentOffset: { y: number } } }) => {
        scrolled.current = nativeEvent.contentOffset.y;
      },
    },
    /** For the field's own `ref` and `onFocus`. */
    field: (name: EditorField) => ({
      ref: (input: TextInput | null) => {
        inputs.current[name] = input;
      },
      onFocus: () => void reveal(),
    }),
    /** Ready to be written in; the face is at the top. */
    show(name: EditorField) {
      if (name === 'avatar') list.current?.scrollTo({ y: 0 });
      else inputs.current[name]?.focus();
    },
  };
}
