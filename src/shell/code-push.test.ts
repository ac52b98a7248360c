/*
 * Runs the retry loop on a fake clock against an update service that fails a set number of times,
 * then compares the stored status and error.
 */
import { startCore } from '@/core/test-core';

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

test.each([
  ['finds its way after three failures', 3, { status: '0', error: undefined }],
  ['gives up after the fourth', 4, { status: '5', error: 'failure 4' }],
])('the search for newer code %s', async (_, failures, expected) => {
  const { stored, updateService } = startCore();
  let tries = 0;
  updateService.checkForUpdate = async () => {
    tries++;
    if (tries <= failures) throw new Error(`failure ${tries}`);
    return null;
  };
  const { syncCodePushWithRetry } = await import('./code-push');

  // Not awaited yet: the loop rests on fake timers that only the lines below move.
  const end = syncCodePushWithRetry();
  // The pauses are 2000, 4000 and 6000 ms, so tries fall at 0, 2000 and 6000, and the fourth at
  // 12,000.
  await jest.advanceTimersByTimeAsync(11_999);
  expect(tries).toBe(3);
  await jest.advanceTimersByTimeAsync(60_000);
  await end;

  expect(tries).toBe(4);
  expect(stored.get('ZB_CODEPUSH_LAST_STATUS')).toBe(expected.status);
  expect(stored.get('ZB_CODEPUSH_LAST_ERROR')).toBe(expected.error);
});
