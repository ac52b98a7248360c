/*
 * Holds the state of entering a companion's room and the steps that change it, free of React. A
 * store is created, settleLastRole finds out who was visited last, loadRoles fetches the
 * companions, and enterRoom takes up a held page or launches a new one. The host then reports
 * through followHost, while limitLoading bounds the wait. The steps share nothing but the store
 * and the host, and viewOf turns the state into what the screen shows.
 */
import { createStore, type StoreApi } from 'zustand/vanilla';
import type * as api from '@/core/api';
import type { AgentRecord } from '@/core/api/companions';
import type { AuthState } from '@/core/auth';
import { reasonOf } from '@/core/reason';
import { ownText, t } from '@/core/texts';
import { isAllowedCozyRoomUrl, roomAddress, type SafeArea } from '../address';
import type { CozyRoomHost } from '../host/host';
import { keepLastRole, readLastRole } from '../last-role';

export interface RoomsState {
  /** Who lives there. */
  roles: AgentRecord[];
  /**
   * Stays true after the first success, even if a later load fails. Before that, an empty list
   * says nothing about who is gone.
   */
  rolesLoaded: boolean;
  loadingRoles: boolean;
  /** What each of them is doing, by id. */
  statuses: Record<string, string>;
  /** Whose room is being entered; null while somebody chooses. */
  selected: number | null;
  /** Who was visited last. */
  recent: number | null;
  /** It is known whether there is a last one. */
  settled: boolean;
  launching: boolean;
  /**
   * Its value has no meaning; a change makes the hook's effect call enterRoom again.
   */
  retries: number;
  /**
   * Empty as long as no page has been started or taken up.
   */
  pageUrl: string;
  ready: boolean;
  progress: number;
  label: string;
  /**
   * Shared by all steps. It becomes the failure view only when somebody is selected, nothing is
   * launching and there is no page.
   */
  error: string;
}

/** All that the screen touches; a test hands in small functions of its own. */
export interface Rooms {
  state: StoreApi<RoomsState>;
  host: Pick<CozyRoomHost, 'activate' | 'start' | 'hide' | 'release' | 'timeout' | 'setHandlers'>;
  account(): Pick<AuthState, 'userId'>;
  server: Pick<typeof api, 'soulList' | 'requestCozyRoomLaunch' | 'requestCozyRoomStatuses'>;
  goBack(): boolean;
}

const atTheDoor = () => ({ progress: 6, label: ownText('正在找梦屋的钥匙') });

/** Without parameters the last room opens again; null asks whom to visit. */
export const createRoomsState = (params?: { initialRoleId?: unknown }) => {
  // '7' becomes 7, while null, 0, a missing id and text that is no number all become null.
  const selected = Number(params?.initialRoleId) || null;
  return createStore<RoomsState>(() => ({
    ...atTheDoor(),
    roles: [],
    rolesLoaded: false,
    loadingRoles: true,
    statuses: {},
    selected,
    recent: selected,
    settled: params !== undefined,
    launching: false,
    retries: 0,
    pageUrl: '',
    ready: false,
    error: '',
  }));
};

export async function settleLastRole(rooms: Rooms) {
  const { state, account } = rooms;
  // Opened with parameters, the choice is already made and the stored role must not replace it.
  if (state.getState().settled) return;
  try {
    const role = await readLastRole(account().userId);
    state.setState({ selected: role, recent: role });
  } catch (error) {
    state.setState({ error: messageOf(error) || ownText('无法读取最近角色') });
  }
  // Set after a failed read too, or the view would stay 'loading' for good. The role is written
  // before it, so the picker doesn't flash up in between.
  state.setState({ settled: true });
  // The companions may have arrived first, when nobody was selected yet; so the check runs at the
  // end of both loads.
  leaveWhoIsGone(rooms);
}

/**
 * Gives '' for a blank message or a thrown value that is no Error, so that callers can fall back
 * with ||.
 */
const messageOf = (error: unknown) => (error instanceof Error ? error.message.trim() : '');

export async function loadRoles(rooms: Rooms) {
  const { state, server } = rooms;
  state.setState({ loadingRoles: true, error: '' });
  try {
    const { data } = await server.soulList({ pageIndex: 1, pageSize: 2000 });
    const roles = (data ?? []).filter(({ id }) => Number(id) > 0);
    // Published before the statuses are asked for: the cards appear sooner, and stay if that
    // second request fails.
    state.setState({ roles, rolesLoaded: true });
    leaveWhoIsGone(rooms);
    const ids = roles.map(({ id }) => Number(id));
    const { statuses } = ids.length ? await server.requestCozyRoomStatuses(ids) : { statuses: {} };
    state.setState({ statuses: statuses ?? {} });
  } catch (error) {
    state.setState({ error: reasonOf(error) });
  } finally {
    state.setState({ loadingRoles: false });
  }
}

