/*
 * Checks how floors are loaded, merged, filtered and opened, with a room whose server and alert
 * are mocks. Most of the cases are about order: an answer is held back or changed between two
 * calls, and the floors in the store then show which answer was accepted. The counter named asked
 * decides this, as a new request for the first page makes older answers void. The last cases press
 * a door and follow the buttons of the alert to the visitor's own room.
 */
import type { StudyRoomBuilding } from '@/core/api/study-room';
import { changeLanguage } from '@/core/texts';
import {
  chooseFilter,
  isDimmed,
  loadBuilding,
  loadMoreFloors,
  pressDoor,
  refreshBuilding,
} from './building';
import { building, resident, testStudyRoom, vacant } from './testing';

// The alerts are compared as Chinese text, so the language has to be set before any of them is
// made.
beforeAll(() => changeLanguage('zh-CN'));

/** An answer that comes when the test says so. */
function later() {
  let arrive = (_: StudyRoomBuilding) => {};
  const answer = new Promise<StudyRoomBuilding>((resolve) => {
    arrive = resolve;
  });
  // The promise runs its executor at once, so by now arrive is the real resolve and no longer the
  // empty function.
  return { answer, arrive };
}
const floorsOf = ({ state }: ReturnType<typeof testStudyRoom>) =>
  state.getState().building?.floors.map(({ floor }) => floor);
const page2 = building({
  pageIndex: 2,
  hasMore: false,
  floors: [{ floor: 8, rooms: [vacant(801)] }],
});

test('floors come page by page until the ground', async () => {
  const room = testStudyRoom();
  await loadBuilding(room);
  room.server.getStudyRoomFloors.mockResolvedValue(page2);
  // The first call sets loadingMore before it awaits anything, so the second returns without a
  // request. The call after these stops because page 2 said that there are no more.
  await Promise.all([loadMoreFloors(room), loadMoreFloors(room)]);
  await loadMoreFloors(room);
  expect(floorsOf(room)).toEqual([10, 9, 8]);
  expect(room.server.getStudyRoomFloors.mock.calls).toEqual([
    [1, 5, 'all'],
    [2, 5, 'all'],
  ]);
});

test('floors that come after another filter was chosen, or after a refresh, are not mixed in', async () => {
  // Both ways raise the asked counter while page 2 is still on its way.
  for (const turnAway of [
    (room: ReturnType<typeof testStudyRoom>) => chooseFilter(room, 'vacant'),
    refreshBuilding,
  ]) {
    const room = testStudyRoom();
    await loadBuilding(room);
    const { answer, arrive } = later();
    room.server.getStudyRoomFloors.mockReturnValueOnce(answer);
    const more = loadMoreFloors(room);
    await turnAway(room);
    arrive(page2);
    await more;
    // Lets the promise chains that nobody awaits run to their end, here the renewed request for
    // more floors.
    await new Promise(setImmediate);
    expect(floorsOf(room)).toEqual([10, 9]);
    expect(room.state.getState()).toMatchObject({ loading: false, loadingMore: false });
    // loadPages remembers that a further page was under way and asks for it once the first page is
    // there. Floor 8 stays out because it came with the dropped answer.
    expect(room.server.getStudyRoomFloors.mock.lastCall![0]).toBe(2); // asked for again
  }
});

test('no floor is missing when the house becomes lower between two pages', async () => {
  const room = testStudyRoom();
  // The first page tells of 12 floors and the following answers of fewer, which is how
  // loadMoreFloors notices that floors have moved up between pages.
  room.server.getStudyRoomFloors.mockResolvedValueOnce(building({ totalFloors: 12 }));
  await loadBuilding(room);
  room.server.getStudyRoomFloors.mockImplementation(async (page) =>
    page === 1 ? building() : page2,
  );
  await loadMoreFloors(room);
  await new Promise(setImmediate);
  // Page 2 is thrown away on account of the lower total, page 1 is read again, and then page 2 is
  // asked for anew, since loadingMore was still set when the refresh began.
  expect(room.server.getStudyRoomFloors.mock.calls.map(([page]) => page)).toEqual([1, 2, 1, 2]);
  expect(floorsOf(room)).toEqual([10, 9, 8]);
});

