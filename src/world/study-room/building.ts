import type { StoreApi } from 'zustand/vanilla';
import { createStore } from 'zustand/vanilla';
import type * as api from '@/core/api';
import type { StudyRoomBuilding, StudyRoomFilter, StudyRoomRecord } from '@/core/api/study-room';
import { t } from '@/core/texts';
import type { showAlert } from '@/ui';
import {
  assertValidStudyRoomBuilding,
  assertValidStudyRoomResident,
  floorOf,
  mergeStudyRoomFloors,
} from './records';

export interface StudyRoomState {
  /** The first page, with those that came since. */
  building: StudyRoomBuilding | null;
  filter: StudyRoomFilter;
  loading: boolean;
  refreshing: boolean;
  loadingMore: boolean;
  /** The page after those that are held didn't come. */
  moreFailed: boolean;
  /** The first page asked for last didn't come. */
  failed: boolean;
  /** How often the first page was asked for; answers to an older question are dropped. */
  asked: number;
  /** As it was when its door was tapped. */
  selectedRoom: StudyRoomRecord | null;
  /** Somebody is moving in or out. */
  busy: boolean;
  /** Just taken: first its sign waits for the house, then its plaque is hung up. */
  newRoomNo: number | null;
}

/** All that the house touches; a test hands in small functions of its own. */
export interface StudyRoom {
  state: StoreApi<StudyRoomState>;
  server: Pick<
    typeof api,
    'getStudyRoomFloors' | 'getMyStudyRoom' | 'joinStudyRoom' | 'leaveStudyRoom'
  >;
  alert: typeof showAlert;
  pause: (ms: number) => Promise<void>;
  /** By its place in the list. */
  scrollToFloor: (index: number) => void;
}

export const createStudyRoomState = () =>
  createStore<StudyRoomState>(() => ({
    building: null,
    filter: 'all',
    loading: true,
    refreshing: false,
    loadingMore: false,
    moreFailed: false,
    failed: false,
    asked: 0,
    selectedRoom: null,
    busy: false,
    newRoomNo: null,
  }));

const PAGE_SIZE = 5;

async function pageOf({ state, server }: StudyRoom, pageIndex: number) {
  const { filter } = state.getState();
  return assertValidStudyRoomBuilding(
    await server.getStudyRoomFloors(pageIndex, PAGE_SIZE, filter),
  );
}

/** The house from its top, in the place of all that is held. */
export const loadBuilding = (room: StudyRoom) => loadPages(room, 'loading', 1);

export const refreshBuilding = (room: StudyRoom) => loadPages(room, 'refreshing', 1);

/** As many pages as are held: whoever moved in far below still stands before that door. */
export const refreshHeldFloors = (room: StudyRoom) =>
  loadPages(room, 'refreshing', room.state.getState().building?.pageIndex ?? 1);

async function loadPages(room: StudyRoom, mode: 'loading' | 'refreshing', count: number) {
  const { state } = room;
  const { loadingMore } = state.getState();
  const asked = state.getState().asked + 1;
  const isCurrent = () => state.getState().asked === asked;
  state.setState({ asked, [mode]: true, loadingMore: false, moreFailed: false, failed: false });
  try {
    const pages = await Promise.all(Array.from({ length: count }, (_, i) => pageOf(room, i + 1)));
    if (isCurrent()) state.setState({ building: pages.reduce(withNextPage) });
  } catch {
    if (isCurrent()) state.setState({ failed: true });
  } finally {
    if (isCurrent()) state.setState({ loading: false, refreshing: false });
  }
  // The list asks once for each end that it reaches, and what it had asked for was dropped.
  if (loadingMore && isCurrent()) void loadMoreFloors(room);
}

const withNextPage = (held: StudyRoomBuilding, page: StudyRoomBuilding): StudyRoomBuilding => ({
  ...page,
  floors: mergeStudyRoomFloors(held.floors, page.floors),
});

export async function loadMoreFloors(room: StudyRoom) {
  const { state, alert } = room;
  const { building, loading, refreshing, loadingMore, asked } = state.getState();
  if (!building?.hasMore || loading || refreshing || loadingMore) return;

  /** Otherwise it belongs to a house that is no longer shown. */
  const isCurrent = () => state.getState().asked === asked;
  state.setState({ loadingMore: true, moreFailed: false });
  try {
    const page = await pageOf(room, building.pageIndex + 1);
    if (!isCurrent()) return;
    // The house has become lower: some floors slipped into pages that had come before.
    if (page.totalFloors < building.totalFloors) return void refreshHeldFloors(room);
    state.setState(({ building: held }) => ({ building: held && withNextPage(held, page) }));
  } catch {
    if (!isCurrent()) return;
    state.setState({ moreFailed: true });
    alert(t('加载更多房间失败'), t('请检查网络后重试'));
  } finally {
    if (isCurrent()) state.setState({ loadingMore: false });
  }
}

export function chooseFilter(room: StudyRoom, filter: StudyRoomFilter) {
  const { state } = room;
  if (filter === state.getState().filter) return;
  state.setState({ filter, building: null, selectedRoom: null });
  void loadBuilding(room);
}

/** The server chooses the floors; of their doors, these don't fit. */
export function isDimmed(room: StudyRoomRecord, filter: StudyRoomFilter, myRoomNo: unknown) {
  if (filter === 'mine') return room.roomNo !== myRoomNo;
  if (filter === 'all') return false;
  return room.occupied !== (filter === 'occupied');
}

export function pressDoor(room: StudyRoom, pressed: StudyRoomRecord) {
  const { state, alert } = room;
  if (pressed.occupied || !state.getState().building?.myRoomNo) {
    state.setState({ selectedRoom: pressed });
    return;
  }
  alert(t('你已经有房间了'), t('每位用户只能入住一个房间，可以先查看或退出当前房间。'), [
    { text: t('取消'), style: 'cancel' },
    { text: t('查看我的房间'), onPress: () => void showMyRoom(room) },
  ]);
}

async function showMyRoom(room: StudyRoom) {
  const { state, server, alert } = room;
  const { building } = state.getState();
  const mine = roomIn(building, building?.myRoomNo);
  if (mine?.occupied) {
    state.setState({ selectedRoom: mine });
    scrollToRoom(room, mine.roomNo);
    return;
  }
  // Its floor has not been loaded yet, or the filter left it out.
  try {
    const { room: found } = await server.getMyStudyRoom();
    if (found) state.setState({ selectedRoom: assertValidStudyRoomResident(found) });
  } catch {
    alert(t('挑战数据加载失败'), t('服务返回的挑战数据不完整，请刷新后重试。'));
  }
}

const roomIn = (building: StudyRoomBuilding | null, roomNo: unknown) =>
  building?.floors.flatMap(({ rooms }) => rooms).find((room) => room.roomNo === roomNo);

export function scrollToRoom({ state, scrollToFloor }: StudyRoom, roomNo: number) {
  const floors = state.getState().building?.floors ?? [];
  const index = floors.findIndex(({ floor }) => floor === floorOf(roomNo));
  if (index >= 0) scrollToFloor(index);
}
