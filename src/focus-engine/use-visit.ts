/*
 * Ties the screen's mounting, focus and params to the engine's visit: focus opens it or takes it
 * back, new params update it, and unmounting closes it.
 */
import { useIsFocused, usePreventRemove } from '@react-navigation/native';
import { useEffect, useEffectEvent } from 'react';
import { useStore } from 'zustand';
import { useBackKey } from '@/ui';
import { handleBackPress, keepsScreen } from './controls';
import { focusEngine } from './focus-engine';
import { type FocusRoute, openVisit, setScreenFocused, updateVisit } from './visit';

/** Connects the focus screen with the app's session, and keeps it open for as long as one lasts. */
export function useFocusVisit({ key, params }: FocusRoute) {
  const isFocused = useIsFocused();
  const back = () => void handleBackPress(focusEngine);
  useBackKey(back);
  usePreventRemove(useStore(focusEngine.session, keepsScreen), back);

  const visit = useEffectEvent(() => openVisit(focusEngine, { key, params }));
  useEffect(() => {
    // Does nothing while this route already holds the engine. The returned close is dropped, since
    // losing focus must not end the visit.
    if (isFocused) visit();
    setScreenFocused(focusEngine, isFocused);
  }, [isFocused]);
  useEffect(() => updateVisit(focusEngine, params), [params]);
  useEffect(() => visit(), []);
}
