/*
 * Checks moving in, moving out and the change of a picture against mocked server calls. Moving in
 * or out goes through a request, a local change of the store and a renewed reading of the floors,
 * and the cases let one of these fail, hang or lose its answer. The visitor's room number in the
 * newly read building then decides whether the move took place. Alerts are compared because they
 * are what the visitor gets to know of it.
 */
import { ApiError } from '@/core/request';
import { changeLanguage } from '@/core/texts';
import { loadBuilding, loadMoreFloors, pressDoor } from './building';
import { askToLeave, join, showOwnAvatar } from './challenge';
import { building, resident, testStudyRoom, vacant } from './testing';

beforeAll(() => changeLanguage('zh-CN'));

const companion = { id: 10001, nickname: 'Nook' };
/**
 * The house as the server tells it once the visitor lives in 902. Answering with it after a failed
 * request stands for a move that worked although its answer was lost.
 */
const home = building({
  myRoomNo: 902,
  floors: [{ floor: 9, rooms: [resident(902, { isMine: true, challengeStatus: 'upcoming' })] }],
});

/**
 * Loads the house and selects the vacant room 902, without which join returns at once.
 */
async function beforeTheDoor() {
  const room = testStudyRoom();
  await loadBuilding(room);
  pressDoor(room, vacant(902));
  return room;
}

test('two taps take one deposit; the answer comes once the door is one’s own', async () => {
  const room = await beforeTheDoor();
  room.server.getStudyRoomFloors.mockResolvedValue(home);
  // The first join sets busy before its request goes out, so the second gets nothing back from
  // whileBusy and neither asks the server nor welcomes anybody.
  await Promise.all([join(room, companion), join(room, companion)]);
  expect(room.server.joinStudyRoom.mock.calls).toEqual([
    [{ roomNo: 902, soulId: 10001, lastStay: 6 }],
  ]);
  expect(room.state.getState()).toMatchObject({ building: home, selectedRoom: null, busy: false });
  expect(room.alert.mock.calls).toEqual([
    ['挑战已接受', '20 内啡肽已暂扣作为担保，挑战成功后将全额退回。\n挑战时间：3月9日—3月15日'],
  ]);
});

test.each([
  [402, '内啡肽不足', '报名需要 20 内啡肽作为挑战担保。'],
  [409, '入住失败', '该房间已被选择，或你已经加入其他房间，请刷新后重试。'],
  [500, '入住失败', '服务暂时异常，请稍后重试。'],
])('a refusal with %i is explained, and the form stays', async (code, ...told) => {
  const room = await beforeTheDoor();
  room.server.joinStudyRoom.mockRejectedValue(new ApiError(code));
  await join(room, companion);
  expect(room.alert.mock.calls).toEqual([told]);
  // Once for loading and once after the refusal. The floors are read again whatever the code; with
  // 500 this comes before the alert, because the new floors might show that the room was taken
  // after all.
  expect(room.server.getStudyRoomFloors).toHaveBeenCalledTimes(2);
  expect(room.state.getState()).toMatchObject({ selectedRoom: vacant(902), busy: false });
});

test('whoever moved in while the answer got lost is not told of a failure', async () => {
  const room = await beforeTheDoor();
  room.server.joinStudyRoom.mockRejectedValue(new Error('Network request failed'));
  room.server.getStudyRoomFloors.mockResolvedValue(home);
  await join(room, companion);
  // This error carries no code, so explain looks at the newly read house, finds 902 as the
  // visitor's room and builds the missing result from the deposit and dates it held before.
  expect(room.alert.mock.calls.map(([title]) => title)).toEqual(['挑战已接受']);
  expect(room.state.getState().selectedRoom).toBeNull();
});

test('nobody moves in alone', async () => {
  const room = await beforeTheDoor();
  await join(room, undefined);
  expect(room.alert.mock.lastCall![0]).toBe('需要一个角色');
  expect(room.server.joinStudyRoom).not.toHaveBeenCalled();
});

