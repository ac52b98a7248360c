/*
 * Checks that focused time is worked out from the start time and survives jumps of the clock. The
 * table tests the bare calculation; the other two tests let the engine's ticker run on fake
 * timers.
 */
import { elapsedSeconds } from './clock';
import { restoreRunningSession } from './restore';
import { testEngine } from './test-engine';

const minute = 60_000;
/**
 * It starts at 0, so `now` in the table is itself the time passed; the plan is 1500 seconds.
 */
const task = { id: 7, startedAt: 0, durationSeconds: 25 * 60 };

test.each([
  ['a count-down runs', 'down', 10 * minute, 600],
  ['a count-down stops at its plan', 'down', 30 * minute, 1500],
  ['a count-up goes on', 'up', 120 * minute, 7200],
  ['a clock set back counts nothing', 'down', -5 * minute, 0],
] as const)('%s', (_, timerMode, now, expected) => {
  expect(elapsedSeconds({ ...task, timerMode }, now)).toBe(expected);
});

test('a page that slept is right at its first tick, and a clock set back takes nothing away', async () => {
  jest.useFakeTimers({ now: 100 * minute });
  const { session } = await testEngine().running();
  jest.setSystemTime(Date.now() + 10 * minute);
  await jest.advanceTimersByTimeAsync(250);
  const { elapsedSeconds: before } = session.getState();
  expect(before).toBeGreaterThanOrEqual(600);

  jest.setSystemTime(Date.now() - 60 * minute);
  await jest.advanceTimersByTimeAsync(10_000);
  // The first tick after the jump only moves the start, which leaves 9 whole seconds of the 10.
  expect(session.getState().elapsedSeconds).toBeGreaterThanOrEqual(before + 9);
});

test('a session from a server whose clock is ahead counts on from nothing', async () => {
  jest.useFakeTimers({ now: 100 * minute });
  const engine = await testEngine().visited();
  const restored = { id: 9, target: 'Read', targetId: null, durationMinutes: 30 };
  const startedAt = Date.now() + 5 * minute;
  await restoreRunningSession(engine, { ...restored, timerMode: 'down', startedAt });
  await jest.advanceTimersByTimeAsync(10_000);
  expect(engine.session.getState().elapsedSeconds).toBeGreaterThanOrEqual(9);
});
