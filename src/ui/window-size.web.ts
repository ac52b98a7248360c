import { useSyncExternalStore } from 'react';
import type { useWindowSize as useWindowSizeOnPhone, WindowSize } from './window-size';

/** On a desktop the app stands in a phone-sized column: the page's body. */
export const useWindowSize: typeof useWindowSizeOnPhone = () =>
  useSyncExternalStore(onResize, currentSize);

// Measured once: amid the building of a screen each look at the body would lay out the whole page.
let size: WindowSize | null = null;
window.addEventListener('resize', () => {
  size = null;
});

function currentSize() {
  size ??= { width: document.body.clientWidth, height: document.body.clientHeight };
  return size;
}

function onResize(listener: () => void) {
  window.addEventListener('resize', listener);
  return () => window.removeEventListener('resize', listener);
}
