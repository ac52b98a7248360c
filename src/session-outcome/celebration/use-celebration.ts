import { useIsFocused } from '@react-navigation/native';
import { useEffect, useEffectEvent, useRef, useState, useSyncExternalStore } from 'react';
import type { FocusResultParams } from '@/core/routes';
import { appState } from '@/platform/app-state';
import { playCelebrationSound, playResultVoice, VOICE_AFTER_SUCCESS_MS } from './result-voice';

/**
 * The verdict is heard at once, wherever the person is; a success is celebrated when they look.
 * True from the moment in which confetti may fall.
 */
export function useCelebration(params: FocusResultParams) {
  const { success, audio, audioStreamPath } = params;
  const app = useSyncExternalStore(appState.onChange, appState.current);
  const isSeen = useIsFocused() && app === 'active';

  const [celebrating, setCelebrating] = useState(false);
  if (success && isSeen && !celebrating) setCelebrating(true);

  // Its timer is set first, so that the voice begins before the sound that shares its moment.
  const speak = useEffectEvent(() => playResultVoice(params));
  useEffect(() => speak(), []);

  const wasAway = useRef(false);
  useEffect(() => {
    if (app !== 'active' && !celebrating) wasAway.current = true;
  }, [app, celebrating]);

  const soundPlayed = useRef(false);
  const hasVoice = Boolean(audio?.trim() || audioStreamPath?.trim());
  useEffect(() => {
    if (!success || !isSeen || soundPlayed.current) return;
    const delay = hasVoice && !wasAway.current ? VOICE_AFTER_SUCCESS_MS : 0;
    const timer = setTimeout(() => {
      if (appState.current() !== 'active') return;
      soundPlayed.current = true;
      void playCelebrationSound();
    }, delay);
    return () => clearTimeout(timer);
  }, [success, isSeen, hasVoice]);

  return celebrating;
}
