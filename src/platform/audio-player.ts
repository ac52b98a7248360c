import { createAudioPlayer as createPlayer, setAudioModeAsync } from 'expo-audio';
import { File, Paths } from 'expo-file-system';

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

let players = 0;

/** One sound at a time; players do not disturb each other, nor the music that somebody listens to. */
export function createAudioPlayer({ loop = false } = {}): AudioPlayer {
  const id = ++players;
  const listeners = new Set<(end: SoundEnd) => void>();
  let stop = () => {};

  return {
    stop: () => stop(),
    play(sound) {
      stop();
      setAudioModeAsync({
        playsInSilentMode: true,
        shouldPlayInBackground: true,
        interruptionMode: 'mixWithOthers',
      }).catch(() => {});

      return new Promise((resolve, reject) => {
        const player = createPlayer(sourceOf(sound, id), { updateInterval: 250 });
        let heard = false;

        const drop = () => {
          clearTimeout(giveUp);
          listener.remove();
          player.remove();
          stop = () => {};
          reject(new Error('The sound was stopped'));
        };
        const end = (how: SoundEnd) => {
          drop();
          if (heard) for (const run of [...listeners]) run(how);
        };
        const giveUp = setTimeout(() => end('failed'), START_MS);
        const listener = player.addListener('playbackStatusUpdate', (status) => {
          if (status.playing && !heard) {
            heard = true;
            clearTimeout(giveUp);
            resolve();
          }
          if (status.error) end('failed');
          else if (status.didJustFinish && !loop) end('finished');
        });

        stop = drop;
        player.loop = loop;
        player.play();
      });
    },
    onEnd(run) {
      listeners.add(run);
      return () => listeners.delete(run);
    },
  };
}

function sourceOf(sound: Sound, id: number): Parameters<typeof createPlayer>[0] {
  if ('url' in sound) return sound.url;
  if ('asset' in sound) return sound.asset;
  const file = new File(Paths.cache, `voice-${id}.mp3`);
  file.write(sound.base64.replace(/^data:[^,]*,/, ''), { encoding: 'base64' });
  return file.uri;
}
