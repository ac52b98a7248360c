import type { HeldAgent } from './companion-list';
import type { Home } from './home';

export interface Said {
  by: HeldAgent['id'];
  text: string;
  at: number;
}

/** Long enough to read it twice. */
const STAYS_MS = 6000;
/** Nobody changes the subject under a reader's eyes. */
const APART_MS = 2400;

/** His voice babbles, so his words have to be seen. */
export function say(
  { state }: Pick<Home, 'state'>,
  agent: HeldAgent,
  words: string | undefined,
  { atOnce = false } = {},
) {
  const text = words?.trim();
  const now = Date.now();
  const isReading = now - (state.getState().said?.at ?? 0) < APART_MS;
  if (!text || (isReading && !atOnce)) return;
  state.setState({ said: { by: agent.id, text, at: now } });
  setTimeout(() => {
    if (state.getState().said?.at === now) state.setState({ said: null });
  }, STAYS_MS);
}
