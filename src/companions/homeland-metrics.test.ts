/*
 * Checks how the public focus minutes become a text, and which text remains when the document
 * gives none. Each start loads the module anew, with a faked fetch and a store that can be handed
 * on.
 */
import { startCore } from '@/core/test-core';

function start(document: unknown, stored = new Map<string, string>()) {
  startCore({ stored });
  const response = { status: 200, body: document };
  global.fetch = jest.fn(async () => ({
    ok: response.status === 200,
    // Read at the time of the call, so a test may still change the response after start.
    json: async () => response.body,
  })) as never;
  return { ...(require('./homeland-metrics') as typeof import('./homeland-metrics')), response };
}

// Without a wish, whole numbers get no decimals and others one. A wish is rounded down and held
// within 0 and 6: 1.7 gives 1, 9 gives 6, -1 gives 0.
test.each([
  [123456, undefined, '123,456'],
  [1234.56, undefined, '1,234.6'],
  [1234.56, 2, '1,234.56'],
  [98, 1.7, '98.0'],
  [5, 9, '5.000000'],
  [42, -1, '42'],
])('%d minutes with %s digits read %s', async (totalFocusMinutes, fractionDigits, text) => {
  const { refreshHomelandMetrics } = start({ totalFocusMinutes, fractionDigits });
  expect(await refreshHomelandMetrics()).toBe(text);
});

test('the last known text outlives the app and a server without one', async () => {
  const stored = new Map<string, string>();
  await start({ totalFocusMinutes: 1000 }, stored).refreshHomelandMetrics();

  // The same map plays the phone's storage after a restart: memory is empty, but '1,000' is still
  // stored.
  const later = start({ totalFocusMinutes: '7' }, stored);
  expect(later.getCachedHomelandMetrics()).toBeNull();
  expect(await later.refreshHomelandMetrics()).toBeNull();
  later.response.status = 404;
  expect(await later.refreshHomelandMetrics()).toBeNull();
  expect(await later.loadCachedHomelandMetrics()).toBe('1,000');
});
