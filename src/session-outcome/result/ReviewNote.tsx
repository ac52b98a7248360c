/*
 * Lets the user write a short note and keeps it in view while the keyboard rises. The parent owns
 * the text; focus, blur and keyboard events share two refs, which change without a new render.
 */
import { useEffect, useRef } from 'react';
import { Keyboard } from 'react-native';
import { cutText } from '@/core/cut-text';
import { useT } from '@/core/texts/use-texts';
import { clientPlatform } from '@/platform/client-platform';
import { Field, Text } from '@/ui';

const LONGEST = 200;
const KEYBOARD_IS_UP_MS = 260;

interface Props {
  note: string;
  onChange: (note: string) => void;
  /** Brings the note into view, above the keyboard. */
  onReveal: () => void;
}

/** A few words on how it went; the companion answers them in the records. */
export function ReviewNote({ note, onChange, onReveal }: Props) {
  const t = useT();
  const isTyping = useRef(false);
  const later = useRef<ReturnType<typeof setTimeout>>(undefined);

  useEffect(() => {
    // Android sends no keyboardWillShow, so other platforms wait for the event that follows.
    const shown = clientPlatform() === 'ios' ? 'keyboardWillShow' : 'keyboardDidShow';
    // A keyboard raised for another field must not scroll to this one.
    const keyboard = Keyboard.addListener(shown, () => isTyping.current && onReveal());
    return () => {
      keyboard.remove();
      clearTimeout(later.current);
    };
  }, [onReveal]);

  return (
    <Field
      label={t('写下复盘后，角色会在专注记录页面回复自己的看法。')}
      labelHidden
      placeholder={t('写下复盘后，角色会在专注记录页面回复自己的看法。')}
      multiline
      value={note}
      onChangeText={(text) => onChange(cutText(text, LONGEST))}
      onFocus={() => {
        isTyping.current = true;
        requestAnimationFrame(onReveal);
        // A pending reveal is dropped first, so quick refocusing leaves one timer; blur and
        // unmounting clear it too.
        clearTimeout(later.current);
        later.current = setTimeout(onReveal, KEYBOARD_IS_UP_MS);
      }}
      onBlur={() => {
        isTyping.current = false;
        clearTimeout(later.current);
      }}
      corner={
        <Text kind="caption" tone="secondary">
          {note.length}/{LONGEST}
        </Text>
      }
    />
  );
}
