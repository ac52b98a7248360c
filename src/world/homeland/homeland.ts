import { createStore, type StoreApi } from 'zustand/vanilla';
import type * as companions from '@/companions';
import type { AuthState } from '@/core/auth';
import type { navigate } from '@/core/navigation';
import { getString, STORAGE_KEYS, setString } from '@/core/storage';
import { readFocusCache } from './day-cache';

export interface HomelandState extends companions.HomelandAction {
  /** Everybody's minutes, "1,234,567". */
  metric: string;
  focusedToday: boolean;
  streakDays: number;
  /** null until the phone has told what was chosen before. */
  soundOn: boolean | null;
  /** Where the verses stand. */
  seed: number;
  /** Whoever waits for the user is known, and so is what the button does. */
  actionReady: boolean;
}

/** All that the scene touches; a test hands in small functions of its own. */
export interface Homeland {
  state: StoreApi<HomelandState>;
  /** Asked again after each answer: somebody else may have signed in. */
  account(): Pick<AuthState, 'token' | 'userId'>;
  data: Pick<
    typeof companions,
    | 'getCachedHomelandAction'
    | 'getCachedHomelandFocusStatus'
    | 'loadCachedHomelandMetrics'
    | 'refreshHomelandAction'
    | 'refreshHomelandFocusStatus'
    | 'refreshHomelandMetrics'
  >;
  navigate: typeof navigate;
}

const nobody: companions.HomelandAction = { ownAgents: [], lastFocusedOwnAgent: null };

export const createHomelandState = (status: companions.HomelandFocusStatus | null) =>
  createStore<HomelandState>(() => ({
    ...nobody,
    ...dayOf(status),
    metric: '—',
    soundOn: null,
    seed: 956431,
    actionReady: false,
  }));

/** Whatever is not surely a day with focus is one without. */
const dayOf = (status: companions.HomelandFocusStatus | null) => ({
  focusedToday: status?.focusedToday === true,
  streakDays: status?.streakDays ?? 0,
});

/** What the phone knows, before the server says anything. */
export async function remember({ state, account, data }: Homeland) {
  const { token } = account();
  const [metric, sound, seed] = await Promise.all([
    data.loadCachedHomelandMetrics().catch(() => null),
    getString(STORAGE_KEYS.landingMusicEnabled).catch(() => null),
    getString(STORAGE_KEYS.landingPoetrySeed).catch(() => null),
  ]);
  if (metric && state.getState().metric === '—') state.setState({ metric });
  // Who has tapped the switch meanwhile knows better.
  if (state.getState().soundOn === null) state.setState({ soundOn: sound !== '0' });
  state.setState({ seed: await keptSeed(seed) });

  if (!token || account().token !== token) return;
  const action = data.getCachedHomelandAction();
  if (action) state.setState({ ...action, actionReady: true });
  if (data.getCachedHomelandFocusStatus()) return;
  const focusedToday = await readFocusCache(token).catch(() => undefined);
  const isStillUnknown = !data.getCachedHomelandFocusStatus() && account().token === token;
  if (focusedToday !== undefined && isStillUnknown) state.setState({ focusedToday });
}

const MOST_SEEDS = 2_000_000_000;

/** Drawn once: on one phone the verses always stand in the same places. */
async function keptSeed(stored: string | null) {
  const seed = Math.floor(Number(stored));
  if (Number.isFinite(seed) && seed > 0) return seed;
  const drawn = Math.floor(Math.random() * MOST_SEEDS) + 1;
  await setString(STORAGE_KEYS.landingPoetrySeed, String(drawn)).catch(() => {});
  return drawn;
}

/** A failure says nothing: the last figure stays. */
export async function refreshMetric({ state, data }: Homeland) {
  const metric = await data.refreshHomelandMetrics().catch(() => null);
  if (metric) state.setState({ metric });
}

/** A failure keeps the weather. */
export async function refreshDay({ state, account, data }: Homeland) {
  const { token } = account();
  if (!token) return state.setState(dayOf(null));
  const status = await data.refreshHomelandFocusStatus().catch(() => null);
  if (status && account().token === token) state.setState(dayOf(status));
}

/** Without an answer nobody knows what the button would do, so it goes away. */
export async function refreshAction(home: Homeland, defaultZorbelNickname: string) {
  const { state, account, data } = home;
  const { token, userId } = account();
  const known = data.getCachedHomelandAction();
  state.setState({ ...(known ?? nobody), actionReady: !!known });
  const action = await data
    .refreshHomelandAction({ token, userId, defaultZorbelNickname })
    .catch(() => null);
  if (account().token === token) state.setState({ ...action, actionReady: !!action });
}

/** None waits for another. */
export function refreshAll(home: Homeland, defaultZorbelNickname: string) {
  refreshMetric(home);
  refreshDay(home);
  refreshAction(home, defaultZorbelNickname);
}

export function toggleSound({ state }: Homeland) {
  const soundOn = !state.getState().soundOn;
  state.setState({ soundOn });
  setString(STORAGE_KEYS.landingMusicEnabled, soundOn ? '1' : '0').catch(() => {});
}

/** The one whom the user focused with last, else the first. */
const chosenCompanion = ({ lastFocusedOwnAgent, ownAgents }: companions.HomelandAction) =>
  lastFocusedOwnAgent ?? ownAgents[0];

export function begin({ state, account, navigate }: Homeland) {
  if (!state.getState().actionReady) return;
  if (!account().token) return void navigate('Auth');
  const agent = chosenCompanion(state.getState());
  if (agent) navigate('FocusLoading', { agent, launchNonce: Date.now() });
  else navigate('AgentEdit', {});
}

export function visitStudyRoom({ state, account, navigate }: Homeland) {
  if (!account().token) return void navigate('Auth');
  const agent = chosenCompanion(state.getState());
  navigate('StudyRoom', agent && { agent });
}