test('of two filters chosen in a hurry, the last one is shown', async () => {
  const room = testStudyRoom();
  const slow = later();
  room.server.getStudyRoomFloors.mockReturnValueOnce(slow.answer);
  const first = loadBuilding(room);
  chooseFilter(room, 'occupied');
  await new Promise(setImmediate);
  // The slow answer comes after the one for the new filter. Were it accepted, floor 8 would
  // replace the floors 10 and 9.
  slow.arrive(page2);
  await first;
  expect(floorsOf(room)).toEqual([10, 9]);
});

test('a house that is shown stays when a refresh fails; a page that fails is told and asked for again', async () => {
  const room = testStudyRoom();
  await loadBuilding(room);
  room.server.getStudyRoomFloors.mockRejectedValue(new Error('Network request failed'));
  await refreshBuilding(room);
  expect(room.alert).not.toHaveBeenCalled();
  await loadMoreFloors(room);
  await loadMoreFloors(room);
  // A failed page leaves moreFailed set, but that doesn't stop the next call: two attempts, two
  // alerts.
  expect(room.alert.mock.calls).toEqual(Array(2).fill(['加载更多房间失败', '请检查网络后重试']));
  expect(floorsOf(room)).toEqual([10, 9]);
});

test.each([
  ['all', []],
  ['mine', [101, 103]],
  ['occupied', [103]],
  ['vacant', [101, 102]],
] as const)('under "%s" these doors are dim: %j', (filter, dim) => {
  // Room 102 is the visitor's own. It counts as occupied like any other, so it is dim under
  // "vacant".
  const rooms = [resident(101), resident(102), vacant(103)];
  expect(rooms.filter((room) => isDimmed(room, filter, 102)).map(({ roomNo }) => roomNo)).toEqual(
    dim,
  );
});

test('whoever has a room is led there instead of to a second one', async () => {
  const room = testStudyRoom();
  const mine = resident(902, { isMine: true });
  const floors = [
    { floor: 10, rooms: [vacant(1001)] },
    { floor: 9, rooms: [mine] },
  ];
  room.server.getStudyRoomFloors.mockResolvedValue(building({ myRoomNo: 902, floors }));
  await loadBuilding(room);
  pressDoor(room, vacant(1001));
  expect(room.state.getState().selectedRoom).toBeNull();
  // The third argument of the alert holds the buttons; the second of them leads to the visitor's
  // own room.
  room.alert.mock.calls[0]![2]![1]!.onPress!();
  expect(room.state.getState().selectedRoom).toBe(mine);
  // The argument is the place in the list, not the floor number: floor 9 comes second, so its
  // index is 1.
  expect(room.scrollToFloor).toHaveBeenCalledWith(1);
});

test('a room on a floor that is not loaded is asked for, and shown only whole', async () => {
  const room = testStudyRoom();
  room.server.getStudyRoomFloors.mockResolvedValue(building({ myRoomNo: 101 }));
  await loadBuilding(room);
  const leadsHome = async () => {
    pressDoor(room, vacant(1001));
    room.alert.mock.lastCall![2]![1]!.onPress!();
    await new Promise(setImmediate);
    return room.state.getState().selectedRoom?.roomNo;
  };
  // Without todayMinutes the record fails the check before it reaches the store, so no sheet opens
  // on half a record and the alert is shown instead.
  room.server.getMyStudyRoom.mockResolvedValueOnce({
    room: resident(101, { todayMinutes: undefined }),
  });
  expect(await leadsHome()).toBeUndefined();
  expect(room.alert.mock.lastCall![0]).toBe('挑战数据加载失败');
  room.server.getMyStudyRoom.mockResolvedValueOnce({ room: resident(101) });
  expect(await leadsHome()).toBe(101);
});
