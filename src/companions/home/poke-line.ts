import type { PokeReply } from '@/core/api/dialogue';
import { ApiError } from '@/core/request';
import { haptics } from '@/platform/haptics';
import type { PokeEffectKind } from '@/ui';
import { type HeldAgent, shownCompanion } from './companion-list';
import type { Home } from './home';
import { say } from './said';

/** What a companion says when it is poked next. */
export interface PokeLine {
  audio?: string; // base64
  audioStreamPath: string | null;
  text: string;
}

export interface PokeLines {
  /** One at most for each companion. */
  coming: Map<string, Promise<PokeReply | null>>;
  /** The last voiced line's id, by companion. */
  ids: Map<string, string>;
  /** Who was asked without a tap since the tab came to the front; some never answer with a voice. */
  askedAhead: Set<string>;
}

export const createPokeLines = (): PokeLines => ({
  coming: new Map(),
  ids: new Map(),
  askedAhead: new Set(),
});

const HOME_POKE = 100;

type Trigger = 'auto_preload' | 'after_play' | 'tap_empty_cache';

/** Empty for a record that cannot be asked for. */
function keyOf(agent: HeldAgent) {
  const id = agent.id ?? agent.modelId;
  return id ? String(id) : '';
}

/** Answers what springs up under the finger. */
export function pokeCompanion(home: Home): PokeEffectKind | null {
  const { state, account, navigate } = home;
  const agent = shownCompanion(state.getState());
  if (!account().token) {
    navigate('Auth');
    return null;
  }
  if (!agent || !keyOf(agent)) return null;
  if (state.getState().speaking) return 'sticker';
  if (!agent.audio) {
    // The voice is for the next finger, the words are for this one.
    prefetchLine(home, agent, 'tap_empty_cache').then((line) => say(home, agent, line?.text));
    return 'sticker';
  }
  say(home, agent, agent.text);
  speak(home, agent, agent.audio).then(() => prefetchLine(home, agent, 'after_play'));
  return 'emoji';
}

async function speak({ state, lines, player, track }: Home, agent: HeldAgent, audio: string) {
  const soulId = keyOf(agent);
  const told = (result: object) =>
    track('home_poke_audio_play_result', {
      soulId,
      pokeId: lines.ids.get(soulId) ?? '',
      ...result,
    });
  state.setState({ speaking: true });
  try {
    await player.play({ base64: audio });
    haptics.tick();
    told({ success: true, audioLength: audio.length });
  } catch {
    state.setState({ speaking: false });
    told({ success: false, reason: 'play_failed' });
  }
}

/** The first line of a companion that came into view, so that it answers the first tap. */
export function prepareFirstLine(home: Home, agent: HeldAgent) {
  const key = keyOf(agent);
  if (agent.audio || agent.audioStreamPath || home.lines.askedAhead.has(key)) return;
  home.lines.askedAhead.add(key);
  prefetchLine(home, agent, 'auto_preload');
}

/** Never fails: without an answer the old line stays. */
function prefetchLine(home: Home, agent: HeldAgent, trigger: Trigger) {
  const { coming } = home.lines;
  const key = keyOf(agent);
  if (!home.account().token || !key) return Promise.resolve(null);
  const line = coming.get(key) ?? fetchLine(home, agent, key, trigger);
  coming.set(key, line);
  line.then(() => void (coming.get(key) === line && coming.delete(key)));
  return line;
}

async function fetchLine(home: Home, agent: HeldAgent, key: string, trigger: Trigger) {
  const { state, server, account, lines } = home;
  const told = (result: object) =>
    home.track('home_poke_audio_prefetch_result', { soulId: key, trigger, ...result });
  try {
    const reply = await server.poke({
      userId: account().userId ?? undefined,
      soulId: agent.id ?? agent.modelId,
      interactionType: HOME_POKE,
      streamAudio: false,
    });
    const pokeId = String(reply.id ?? '');
    const hasAudio = Boolean(reply.audio || reply.audioStreamPath);
    if (pokeId && hasAudio) lines.ids.set(key, pokeId);
    told({ pokeId, success: true, hasAudio, textLength: String(reply.text ?? '').trim().length });

    const line = {
      audio: reply.audio,
      audioStreamPath: reply.audioStreamPath ?? null,
      text: reply.text,
    };
    state.setState(({ companions }) => ({
      companions: companions.map((held) => (keyOf(held) === key ? { ...held, ...line } : held)),
    }));
    return reply;
  } catch (error) {
    const errorCode = error instanceof ApiError ? error.code : 0;
    told({ success: false, hasAudio: false, errorCode });
    return null;
  }
}