test('whoever leaves is told the price first, and keeps the floors in sight', async () => {
  const room = testStudyRoom();
  room.server.getStudyRoomFloors.mockResolvedValue(home);
  await loadBuilding(room);
  // The merged building takes over pageIndex 2 from this answer, and that number tells a later
  // refresh how many pages to read.
  room.server.getStudyRoomFloors.mockResolvedValue({ ...home, pageIndex: 2 });
  await loadMoreFloors(room);
  pressDoor(room, home.floors[0]!.rooms[0]!);

  const leaves = async () => {
    // Asked anew on every attempt, since after a failure the last alert is the message about it,
    // which has no buttons.
    askToLeave(room);
    const [, message, buttons] = room.alert.mock.lastCall!;
    expect(message).toContain('20 内啡肽担保不会退回');
    buttons![1]!.onPress!();
    await new Promise(setImmediate);
  };
  room.server.leaveStudyRoom.mockRejectedValueOnce(new Error('Network request failed'));
  await leaves();
  expect(room.alert.mock.lastCall).toEqual(['退出失败', '请稍后重试']);
  // The floors read after the failure still name 902 as the visitor's, so the sheet stays open for
  // another try.
  expect(room.state.getState()).toMatchObject({ selectedRoom: { roomNo: 902 }, busy: false });

  // Forgets the calls so far but keeps the answers, so that the pages counted below belong to the
  // second attempt alone.
  room.server.getStudyRoomFloors.mockClear();
  await leaves();
  expect(room.state.getState().selectedRoom).toBeNull();
  expect(room.server.getStudyRoomFloors.mock.calls.map(([page]) => page)).toEqual([1, 2]);
});

test('whoever moved out is gone at once, though the house doesn’t answer, or only the answer got lost', async () => {
  // On the first day the departure works but the floors can't be read again; on the second the
  // request fails, yet the floors no longer name a room of the visitor's.
  for (const badDay of [
    (room: ReturnType<typeof testStudyRoom>) =>
      room.server.getStudyRoomFloors.mockRejectedValue(new Error('Network request failed')),
    (room: ReturnType<typeof testStudyRoom>) => {
      room.server.getStudyRoomFloors.mockResolvedValue(building());
      room.server.leaveStudyRoom.mockRejectedValue(new Error('Network request failed'));
    },
  ]) {
    const room = testStudyRoom();
    room.server.getStudyRoomFloors.mockResolvedValue(home);
    await loadBuilding(room);
    pressDoor(room, home.floors[0]!.rooms[0]!);
    badDay(room);
    askToLeave(room);
    room.alert.mock.lastCall![2]![1]!.onPress!();
    await new Promise(setImmediate);
    // The one alert is the question itself; no failure is told on either day.
    expect(room.alert).toHaveBeenCalledTimes(1);
    // The request carries the stay from the selected record, not the room number.
    expect(room.server.leaveStudyRoom.mock.calls).toEqual([[7]]);
    pressDoor(room, vacant(903));
    expect(room.state.getState()).toMatchObject({
      selectedRoom: vacant(903),
      building: { myRoomNo: null },
    });
  }
});

test('while the house is slow, whoever just moved in is offered no second room', async () => {
  const room = await beforeTheDoor();
  // A promise that never settles: welcome stays at its refresh, so join can't be awaited here.
  // What is checked below was set before that refresh.
  room.server.getStudyRoomFloors.mockReturnValue(new Promise(() => {}));
  void join(room, companion);
  await new Promise(setImmediate);
  // busy covers the request for the room and not the reading of the floors, so it is already
  // false. newRoomNo would be cleared after the refresh and is therefore still 902.
  expect(room.state.getState()).toMatchObject({ selectedRoom: null, busy: false, newRoomNo: 902 });
  pressDoor(room, vacant(903));
  expect(room.alert.mock.lastCall![0]).toBe('你已经有房间了');
  // The floors at hand don't show 902 as occupied yet, so the visitor's room has to come from the
  // server.
  room.server.getMyStudyRoom.mockResolvedValue({ room: home.floors[0]!.rooms[0]! });
  room.alert.mock.lastCall![2]![1]!.onPress!();
  await new Promise(setImmediate);
  expect(room.state.getState().selectedRoom).toMatchObject({ roomNo: 902, isMine: true });
});

test('a new picture hangs on plaque and sheet at once', async () => {
  const room = testStudyRoom();
  room.server.getStudyRoomFloors.mockResolvedValue(home);
  await loadBuilding(room);
  pressDoor(room, home.floors[0]!.rooms[0]!);
  showOwnAvatar(room, '/files/new.png');
  const { building: shown, selectedRoom } = room.state.getState();
  // The selected room is kept beside the floors, so both have to be changed; a change to the
  // floors alone would leave the old picture on the open sheet.
  expect([shown!.floors[0]!.rooms[0]!.userAvatar, selectedRoom!.userAvatar]).toEqual([
    '/files/new.png',
    '/files/new.png',
  ]);
});
