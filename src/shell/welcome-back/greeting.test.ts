/*
 * Runs greetAfterAbsence against a fake server, storage and navigation, and compares three things:
 * whether the server was asked, whether the card was opened and which time is stored afterwards.
 * comesBack prepares each return, and the tests vary the absence, the server's answer and what
 * happens while it is awaited.
 */
import { ok, startCore } from '@/core/test-core';

const day = 86_400_000;
const now = 1_800_000_000_000;
const due = { show: true, id: 42, text: '回来啦' };
const LAST_OPEN = 'ZB_WELCOME_BACK_LAST_OPEN_AT';

// The clock stands still at now, so stored times can be compared exactly.
beforeEach(() => jest.useFakeTimers({ now }));
afterEach(() => jest.useRealTimers());

/** Somebody comes back after so many days, to a server that finds this greeting. */
async function comesBack(away: number | string | null, greeting: object = due) {
  // A number counts days back from now; a string is stored as it is, and null stores nothing.
  const last = typeof away === 'number' ? String(now - away * day) : away;
  const core = startCore({
    stored: new Map(last === null ? [] : [[LAST_OPEN, last]]),
    session: { token: 'secret', userId: '10001' },
  });
  // The mocks read this object at each call, so a test can change the route or the session midway.
  const seen = { route: 'Home', running: false, greeted: false };
  core.server.answer = () => ({ body: ok(greeting) });
  jest.doMock('@/core/navigation', () => ({
    currentRoute: () => ({ name: seen.route }),
    currentRootRoute: () => ({ name: 'Main' }),
    navigate: () => {
      seen.greeted = true;
    },
  }));
  jest.doMock('../session-watch', () => ({
    loadEngine: async () => {},
    isInSession: () => seen.running,
  }));
  // Imported only now, because jest.doMock is not hoisted and affects only what is loaded after
  // it.
  const { auth } = await import('@/core/auth');
  auth.setState({ userId: '10001' });
  const { greetAfterAbsence } = await import('./greeting');
  const outcome = () => [core.calls.length > 0, seen.greeted, core.stored.get(LAST_OPEN)];
  return { ...core, seen, last, greetAfterAbsence, outcome };
}

// A time that is no number counts as 0, like a first start. Only the opened card leaves the old
// time in place.
test.each([
  ['the first start', null, due, [false, false, String(now)]],
  ['a time that is none', 'soon', due, [false, false, String(now)]],
  ['six days', 6, due, [false, false, String(now)]],
  ['eight days', 8, due, [true, true, String(now - 8 * day)]],
  ['nothing due', 8, { show: false }, [true, false, String(now)]],
  ['no text', 8, { ...due, text: '' }, [true, false, String(now)]],
])('after %s', async (_, away, greeting, expected) => {
  const { greetAfterAbsence, outcome } = await comesBack(away, greeting);
  await greetAfterAbsence();
  expect(outcome()).toEqual(expected);
});

test.each([
  ['a session has begun', { running: true }],
  ['somebody sits down', { route: 'MakeProgress' }],
])('a greeting that comes when %s waits for another return', async (_, meanwhile) => {
  const { greetAfterAbsence, outcome, server, seen, last } = await comesBack(8);
  // The state changes while the request is under way: the first check for leisure passes, the
  // second fails, and the old time stays.
  server.answer = () => {
    Object.assign(seen, meanwhile);
    return { body: ok(due) };
  };
  await greetAfterAbsence();
  expect(outcome()).toEqual([true, false, last]);
});
