import { useSyncExternalStore } from 'react';
import type { useWindowSize as useWindowSizeOnPhone, WindowSize } from './window-size';

/** On a desktop the app stands in a phone-sized column: the page's body. */
export const useWindowSize: typeof useWindowSizeOnPhone = () =>
  useSyncExternalStore(onResize, currentSize);

let size: WindowSize = { width: 0, height: 0 };

function currentSize() {
  const { clientWidth: width, clientHeight: height } = document.body;
  if (width !== size.width || height !== size.height) size = { width, height };
  return size;
}

function onResize(listener: () => void) {
  window.addEventListener('resize', listener);
  return () => window.removeEventListener('resize', listener);
}
