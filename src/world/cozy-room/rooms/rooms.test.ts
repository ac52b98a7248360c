/*
 * Tests the functions of the rooms store without React: a real store and the real storage of the
 * last role, with a host and a server made of mocks. Since no effects run here, each test itself
 * calls enterRoom, followHost and limitLoading in the order the screen's hook would. Results are
 * read from the store, from viewOf and from the calls the mocks received.
 */
import type { AgentRecord } from '@/core/api/companions';
import { setString } from '@/core/storage';
import { cozyRoomLastRoleStorageKey, readLastRole } from '../last-role';
import {
  createRoomsState,
  enterRoom,
  followHost,
  leaveRoom,
  limitLoading,
  loadRoles,
  retry,
  selectRole,
  settleLastRole,
  viewOf,
} from './rooms';

/**
 * Waits one turn of the event loop, by which time the promise chain of a launch with mocked
 * answers has run through. It needs real timers.
 */
const settled = () => new Promise((resolve) => setImmediate(resolve));
const bars = { top: 47, bottom: 34 };
const companion = (id: number) => ({ id, nickname: `Companion ${id}` }) as AgentRecord;

/**
 * Without params the last role has yet to be read; with them, even with a null id, the store is
 * settled at once. By default the host holds no page, so that enterRoom has to ask the server for
 * a launch.
 */
function openRooms(params?: { initialRoleId?: number | null }) {
  const rooms = {
    state: createRoomsState(params),
    account: () => ({ userId: '42' }),
    goBack: jest.fn(() => true),
    host: {
      activate: jest.fn().mockReturnValue(null),
      start: jest.fn(),
      hide: jest.fn(),
      release: jest.fn(),
      timeout: jest.fn(),
      setHandlers: jest.fn(),
    },
    server: {
      soulList: jest.fn(async () => ({
        data: [companion(7), companion(8)],
        pageSize: 2000,
        total: 2,
      })),
      requestCozyRoomLaunch: jest.fn(async () => ({
        h5Url: 'https://velmora.test/room',
        launchCode: 'a b',
      })),
      requestCozyRoomStatuses: jest.fn(async () => ({ statuses: { 7: 'Reading' } })),
    },
  };
  // Reads the state afresh on each call; a snapshot taken here would go stale with the first
  // change.
  const now = rooms.state.getState;
  return { ...rooms, now, view: () => viewOf(now()) };
}

// The storage outlasts a single test, and a role remembered by one would be found by the next.
beforeEach(() => setString(cozyRoomLastRoleStorageKey('42'), null));

test('who is chosen is remembered, and the page gets all it needs in its address', async () => {
  const rooms = openRooms({ initialRoleId: null });
  await loadRoles(rooms);
  expect(rooms.view()).toBe('picker');
  expect(rooms.now().statuses).toEqual({ 7: 'Reading' });

  await selectRole(rooms, 7);
  expect(await readLastRole('42')).toBe(7);
  // On the screen an effect does this as soon as selected changes; here it has to be called by
  // hand.
  enterRoom(rooms, bars);
  expect(rooms.view()).toBe('loading');
  await settled();
  expect(rooms.server.requestCozyRoomLaunch).toHaveBeenCalledTimes(1);
  const [role, url] = rooms.host.start.mock.calls[0]!;
  expect(role).toBe(7);
  // The launch code 'a b' has to arrive escaped as a%20b, and the bars of 47 and 34 as the safe
  // area.
  expect(url).toMatch(
    /^https:\/\/velmora\.test\/room\?code=a%20b&api=[^&]+&from=app&platform=(ios|android)&lang=[\w-]+&safe_top=47&safe_bottom=34$/,
  );
});

test.each([
  ['7', 7],
  ['0', null],
  ['-3', null],
  ['2.5', null],
  ['seven', null],
])('opened without a wish and with %s stored, it goes to %s', async (stored, selected) => {
  await setString(cozyRoomLastRoleStorageKey('42'), stored);
  const rooms = openRooms();
  // Until the stored role has been read, the view is 'loading' and not the picker, even with
  // nobody selected.
  expect(rooms.view()).toBe('loading');
  await settleLastRole(rooms);
  expect(rooms.now().selected).toBe(selected);
});

