import type * as phone from './audio-player';
import { soundKind } from './sound-kind';

export type { AudioPlayer, Sound, SoundEnd } from './audio-player';

/** A sound that has not begun by then never will. */
const START_MS = 15_000;

export const createAudioPlayer: typeof phone.createAudioPlayer = ({ loop = false } = {}) => {
  const listeners = new Set<(end: phone.SoundEnd) => void>();
  let stop = () => {};

  return {
    stop: () => stop(),
    async play(sound) {
      stop();
      const audio = new Audio(addressOf(sound));
      audio.loop = loop;
      let over = false;
      const drop = () => {
        over = true;
        audio.pause();
        // Else the browser loads a sound to its end that nobody will hear.
        audio.removeAttribute('src');
        audio.load();
      };
      const end = (how: phone.SoundEnd) => () => {
        if (over) return;
        drop();
        for (const run of [...listeners]) run(how);
      };
      stop = drop;
      const giveUp = setTimeout(drop, START_MS);
      await audio.play().finally(() => clearTimeout(giveUp));
      audio.onended = end('finished');
      audio.onerror = end('failed');
      // Who started it hears of the start first, however short it was.
      if (audio.ended) setTimeout(end('finished'));
    },
    onEnd(run) {
      listeners.add(run);
      return () => listeners.delete(run);
    },
  };
};

function addressOf(sound: phone.Sound) {
  if ('url' in sound) return sound.url;
  if ('asset' in sound) return String(sound.asset);
  return sound.base64.startsWith('data:')
    ? sound.base64
    : `data:${soundKind(sound.base64).type};base64,${sound.base64}`;
}
