import { useEffect, useState } from 'react';
import { cutText } from '@/core/cut-text';

const LETTERS = 2;
const EVERY_MS = 28;

/** Words that go on are typed, a few letters at a time; other words replace them whole. */
export function useTyped(text: string) {
  const [typed, setTyped] = useState({ text, length: text.length });
  const isTyping = typed.length < typed.text.length;
  if (text !== typed.text) {
    const goesOn = text !== '' && text.startsWith(typed.text);
    const length = isTyping ? typed.length : typed.length + LETTERS;
    setTyped({ text, length: goesOn ? length : text.length });
  }
  useEffect(() => {
    if (!isTyping) return;
    const timer = setInterval(
      () => setTyped((now) => ({ ...now, length: now.length + LETTERS })),
      EVERY_MS,
    );
    return () => clearInterval(timer);
  }, [isTyping]);
  return cutText(text, typed.length);
}
