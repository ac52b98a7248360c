/*
 * Plays the looping sound of the current weather while the switch is on, the screen is in front
 * and the app is active. When one of these ends, or the weather changes, the effect's cleanup
 * stops the player before anything else starts.
 */
import { useEffect, useState } from 'react';
import { homelandSounds } from '@/assets/homeland';
import { appState } from '@/platform/app-state';
import { createAudioPlayer } from '@/platform/audio-player';
import { useScreenInFront } from '@/ui';
import type { Weather } from './weather';

/**
 * Shared by all uses of the hook, so a stop from one silences the others too.
 */
const player = createAudioPlayer({ loop: true });

/** Birds or rain, for as long as somebody is here to hear them. */
export function useWeatherSound(weather: Weather, isOn: boolean) {
  const inFront = useScreenInFront();
  const isActive = useActive();
  const isHeard = isOn && inFront && isActive;
  useEffect(() => {
    if (!isHeard) return;
    player.play({ asset: homelandSounds[weather] }).catch(() => {});
    return () => player.stop();
  }, [weather, isHeard]);
}

function useActive() {
  const [isActive, setActive] = useState(() => appState.current() === 'active');
  useEffect(() => appState.onChange((state) => setActive(state === 'active')), []);
  return isActive;
}
