/*
 * Checks how the cozy room is opened from home and where its little house may rest. The openings
 * run against the fake home and the stored last role; the placing is plain arithmetic on one
 * window size.
 */
import { getString, setString } from '@/core/storage';
import { cozyRoomLastRoleStorageKey } from '@/world';
import { agent, testHome } from '../test-home';
import { openCozyRoomFromHome } from './open-room';
import { keepInSight, restAt, startOffset } from './place';

// The phone's web view needs a phone.
jest.mock('@/platform/PageView', () => ({ PageView: () => null }));

const key = cozyRoomLastRoleStorageKey('10001');

// Home knows companions 1 and 2. A stored 9 is dropped from storage when that list is complete,
// but kept and passed on when hasMore says the list goes on.
test.each([
  ['1', false, 1, '1'],
  ['9', false, null, null],
  ['9', true, 9, '9'], // there are more companions than home has seen
  [null, false, null, null],
])('with %s visited last the room opens for %s', async (stored, hasMore, role, kept) => {
  await setString(key, stored);
  const home = testHome();
  home.state.setState({ companions: [agent(1), agent(2)], hasMore });
  await openCozyRoomFromHome(home, jest.fn());
  expect(home.navigate).toHaveBeenCalledWith('CozyRoom', { initialRoleId: role });
  expect(await getString(key)).toBe(kept);
});

test('who is signed out signs in first; who has no network hears of it', async () => {
  const home = testHome();
  const alert = jest.fn();
  home.homeland.refreshHomelandAction.mockRejectedValueOnce(new Error('No network'));
  await openCozyRoomFromHome(home, alert);
  expect(alert).toHaveBeenCalledWith(expect.any(String), 'No network');
  home.signIn(null);
  // Emptied so that the last check speaks only of the signed-out try.
  home.track.mockClear();
  await openCozyRoomFromHome(home, alert);
  // The whole list of calls is compared, so this also shows that the failed opening went nowhere.
  expect(home.navigate.mock.calls).toEqual([['Auth']]);
  expect(home.track).not.toHaveBeenCalled();
});

test('the little house stays where a finger reaches it', () => {
  const window = { width: 390, height: 844 };
  // Offsets count from the resting place, so both are added to get a point in the window.
  const at = (offset: { x: number; y: number }) => {
    const { x, y } = keepInSight(window, offset);
    return [restAt(window).x + x, restAt(window).y + y];
  };
  expect(at(startOffset(window))).toEqual([282, 372]);
  // Offsets far outside end at the limits: x stays within 8 and 282, y within 96 and 648.
  expect(at({ x: -999, y: -999 })).toEqual([8, 96]);
  expect(at({ x: 999, y: 999 })).toEqual([282, 648]);
});
