/*
 * Checks when a success leads to an invitation to review and what is recorded once the store page
 * has been asked for. The invitation tests start a fresh core over a map of stored values and feed
 * it numbered successes under a fake clock, so a week passes at once. Starting again with the same
 * map plays a restart or an update of the app. The last test replaces the store and reads the
 * outcome back from the stored analytics queue.
 */
import { startCore } from './test-core';

const DAY = 24 * 3_600_000;
const opened = () => new Map([['ZB_ANALYTICS_FIRST_OPEN_TRACKED', '1']]);

async function startReview(options: Parameters<typeof startCore>[0] = {}) {
  const core = startCore({ stored: opened(), ...options });
  // Has to follow startCore, which resets the modules and sets the mocks that this import picks
  // up.
  const review = await import('./store-review');
  return { ...core, succeeds: review.prepareReviewPromptAfterFocusSuccess };
}

beforeEach(() => jest.useFakeTimers({ now: Date.parse('2026-03-05T10:00:00Z') }));
afterEach(() => jest.useRealTimers());

test('the third success invites, later ones once for each version and never within a week', async () => {
  const { succeeds, stored } = await startReview();
  // Three calls at once with one key twice make two successes, so the next new key is the third.
  expect(await Promise.all([succeeds(1), succeeds(2), succeeds(2)])).toEqual([null, null, null]);
  expect(await succeeds(3)).toEqual({ source: 'milestone', milestone: 3, successCount: 3 });
  expect(await succeeds(4)).toBeNull();
  jest.advanceTimersByTime(8 * DAY);
  expect(await succeeds(5)).toEqual({ source: 'normal', successCount: 5 });
  // The week is over again, but 3.1.0 has had its normal invitation, so the version alone holds
  // back the sixth.
  jest.advanceTimersByTime(8 * DAY);
  expect(await succeeds(6)).toBeNull();

  const updated = await startReview({ stored, version: '3.2.0' });
  expect(await updated.succeeds(7)).toEqual({ source: 'normal', successCount: 7 });
  expect(stored.get('ZB_REVIEW_NORMAL_PROMPTED_VERSIONS')).toBe('["3.2.0","3.1.0"]');
});

test.each([
  ['an app that was never opened before', new Map()],
  ['somebody who has written a review', opened().set('ZB_REVIEW_USER_COMPLETED', '1')],
])('%s is not invited', async (_, stored) => {
  // With two successes counted, the next would reach the milestone; a null can then come only from
  // the condition under test.
  stored.set('ZB_REVIEW_SUCCESS_FOCUS_COUNT', '2');
  const { succeeds } = await startReview({ stored });
  expect(await succeeds(3)).toBeNull();
});

test.each([
  ['opened', async () => true, null],
  ['without a store', async () => false, 'open_failed'],
  ['broken', () => Promise.reject(new Error('no')), 'exception'],
  ['absent', null, 'native_unavailable'],
])('the review page, %s, is recorded', async (_, openStoreReviewPage, failureReason) => {
  const { stored } = startCore({ stored: new Map([['ZB_PRIVACY_POLICY_AGREED', 'true']]) });
  const appReview = { isAvailable: () => openStoreReviewPage !== null, openStoreReviewPage };
  jest.doMock('@/platform/app-review', () => ({ appReview }));
  const review = await import('./store-review');
  expect(await review.openStoreReviewPage('mine')).toBe(!failureReason);
  // The event is not awaited by the function under test, so its pending work gets a turn before
  // the queue is read.
  await jest.advanceTimersByTimeAsync(0);
  const [{ name, properties }] = JSON.parse(stored.get('ZB_ANALYTICS_QUEUE') ?? '[]');
  expect([name, properties.source, properties.failureReason]).toEqual([
    'app_review_open_result',
    'mine',
    failureReason,
  ]);
});
