import { createStore, type StoreApi } from 'zustand/vanilla';
import type * as api from '@/core/api';
import type { AgentRecord } from '@/core/api/companions';
import type { AuthState } from '@/core/auth';
import { resolveSoulKey } from '@/core/companion-kinds';
import type { AgentChange } from '@/core/events';
import type { navigate } from '@/core/navigation';
import type { AudioPlayer } from '@/platform/audio-player';
import { haptics } from '@/platform/haptics';
import { InteractionType } from '@/rules/moments';
import type { PokeEffectKind } from '@/ui';
import type { PokeLine } from '../home/poke-line';

/** Home may have fetched what the companion says next. */
export type PageAgent = AgentRecord & Partial<PokeLine>;

interface PageState {
  agent: PageAgent;
  /** The companion is being heard. */
  speaking: boolean;
}

/** All that a companion's page touches; a test hands in small functions of its own. */
export interface CompanionPage {
  state: StoreApi<PageState>;
  account(): Pick<AuthState, 'token' | 'userId'>;
  server: Pick<typeof api, 'poke'>;
  player: Pick<AudioPlayer, 'play' | 'stop'>;
  navigate: typeof navigate;
  /** A line is on its way. */
  asking: boolean;
}

export const createPageState = (agent: PageAgent) =>
  createStore<PageState>(() => ({ agent, speaking: false }));

/** Another screen has changed a companion, perhaps this one. */
export function takeOver({ state }: CompanionPage, change: AgentChange) {
  const key = resolveSoulKey(change);
  const { agent } = state.getState();
  if (key && key === resolveSoulKey(agent)) state.setState({ agent: { ...agent, ...change } });
}

/** So that the first tap is answered at once. */
export function prepareLine(page: CompanionPage) {
  const { audio, audioStreamPath } = page.state.getState().agent;
  if (!audio && !audioStreamPath) fetchLine(page);
}

/** Answers what springs up under the finger. */
export function pokeOnPage(page: CompanionPage): PokeEffectKind | null {
  const { agent, speaking } = page.state.getState();
  if (!page.account().token) {
    page.navigate('Auth', { redirectToHomeAfterLogin: false });
    return null;
  }
  if (!resolveSoulKey(agent)) return null;
  if (speaking) return 'sticker';
  if (!agent.audio) {
    fetchLine(page);
    return 'sticker';
  }
  speak(page, agent.audio).then(() => fetchLine(page));
  return 'emoji';
}

async function speak({ state, player }: CompanionPage, audio: string) {
  state.setState({ speaking: true });
  try {
    await player.play({ base64: audio });
    haptics.tick();
  } catch {
    state.setState({ speaking: false });
  }
}

/** Without an answer the old line stays, and nobody is told. */
async function fetchLine(page: CompanionPage) {
  const { state, server, account } = page;
  const { agent } = state.getState();
  const key = resolveSoulKey(agent);
  if (page.asking || !account().token || !key) return;
  page.asking = true;
  try {
    const { audio, audioStreamPath, text } = await server.poke({
      userId: account().userId ?? undefined,
      soulId: agent.id ?? agent.modelId,
      interactionType: InteractionType.HOME_POKE,
      hideToast: 1,
      streamAudio: false,
    });
    const line = { audio, audioStreamPath: audioStreamPath ?? null, text };
    // Meanwhile the page may show somebody else.
    state.setState(({ agent: shown }) =>
      resolveSoulKey(shown) === key ? { agent: { ...shown, ...line } } : {},
    );
  } catch {
  } finally {
    page.asking = false;
  }
}
