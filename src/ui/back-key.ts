import { NavigationContext } from '@react-navigation/native';
import { useContext, useEffect, useEffectEvent } from 'react';
import { onBackKey } from './back-key-events';

/**
 * What the phone's back key does while this view is there, in a browser the Escape key. The latest
 * view is asked first; one that answers `false` leaves the key to those below. Screens that lie
 * under another one are not asked.
 */
export function useBackKey(run: () => unknown) {
  const navigation = useContext(NavigationContext);
  const pressed = useEffectEvent(() => navigation?.isFocused() !== false && run() !== false);
  useEffect(() => onBackKey(pressed), []);
}
