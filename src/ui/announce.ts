import { AccessibilityInfo } from 'react-native';
import { createStore } from 'zustand/vanilla';

/** What a browser's `ToastHost` says without showing it. */
export const announced = createStore(() => ({ text: '', count: 0 }));

const HEARD_MS = 1000; // or the next layer that opens would say it again
let timer: ReturnType<typeof setTimeout> | undefined;

/** Tells screen readers of what has changed without a touch. */
export function announce(text: string) {
  AccessibilityInfo.announceForAccessibility(text); // does nothing in a browser
  announced.setState(({ count }) => ({ text, count: count + 1 }));
  clearTimeout(timer);
  timer = setTimeout(() => announced.setState({ text: '' }), HEARD_MS);
}