test('whoever has moved out is forgotten', async () => {
  await setString(cozyRoomLastRoleStorageKey('42'), '5');
  // The server knows only 7 and 8, so 5 counts as gone once the list is there.
  const rooms = openRooms({ initialRoleId: 5 });
  await loadRoles(rooms);
  expect(rooms.view()).toBe('picker');
  expect(rooms.now()).toMatchObject({ recent: null, error: expect.stringMatching(/./) });
  expect(rooms.host.release).toHaveBeenCalled();
  expect(await readLastRole('42')).toBeNull();
});

test('a page that is still held needs no launch', () => {
  const rooms = openRooms({ initialRoleId: 7 });
  rooms.host.activate.mockReturnValue({
    url: 'https://held',
    ready: true,
    progress: 100,
    label: '',
  });
  // Nothing is awaited: with a held page enterRoom fills the store before it returns.
  enterRoom(rooms, bars);
  expect(rooms.server.requestCozyRoomLaunch).not.toHaveBeenCalled();
  expect(rooms.now()).toMatchObject({ pageUrl: 'https://held', ready: true, progress: 100 });
});

test('the answer to an earlier wish comes too late', async () => {
  const rooms = openRooms({ initialRoleId: 7 });
  const callOff = enterRoom(rooms, bars);
  // Called off before the first answer arrives. Both launches are requested, but only the second,
  // with a top of 0, may start the host.
  callOff?.();
  enterRoom(rooms, { ...bars, top: 0 });
  await settled();
  expect(rooms.host.start).toHaveBeenCalledTimes(1);
  expect(rooms.host.start.mock.calls[0]![1]).toContain('safe_top=0');
});

test('a failure can be tried again', async () => {
  const rooms = openRooms({ initialRoleId: 7 });
  // Only the first answer is the plain http address, which is refused; the second try gets the
  // usual https one.
  rooms.server.requestCozyRoomLaunch.mockResolvedValueOnce({
    h5Url: 'http://plain',
    launchCode: '',
  });
  enterRoom(rooms, bars);
  await settled();
  expect(rooms.host.start).not.toHaveBeenCalled();
  expect(rooms.view()).toBe('failure');
  retry(rooms);
  enterRoom(rooms, bars);
  await settled();
  expect(rooms.host.start).toHaveBeenCalledTimes(1);
});

test('nobody waits for ever, and the page can lead out', async () => {
  const rooms = openRooms({ initialRoleId: 7 });
  followHost(rooms);
  enterRoom(rooms, bars);
  await settled();
  // Only now, because settled above waits for a real setImmediate. The clock of limitLoading has
  // to be set after this line to be a fake one.
  jest.useFakeTimers();
  limitLoading(rooms);
  jest.advanceTimersByTime(29_999);
  expect(rooms.host.timeout).not.toHaveBeenCalled();
  jest.advanceTimersByTime(1);
  expect(rooms.host.timeout).toHaveBeenCalledWith(expect.stringMatching(/./));
  jest.useRealTimers();

  // These are the handlers followHost gave to the host; the test calls them in the place of the
  // page.
  const [page] = rooms.host.setHandlers.mock.calls[0]!;
  page.onError('Too long');
  expect(rooms.view()).toBe('failure');
  page.onSwitchRole();
  expect(rooms.view()).toBe('picker');
  // When there is no going back, the page must stay visible; the next call gets the default true
  // again and hides it.
  rooms.goBack.mockReturnValueOnce(false);
  leaveRoom(rooms);
  expect(rooms.host.hide).not.toHaveBeenCalled();
  page.onClose();
  expect(rooms.host.hide).toHaveBeenCalledTimes(1);
  // onSwitchRole began a loadRoles that nobody awaited; this lets it finish within the test.
  await settled();
});
