import type { AgentRecord } from '@/core/api/companions';
import type { Page } from '@/core/api/wire';
import { resolveSoulKey } from '@/core/companion-kinds';
import type { AgentChange } from '@/core/events';
import { ApiError } from '@/core/request';
import { getJson, STORAGE_KEYS, setJson } from '@/core/storage';
import { t } from '@/core/texts';
import type { Home } from './home';
import type { PokeLine } from './poke-line';

/** What a companion will say next comes with it wherever it goes. */
export type HeldAgent = AgentRecord & Partial<PokeLine>;

export interface CompanionList {
  companions: HeldAgent[];
  selectedIndex: number;
  page: number;
  hasMore: boolean;
  /** The first page is on its way. */
  loading: boolean;
  loadingMore: boolean;
  /** Counts the first pages asked for; what belongs to an older one comes too late. */
  loads: number;
  /** The server could not be reached for the first page. */
  failed: boolean;
}

const emptyList = { companions: [], selectedIndex: 0, page: 1, hasMore: false };

export const noCompanions: CompanionList = {
  ...emptyList,
  loading: false,
  loadingMore: false,
  loads: 0,
  failed: false,
};

/** The user's companions are on their way, and nothing can be said about them yet. */
export const isExpecting = ({ companions, loading, loads }: CompanionList) =>
  companions.length === 0 && (loading || loads === 0);

export const shownCompanion = ({ companions, selectedIndex }: CompanionList) =>
  companions[selectedIndex] ?? companions[0] ?? null;

const PAGE_SIZE = 20;
const ACCESS_CODES = [20002, 20208, 401, 403];
const asNobody = { includeExtras: false, includeTokenHeader: false };

/** The first page starts the list anew, the others are added to it. */
export async function loadAgentPage(home: Home, pageIndex = 1) {
  const { state, server, account } = home;
  const { token } = account();
  const appends = pageIndex > 1;
  const isKnown = state.getState().failed && !appends; // a night without a network is one alert
  const loads = state.getState().loads + (appends ? 0 : 1);
  const isLate = () => state.getState().loads !== loads || account().token !== token;

  state.setState(
    appends ? { loadingMore: true } : { loads, loading: true, loadingMore: false, failed: false },
  );
  try {
    const answer = await server.soulList({ pageIndex, pageSize: PAGE_SIZE }, token ? {} : asNobody);
    if (isLate()) return;
    state.setState((held) => (token ? withPage(held, answer, pageIndex) : emptyList));
    if (token && !appends) rememberThem(home, answer.data ?? []);
  } catch (error) {
    if (isLate()) return;
    const refused = error instanceof ApiError && ACCESS_CODES.includes(error.code);
    if (!token || refused) state.setState(emptyList);
    else {
      if (!appends) {
        state.setState({ failed: true });
        void bringRemembered(home, isLate);
      }
      if (!isKnown) home.alert(t('加载角色失败'));
    }
  } finally {
    if (state.getState().loads === loads) {
      state.setState(appends ? { loadingMore: false } : { loading: false });
    }
  }
}

/** Without a network they are still there. */
const rememberThem = ({ account }: Home, companions: AgentRecord[]) =>
  void setJson(STORAGE_KEYS.homeCompanions, { userId: account().userId, companions }).catch(
    () => {},
  );

async function bringRemembered({ state, account }: Home, isLate: () => boolean) {
  if (state.getState().companions.length > 0) return;
  const known = await getJson<Remembered>(STORAGE_KEYS.homeCompanions).catch(() => null);
  if (isLate() || known?.userId !== account().userId || !known?.companions?.length) return;
  state.setState({ companions: known.companions });
}

interface Remembered {
  userId: string | null;
  companions: AgentRecord[];
}

function withPage(
  held: CompanionList,
  { data, pageSize, total }: Partial<Page<AgentRecord>>,
  page: number,
): Partial<CompanionList> {
  const found = data ?? [];
  const size = pageSize || PAGE_SIZE;
  const hasMore =
    typeof total === 'number' ? page * size < total : found.length >= Math.max(1, size);
  if (page === 1) {
    return found.length ? { companions: found, selectedIndex: 0, page, hasMore } : emptyList;
  }
  // A companion made elsewhere meanwhile moves the others one place on.
  const known = new Set(held.companions.map(resolveSoulKey));
  const others = found.filter((agent) => !known.has(resolveSoulKey(agent)));
  return { companions: [...held.companions, ...others], page, hasMore };
}

export async function loadMoreCompanions(home: Home) {
  const { loading, loadingMore, hasMore, page } = home.state.getState();
  if (home.account().userId && !loading && !loadingMore && hasMore) {
    await loadAgentPage(home, page + 1);
  }
}

/** Takes over what another screen has changed. */
export function updateCompanion({ state }: Home, change: AgentChange) {
  const key = resolveSoulKey(change);
  const isMeant = (agent: HeldAgent) =>
    resolveSoulKey(agent) === key || (change.id == null && String(agent.modelId) === key);
  if (!key) return;
  state.setState(({ companions }) => ({
    companions: companions.map((agent) => (isMeant(agent) ? { ...agent, ...change } : agent)),
  }));
}

export function removeCompanion({ state, lines, player }: Home, id: string | number) {
  const key = String(id ?? '');
  if (!key) return;
  lines.coming.delete(key);
  player.stop();
  state.setState(({ companions }) => ({
    speaking: false,
    selectedIndex: 0,
    companions: companions.filter(
      (agent) => String(agent.id) !== key && String(agent.modelId) !== key,
    ),
  }));
}