/** A companion that was deleted elsewhere has no room any more. */
function leaveWhoIsGone({ state, host, account }: Rooms) {
  const { roles, rolesLoaded, selected } = state.getState();
  if (!rolesLoaded || selected === null) return;
  if (roles.some(({ id }) => Number(id) === selected)) return;
  host.release();
  // A failed write is ignored: the old id would be read at the next start and dropped here again.
  keepLastRole(account().userId, null).catch(() => {});
  state.setState({
    selected: null,
    recent: null,
    error: ownText('最近进入的角色已不存在，请重新选择'),
  });
}

/** Into the room of whoever is selected. The returned function calls it off. */
export function enterRoom({ state, host, server }: Rooms, safeArea: SafeArea) {
  const { selected } = state.getState();
  if (selected === null) return;
  const held = host.activate(selected);
  if (held) {
    state.setState({ error: '', launching: false, pageUrl: held.url, ready: held.ready });
    advance(state, held.progress, held.label);
    return;
  }

  // Belongs to this one call. Once it is false, a late answer or error of this launch can't
  // overwrite the state of a newer one.
  let isWanted = true;
  const launch = async () => {
    const answer = await server.requestCozyRoomLaunch(selected);
    if (!isWanted) return;
    const pageUrl = roomAddress(answer, safeArea);
    if (!isAllowedCozyRoomUrl(pageUrl)) throw new Error(t('启动失败：链接非法'));
    advance(state, 18, ownText('正在打开梦屋的门'));
    host.start(selected, pageUrl);
    state.setState({ pageUrl });
  };
  // Written directly, since advance would refuse to go back from, say, 100 to 6.
  state.setState({ ...atTheDoor(), launching: true, ready: false, pageUrl: '', error: '' });
  launch()
    .catch((error) => isWanted && state.setState({ error: reasonOf(error) }))
    .finally(() => isWanted && state.setState({ launching: false }));
  return () => {
    isWanted = false;
  };
}

/** It never goes back; what is being done may change meanwhile. */
function advance(state: Rooms['state'], value: number, label: string) {
  const progress = Math.min(100, Math.max(0, value));
  // An equal value passes, so the label can change at a standstill; after 18, a 12 is dropped
  // together with its label.
  if (progress >= state.getState().progress) state.setState({ progress, label });
}

const LOADS_FOR_MS = 30_000;

/** Nobody waits longer than that for a room. The returned function stops the clock. */
export function limitLoading({ state, host }: Rooms) {
  // The time for the launch request isn't counted: the clock runs only while there is a page that
  // isn't ready.
  const { pageUrl, ready } = state.getState();
  if (!pageUrl || ready) return;
  const timer = setTimeout(() => host.timeout(ownText('梦屋加载超时，请重试')), LOADS_FOR_MS);
  return () => clearTimeout(timer);
}

/**
 * Without the empty pageUrl, viewOf would go on answering 'loading' after an error.
 */
const outside = { pageUrl: '', ready: false };

/** Hears the page for as long as the screen is there. */
export function followHost(rooms: Rooms) {
  const { state, host } = rooms;
  host.setHandlers({
    onClose: () => leaveRoom(rooms),
    onSwitchRole() {
      returnToPicker(rooms);
      loadRoles(rooms); // by now they are doing something else
    },
    onProgress: (progress, label) => advance(state, progress, label),
    onReady() {
      advance(state, 100, ownText('梦屋准备好啦'));
      state.setState({ ready: true });
    },
    onError(error) {
      host.release();
      state.setState({ ...outside, error });
    },
  });
  return () => host.setHandlers({});
}

/**
 * The choice is stored first and selected only afterwards. If storing fails, selected stays as it
 * was and the error is shown.
 */
export async function selectRole({ state, host, account }: Rooms, roleId: number) {
  state.setState({ error: '' });
  host.release();
  try {
    await keepLastRole(account().userId, roleId);
    state.setState({ ...outside, selected: roleId, recent: roleId });
  } catch (error) {
    state.setState({ error: messageOf(error) || ownText('无法记住角色选择') });
  }
}

export function leaveRoom({ host, goBack }: Rooms) {
  // Hidden and not released, so that activate can find the page again on the next visit.
  if (goBack()) host.hide();
}

export function returnToPicker({ state, host }: Rooms) {
  host.release();
  state.setState({ ...outside, selected: null });
}

export const retry = ({ state }: Rooms) =>
  state.setState(({ retries }) => ({ retries: retries + 1, error: '' }));

export type RoomsView = 'picker' | 'loading' | 'failure';

export function viewOf({ settled, selected, launching, pageUrl, error }: RoomsState): RoomsView {
  if (!settled) return 'loading';
  if (selected === null) return 'picker';
  // A page or a running launch outweighs an error, so a failed load of statuses doesn't cover a
  // room being entered. With neither page nor error it is still 'loading', which bridges the
  // moment before enterRoom runs.
  return launching || pageUrl || !error ? 'loading' : 'failure';
}
