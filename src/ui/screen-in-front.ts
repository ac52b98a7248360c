/*
 * Reads focus from the navigator as an outside store: focus and blur events prompt a fresh look at
 * isFocused. Outside a navigator there is nothing to listen to and the answer stays true.
 */
import { NavigationContext } from '@react-navigation/native';
import { useCallback, useContext, useSyncExternalStore } from 'react';

/** False while another screen covers the one that this view belongs to. */
export function useScreenInFront() {
  const navigation = useContext(NavigationContext);
  // The callback is kept per navigation object; a new one at each render would subscribe again
  // each time.
  return useSyncExternalStore(
    useCallback(
      (changed) => {
        const ends = [
          navigation?.addListener('focus', changed),
          navigation?.addListener('blur', changed),
        ];
        return () => {
          for (const end of ends) end?.();
        };
      },
      [navigation],
    ),
    () => navigation?.isFocused() ?? true,
  );
}
