import { AppState } from 'react-native';

/** The phone asks everybody to keep less, until the returned function is called. */
export function onLowMemory(run: () => void) {
  const listener = AppState.addEventListener('memoryWarning', run);
  return () => listener.remove();
}
