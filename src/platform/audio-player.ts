import { createAudioPlayer as createPlayer, setAudioModeAsync } from 'expo-audio';
import { File, Paths } from 'expo-file-system';
import { clientPlatform } from './client-platform';
import { soundKind } from './sound-kind';

/** An address, base64 sound data, or a sound of the app's own (`require('….mp3')`). */
export type Sound = { url: string } | { base64: string } | { asset: number | string };

export type SoundEnd = 'finished' | 'failed';

export interface AudioPlayer {
  /** Answers once the sound is heard, and fails if it never is. What played before is stopped. */
  play(sound: Sound): Promise<void>;
  /** A stopped sound reports no end. */
  stop(): void;
  /** Tells how a heard sound ended, until the returned function is called. */
  onEnd(run: (end: SoundEnd) => void): () => void;
}

/** A sound that has not begun by then never will. */
const START_MS = 15_000;
/** Between two looks whether a sound that could be heard is heard. */
const SILENCE_MS = 500;

let players = 0;
/** Players whose sound goes on and on. */
const endless = new Set<number>();

/** One sound at a time; players do not disturb each other, nor the music that somebody listens to. */
export function createAudioPlayer({ loop = false } = {}): AudioPlayer {
  const id = ++players;
  const listeners = new Set<(end: SoundEnd) => void>();
  let stop = () => {};

  return {
    stop: () => stop(),
    play(sound) {
      stop();
      if (loop) endless.add(id);

      return new Promise((resolve, reject) => {
        const player = createPlayer(sourceOf(sound, id), { updateInterval: 250 });
        let heard = false;
        let over = false;

        const hear = () => {
          heard = true;
          clearTimeout(giveUp);
          clearInterval(listening);
          resolve();
        };
        const drop = () => {
          if (over) return;
          over = true;
          clearTimeout(giveUp);
          clearInterval(listening);
          listener.remove();
          player.remove();
          endless.delete(id);
          reject(new Error('The sound was stopped'));
        };
        const end = (how: SoundEnd) => {
          const told = heard && !over;
          drop();
          if (told) for (const run of [...listeners]) run(how);
        };
        const giveUp = setTimeout(end, START_MS, 'failed');
        const listener = player.addListener('playbackStatusUpdate', (status) => {
          if (status.error) return end('failed');
          if (!heard && (status.playing || status.didJustFinish)) hear();
          // Who started it hears of the start first.
          if (status.didJustFinish && !loop) setTimeout(end, 0, 'finished');
        });
        // A silenced Android phone plays nothing and tells nothing; nobody shall wait for it.
        let loaded = false;
        const listening = setInterval(() => {
          if (loaded && !loop && !player.playing && !player.isBuffering) {
            hear();
            setTimeout(end, 0, 'finished');
          }
          loaded = player.isLoaded;
        }, SILENCE_MS);

        stop = drop;
        player.loop = loop;
        // Away from the app Android ends a sound after three minutes, unless the lock screen can stop it.
        if (loop && clientPlatform() === 'android') {
          player.setActiveForLockScreen(true, { title: 'Velmora' });
        }
        // Played before the phone knows how, it would stop somebody's music.
        mixWithOthers().then(() => over || player.play());
      });
    },
    onEnd(run) {
      listeners.add(run);
      return () => listeners.delete(run);
    },
  };
}

/** One setting for all sounds: only those of a scene are asked for on a silent phone. */
const mixWithOthers = () =>
  setAudioModeAsync({
    playsInSilentMode: endless.size > 0,
    // An iPhone refuses it for sounds that it may silence, and with it the whole setting.
    shouldPlayInBackground: clientPlatform() === 'android' || endless.size > 0,
    interruptionMode: 'mixWithOthers',
  }).catch(() => {});

function sourceOf(sound: Sound, id: number): Parameters<typeof createPlayer>[0] {
  if ('url' in sound) return sound.url;
  if ('asset' in sound) return sound.asset;
  const base64 = sound.base64.replace(/^data:[^,]*,/, '');
  const file = new File(Paths.cache, `voice-${id}.${soundKind(base64).ending}`);
  file.write(base64, { encoding: 'base64' });
  return file.uri;
}
