/*
 * Plays visits of the home tab against the fake home: when the day's data is asked for again, and
 * what becomes of a tap on focus while companions are missing. Timing is the point, so the tests
 * set the clock by hand or wait for pending promises to settle.
 */
import { STORAGE_KEYS, setJson } from '@/core/storage';
import { testHome } from './test-home';
import { comeToFront, lookAround, meetUser, startFocus } from './visit';

// Fake timers would also hold back setImmediate, which the other tests wait for.
afterEach(() => jest.useRealTimers());

test('a night on the home tab brings the new day, and an evening asks nobody', async () => {
  jest.useFakeTimers({ now: new Date(2027, 0, 1, 21) });
  const home = testHome();
  meetUser(home);
  const asked = () => home.homeland.refreshHomelandFocusStatus.mock.calls.length;
  expect(asked()).toBe(1);

  jest.setSystemTime(new Date(2027, 0, 1, 23));
  lookAround(home);
  expect(asked()).toBe(1);
  // Two looks on the same date ask once; the first look after midnight finds another date and asks
  // again.
  jest.setSystemTime(new Date(2027, 0, 2, 0));
  lookAround(home);
  expect(asked()).toBe(2);
  expect(home.state.getState().hour).toBe(0);
});

// comeToFront sets starting to false, and that ends the wait without a start.
test.each([
  ['starts with whoever comes', () => {}, 1],
  ['is forgotten on another screen', comeToFront, 0],
])('a tap before the companions are there %s', async (_, meanwhile, starts) => {
  const home = testHome();
  meetUser(home);
  startFocus(home);
  // The second tap finds starting already true and returns, so there is one navigation and not
  // two.
  startFocus(home);
  expect(home.state.getState().starting).toBe(true);
  meanwhile(home);
  await new Promise((resolve) => setImmediate(resolve));
  expect(home.navigate).toHaveBeenCalledTimes(starts);
});

test('a tap after a lost network asks for the companions again, once', async () => {
  await setJson(STORAGE_KEYS.homeCompanions, null); // nobody is remembered yet
  const home = testHome();
  const settled = () => new Promise((resolve) => setImmediate(resolve));
  home.server.soulList.mockRejectedValueOnce(new TypeError('Network request failed'));
  meetUser(home);
  await settled();
  // This failure meets the load that the tap itself sets off, hence two requests and two alerts.
  home.server.soulList.mockRejectedValueOnce(new TypeError('Network request failed'));
  startFocus(home);
  await settled();
  expect(home.server.soulList).toHaveBeenCalledTimes(2);
  expect(home.state.getState().starting).toBe(false);
  expect(home.alert).toHaveBeenCalledTimes(2);

  startFocus(home);
  await settled();
  expect(home.navigate).toHaveBeenCalledTimes(1);
});
