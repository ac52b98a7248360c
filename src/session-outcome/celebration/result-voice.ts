import { rawSounds } from '@/assets/sound';
import { FOCUS_SUCCESS_SOUND_BASE64 } from '@/assets/sound/focus-success-sound';
import { soundPlayer, voicePlayer } from '@/core/player';
import type { FocusResultParams } from '@/core/routes';
import { resolveRemoteMediaUri } from '@/core/settings/environment';
import type { Sound } from '@/platform/audio-player';
import { clientPlatform } from '@/platform/client-platform';
import { maySpeak } from './heard-verdicts';

/** A success has its burst first. */
export const VOICE_AFTER_SUCCESS_MS = 2400;
const VOICE_AFTER_FAILURE_MS = 180;

type Verdict = Pick<FocusResultParams, 'taskId' | 'success' | 'audio' | 'audioStreamPath'>;

/** The companion says its verdict, once for every end of a task. Answers what silences it. */
export function playResultVoice({ taskId, success, audio, audioStreamPath }: Verdict) {
  if (!audio && !audioStreamPath) return;
  if (!maySpeak(taskId, success, Date.now())) return;

  let over = false;
  const say = async () => {
    const stream = audioStreamPath && { url: resolveRemoteMediaUri(audioStreamPath) };
    if (stream && (await isHeard(voicePlayer, stream))) return;
    if (audio && !over) await isHeard(voicePlayer, { base64: audio });
  };
  const timer = setTimeout(say, success ? VOICE_AFTER_SUCCESS_MS : VOICE_AFTER_FAILURE_MS);
  return () => {
    over = true;
    clearTimeout(timer);
    voicePlayer.stop();
  };
}

/** On a channel of its own, for the verdict begins at the same moment. */
export async function playCelebrationSound() {
  const shipped = { asset: rawSounds.focus_success_good };
  if (clientPlatform() === 'android' && (await isHeard(soundPlayer, shipped))) return;
  await isHeard(soundPlayer, { base64: FOCUS_SUCCESS_SOUND_BASE64 });
}

const isHeard = (player: { play(sound: Sound): Promise<void> }, sound: Sound) =>
  player.play(sound).then(
    () => true,
    () => false,
  );
