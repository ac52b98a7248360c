import { useEffect } from 'react';
import { type FocusSession, focusEngine } from '@/focus-engine';
import { createAudioPlayer, type Sound } from '@/platform/audio-player';
import { useSession } from './use-session';

const player = createAudioPlayer({ loop: true });

/** The scene that somebody works in is heard for as long as the screen is in front. */
export function useSceneSound() {
  const key = useSession(keyOf);
  useEffect(() => {
    if (!key) return;
    const sound = soundOf(focusEngine.session.getState());
    if (sound) player.play(sound).catch(() => {});
    return () => player.stop();
  }, [key]);
}

const soundOf = ({ sceneSound }: FocusSession) =>
  sceneSound && sceneSound.kind !== 'none'
    ? (sceneSound.audioSource as Sound | undefined)
    : undefined;

/** The same sound plays on; another one begins at its beginning. */
const keyOf = (session: FocusSession) =>
  session.screenFocused && session.soundOn && soundOf(session) ? session.sceneSound?.id : null;
