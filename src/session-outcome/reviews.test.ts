/*
 * Checks how long a review stays stored on the phone, by steering the answers of a fake server and
 * looking at the calls it received.
 */
import { ok, startCore } from '@/core/test-core';

const review = { id: 7, reviewNote: '下次先关手机', completionQualityScore: 4 as const };
const refusal = (code: number) => ({ body: { code, msg: 'no' } });

/**
 * The core is started before the module is imported, so each test has to get its functions from
 * here.
 */
async function startReviews() {
  const core = startCore({ session: { token: 't', userId: '1' } });
  return { ...core, ...(await import('./reviews')) };
}

test('a note waits for the network, and for the next start of the app', async () => {
  const { server, calls, stored, sendReview, sendUnsentReviews } = await startReviews();
  server.answer = () => new Error('offline');
  await sendReview(review);
  // The same id as before: this one replaces the stored review instead of joining it.
  await sendReview({ ...review, completionQualityScore: 5 });

  // Forgets the two failed tries, so that only later calls are counted.
  calls.length = 0;
  server.answer = () => ({ body: ok({}) });
  const { setSession } = await import('@/core/request');
  setSession({ token: 'x', userId: '2' });
  await sendUnsentReviews();
  expect(calls).toEqual([]); // they are somebody else's
  setSession({ token: 't', userId: '1' });
  await sendUnsentReviews();
  // The second run finds nothing left to send.
  await sendUnsentReviews();
  expect(calls).toMatchObject([{ body: { ...review, completionQualityScore: 5 } }]);
  expect([...stored.values()].join()).not.toContain(review.reviewNote);
});

// The count includes the try made by sendReview itself: 1 means the review was dropped after it, 2
// that it was kept and sent again.
test.each([
  ['a refusal is an answer', refusal(404), 1],
  ['an expired session is none', refusal(20002), 2],
  ['a server that stumbles may stand up again', { status: 500 }, 2],
])('%s', async (_, failure, times) => {
  const { server, calls, sendReview, sendUnsentReviews } = await startReviews();
  server.answer = () => failure;
  await sendReview(review);
  await sendUnsentReviews();
  expect(calls).toHaveLength(times);
});
