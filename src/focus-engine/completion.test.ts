/*
 * Checks how a stored report is sent again until the server takes it or will never take it. The
 * table sorts errors into those that end the tries and those that do not; the other tests follow
 * the waits, the expiry and a report replaced while another is being sent.
 */
import AsyncStorage from '@react-native-async-storage/async-storage';
import { ApiError } from '@/core/request';
import {
  isServerLikeApiError,
  retryPendingTaskFinalize,
  schedulePendingTaskFinalizeRetry,
  shouldDropPendingTaskFinalizeOnError,
  storedReport,
  storeReport,
} from './completion';
import { testEngine } from './test-engine';

beforeEach(() => jest.useFakeTimers({ now: Date.parse('2026-03-02T10:00:00Z') }));
afterEach(() => AsyncStorage.clear());
const report = { id: 7, result: 0 as const, lastChat: '0' };

test.each([
  ['an expired token', new ApiError(20002), true],
  ['a task that is gone', new ApiError(404, 'x'), true],
  ['too many calls', new ApiError(429), false],
  ['a server in trouble', new ApiError(503, '已结束'), false],
  ['an ended task by its message', new ApiError(0, '任务已结束'), true],
  ['no network', new TypeError('Network request failed'), false],
])('%s', (_, error, drops) => {
  expect(shouldDropPendingTaskFinalizeOnError(error)).toBe(drops);
});

test('whose trouble it is', () => {
  expect(isServerLikeApiError(new Error('HTTP 502'))).toBe(true);
  expect(isServerLikeApiError(new ApiError(400, 'Wrong'))).toBe(false);
});

test('the waits between the tries grow to twelve seconds', async () => {
  const engine = testEngine();
  const times: number[] = [];
  engine.server.updateTask.mockImplementation(async () => {
    times.push(Date.now());
    throw new TypeError('Network request failed');
  });
  await storeReport(engine, report);
  schedulePendingTaskFinalizeRetry(engine, 1200);
  await jest.advanceTimersByTimeAsync(70_000);
  const waits = times.map((time, index) => time - (times[index - 1] ?? time));
  // The first try comes at 1.2 seconds, the eighth at 61.2. Each failure adds 1800 ms: the second
  // wait is 1800 × 3 = 5400, and the sixth would be 12,600 but is cut to 12,000.
  expect(waits.slice(1, 8)).toEqual([3600, 5400, 7200, 9000, 10_800, 12_000, 12_000]);
});

test('a report waits for whoever signs in again, and gives up after six hours', async () => {
  const engine = testEngine();
  await storeReport(engine, report);
  const account = { token: '', userId: '', encouragementIntervalMinute: null };
  // Without a token nothing is sent and the report stays stored.
  expect(await retryPendingTaskFinalize({ ...engine, account: () => account })).toBe(false);
  jest.setSystemTime(Date.now() + 6 * 60 * 60_000 + 1000);
  expect(await retryPendingTaskFinalize(engine)).toBe(true);
  expect(engine.server.updateTask).not.toHaveBeenCalled();
  expect(await storedReport(engine)).toBeNull();
});

test('a late answer for one report does not lose the next', async () => {
  const engine = testEngine();
  let answer = (_: never) => {};
  engine.server.updateTask.mockReturnValue(new Promise((resolve) => (answer = resolve)));
  await storeReport(engine, report);
  const first = retryPendingTaskFinalize(engine);
  // Lets the first try read report 7 from the storage before report 8 overwrites it.
  await jest.advanceTimersByTimeAsync(10);
  await storeReport(engine, { ...report, id: 8 });
  answer({} as never);
  await first;
  expect((await storedReport(engine))?.payload.id).toBe(8);
});
