import { resolveRemoteMediaUri } from '@/core/settings/environment';
import { InteractionType } from '@/rules/moments';
import type { FocusEngine } from './engine';
import type { Voice, VoiceState } from './session';

const GAP_MS = 650;
const LONGEST_VOICE_MS = 40_000; // for a player that never tells of an end

/** One voice at a time: the same scene waits for its turn, another one cuts in after a gap. */
export function requestCompanionVoice(engine: FocusEngine, voice: Voice) {
  if (!mayPlay(engine, voice)) return;
  const { current, queue, nonce } = engine.session.getState().voice;
  if (!current) {
    play(engine, voice);
  } else if (voice.type !== null && voice.type === current.type) {
    const sameType = queue.findIndex(({ type }) => type === voice.type);
    const waiting = sameType < 0 ? [...queue, voice] : queue.with(sameType, voice);
    change(engine, { queue: waiting });
  } else {
    change(engine, { queue: [], next: voice, nonce: nonce + 1 });
    engine.player.stop();
    setTimeout(() => {
      if (isCurrent(engine, nonce + 1)) voiceEnded(engine);
    }, GAP_MS);
  }
}

const mayPlay = ({ session }: FocusEngine, { audio, audioStreamPath, anywhere }: Voice) => {
  const { soundOn, screenFocused } = session.getState();
  return soundOn && (screenFocused || anywhere) && Boolean(audio || audioStreamPath);
};

const change = ({ session }: FocusEngine, changes: Partial<VoiceState>) =>
  session.setState(({ voice }) => ({ voice: { ...voice, ...changes } }));

const isCurrent = ({ session }: FocusEngine, nonce: number) =>
  session.getState().voice.nonce === nonce;

async function play(engine: FocusEngine, voice: Voice) {
  const nonce = engine.session.getState().voice.nonce + 1;
  change(engine, { current: voice, next: null, nonce });
  const over = () => {
    if (isCurrent(engine, nonce)) voiceEnded(engine);
  };
  setTimeout(over, LONGEST_VOICE_MS);
  await playSound(engine, voice).catch(over);
}

async function playSound({ player }: FocusEngine, { audio, audioStreamPath, type }: Voice) {
  const streamed = audioStreamPath && (!audio || type === InteractionType.ZORBEL_OPENING_SCENE);
  if (!streamed) return player.play({ base64: audio ?? '' });
  try {
    await player.play({ url: resolveRemoteMediaUri(audioStreamPath) });
  } catch (error) {
    if (!audio) throw error;
    await player.play({ base64: audio });
  }
}

/** However a voice ended: the one that cut in is next, then the queue. */
export function voiceEnded(engine: FocusEngine) {
  const { voice } = engine.session.getState();
  change(engine, { current: null, next: null });
  if (voice.next && mayPlay(engine, voice.next)) return void play(engine, voice.next);
  const [first, ...queue] = voice.queue;
  if (!first || !mayPlay(engine, first)) return;
  change(engine, { queue });
  play(engine, first);
}

/** Also ends what is about to speak. */
export function silence(engine: FocusEngine) {
  const { nonce } = engine.session.getState().voice;
  change(engine, { current: null, next: null, queue: [], nonce: nonce + 1 });
  engine.player.stop();
}

/** Makes room for a line of another scene. */
export function interruptVoiceFor(engine: FocusEngine, type: number) {
  const { current } = engine.session.getState().voice;
  if (current && current.type !== type) silence(engine);
}

/** The screen lost its place in front; what may be heard anywhere, or is another's, goes on. */
export function silenceScreen(engine: FocusEngine) {
  const { current } = engine.session.getState().voice;
  if (current && !current.anywhere) silence(engine);
  else change(engine, { next: null, queue: [] });
}
