import { createAudioPlayer, type Sound } from '@/platform/audio-player';

/** What the companions say; one voice at a time in the whole app. */
export const voicePlayer = createAudioPlayer();

const once = createAudioPlayer();
const endless = createAudioPlayer({ loop: true });

/** Effects, music and the sound of a scene; they go on under a voice. */
export const soundPlayer = {
  play(sound: Sound, { loop = false } = {}) {
    soundPlayer.stop();
    return (loop ? endless : once).play(sound);
  },
  stop() {
    once.stop();
    endless.stop();
  },
  onEnd: once.onEnd,
};
