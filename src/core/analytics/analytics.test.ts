/*
 * Checks how events are recorded in a stored queue and sent to the server in batches, together
 * with the search for the store the app came from. Each test starts a core with its own storage,
 * server and platform, and only then imports the code under test, so that it meets these. The
 * results are read from the stored queue and from the calls the server got.
 */
import { type Call, startCore } from '../test-core';
import type { AnalyticsEvent } from '.';

const QUEUE = 'ZB_ANALYTICS_QUEUE';
const agreed = () => new Map([['ZB_PRIVACY_POLICY_AGREED', 'true']]);
const queueIn = (stored: Map<string, string>): AnalyticsEvent[] =>
  JSON.parse(stored.get(QUEUE) ?? '[]');
const namesIn = ({ body }: Call) =>
  (body as { events: AnalyticsEvent[] }).events.map(({ name }) => name);
/**
 * A stored queue of numbered events, e0 being the oldest, so that a test can tell by name which
 * ones were sent or dropped. They carry just an id and a name.
 */
const waiting = (count: number) =>
  JSON.stringify(Array.from({ length: count }, (_, at) => ({ id: `id${at}`, name: `e${at}` })));

// Sending waits on timers, so the tests move the clock themselves.
beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

test('an event tells who, where and when', async () => {
  jest.setSystemTime(new Date('2026-03-05T10:00:00Z'));
  const { stored } = startCore({
    stored: agreed(),
    store: 'play',
    installer: 'com.android.vending',
    session: { token: 'secret', userId: '10001' },
  });
  const { track } = await import('.');

  // One property for each rule: null is kept, undefined is dropped, a text of 501 letters is cut
  // to 500, and an osName from the caller gives way to the real one.
  await track('focus_started', { mode: null, gone: undefined, note: 'x'.repeat(501), osName: '?' });

  const [event] = queueIn(stored);
  expect(event).toMatchObject({
    name: 'focus_started',
    platform: 'android',
    userId: '10001',
    deviceId: stored.get('ZB_CLIENT_DEVICE_ID'),
    apiEnv: 'prod',
    occurredAt: '2026-03-05T10:00:00.000Z',
    properties: {
      appStore: 'google_play',
      installerPackage: 'com.android.vending',
      resolvedMarket: 'google_play',
      marketConfidence: 'high',
      appVersion: '3.1.0',
      mode: null,
      note: 'x'.repeat(500),
      osName: 'Android',
    },
  });
  expect(event?.properties).not.toHaveProperty('gone');
  // The name, then two parts of small letters and digits, the last of them eight long.
  expect(event?.id).toMatch(/^focus_started_[a-z\d]+_[a-z\d]{8}$/);
});

test('before somebody agrees, only the way to the consent is recorded and sent', async () => {
  const { stored, calls } = startCore();
  const { track, flushAnalytics } = await import('.');

  await track('screen_view');
  await track('first_open', { source: 'boot' });
  // screen_view left no trace, and first_open was recorded without the store, which is not told
  // before consent.
  expect(queueIn(stored).map(({ name, properties }) => [name, properties.appStore])).toEqual([
    ['first_open', undefined],
  ]);
  await flushAnalytics();
  expect(calls.map(namesIn)).toEqual([['first_open']]);

  // Consent taken back: what was recorded under it stays here.
  stored.set('ZB_PRIVACY_POLICY_AGREED', 'true');
  await track('screen_view');
  stored.delete('ZB_PRIVACY_POLICY_AGREED');
  await flushAnalytics();
  expect(calls).toHaveLength(1);
  expect(queueIn(stored)).toHaveLength(1);
});

test('many events in a moment are all kept and sent by one call', async () => {
  const { stored, calls } = startCore({ stored: agreed() });
  const { track } = await import('.');
  // All ten start before any has finished. If each read the queue and wrote it back on its own,
  // they would overwrite one another and fewer than ten would remain.
  await Promise.all(Array.from({ length: 10 }, (_, at) => track(`e${at}`)));
  expect(queueIn(stored)).toHaveLength(10);
  await jest.advanceTimersByTimeAsync(2000);
  // One call that carries all ten, not ten calls.
  expect(calls.map((call) => namesIn(call).length)).toEqual([10]);
  expect(calls[0]).toMatchObject({
    method: 'POST',
    path: '/zorbel/analytics/events',
    headers: { Accept: 'application/json', 'Content-Type': 'application/json' },
  });
  expect(queueIn(stored)).toEqual([]);
});

test('a queue drains by batches, and a batch that fails comes again', async () => {
  const { server, calls } = startCore({ stored: agreed().set(QUEUE, waiting(45)) });
  const { flushAnalytics } = await import('.');

  server.answer = () => ({ status: 500 });
  await flushAnalytics();
  // The server doesn't answer at all; the flush has to give up by itself within the 2500 ms that
  // pass below.
  server.answer = () => 'silence';
  const hanging = flushAnalytics();
  await jest.advanceTimersByTimeAsync(2500);
  await hanging;
  server.answer = () => ({ body: '' });
  // Two flushes at the same time share one call; otherwise the batch from e0 would be sent once
  // more.
  await Promise.all([flushAnalytics(), flushAnalytics()]);
  await flushAnalytics();
  await flushAnalytics();
  await flushAnalytics();

  // The batch from e0 goes out three times: after the 500, after the silence and when it succeeds.
  // Then 20 from e20 and the last 5 from e40 follow, and the final flush finds nothing to send.
  expect(calls.map((call) => [namesIn(call)[0], namesIn(call).length])).toEqual([
    ['e0', 20],
    ['e0', 20],
    ['e0', 20],
    ['e20', 20],
    ['e40', 5],
  ]);
});

test('events that push the oldest out of a full queue while a batch is sent are not lost', async () => {
  const { server, calls, stored } = startCore({ stored: agreed().set(QUEUE, waiting(250)) });
  const { flushAnalytics, track } = await import('.');
  // The new events are tracked while the call is under way, so the queue changes between the
  // reading of the batch and its removal.
  server.answer = async () => {
    for (let at = 0; at < 10; at++) await track('new');
    return { body: '' };
  };

  await flushAnalytics();

  // Of 250 waiting events the newest 200 count, so the first batch is e50 to e69.
  expect(namesIn(calls[0]!)[0]).toBe('e50');
  const left = queueIn(stored).map(({ name }) => name);
  // Ten new events push out e50 to e59, which are part of the batch. Taking away what was sent
  // leaves e70 to e249, which is 180, and the 10 new ones. Removing the first 20 by position would
  // also have lost e70 to e79, unsent.
  expect([left[0], left.length]).toEqual(['e70', 190]);
});

test('a storage that fails costs at most the event, never an error', async () => {
  const { storage, stored } = startCore({ stored: agreed() });
  const { track, flushAnalytics } = await import('.');
  // Neither call below may reject, and the next event must be recorded as usual once the storage
  // works again.
  storage.fails = true;
  await track('lost');
  await flushAnalytics();
  storage.fails = false;
  await track('kept');
  expect(queueIn(stored).map(({ name }) => name)).toEqual(['kept']);
});

// The rows show a Play build without an installer, a known installer in capitals, an unknown
// installer, and iOS, where neither store nor installer matters.
test.each([
  ['android', 'play', '', 'google_play', 'medium'],
  ['android', 'domestic', 'COM.Huawei.AppMarket', 'huawei', 'high'],
  ['android', 'domestic', 'com.file.manager', 'domestic_unknown', 'low'],
  ['ios', 'play', 'com.android.vending', 'app_store', 'high'],
] as const)(
  '%s, %s, installed by "%s" comes from %s',
  async (platform, store, installer, ...market) => {
    startCore({ platform, store, installer });
    // The module keeps its first answer, so each row needs a fresh one, loaded after its platform
    // is set.
    const { getAcquisitionProperties } = await import('./acquisition');
    const { resolvedMarket, marketConfidence } = await getAcquisitionProperties();
    expect([resolvedMarket, marketConfidence]).toEqual(market);
  },
);

test('coming and going are recorded', async () => {
  const { stored, server } = startCore({ stored: agreed() });
  // Refused events stay in the queue, where they can be read at the end.
  server.answer = () => ({ status: 500 });
  const listeners: ((state: string) => void)[] = [];
  // doMock isn't lifted to the top of the file, so it has to come before the import below.
  jest.doMock('@/platform/app-state', () => ({
    appState: { current: () => 'active', onChange: (run: () => void) => listeners.push(run) },
  }));
  const { bindAnalyticsAppState } = await import('.');
  bindAnalyticsAppState();
  for (const state of ['inactive', 'background', 'active']) {
    listeners[0]?.(state);
    // Lets the pending promises run without moving the clock, so one change is recorded before the
    // next arrives.
    await jest.advanceTimersByTimeAsync(0);
  }
  // Inactive and background both count as going, so leaving the app by way of inactive gives two
  // events. Each tells the state before it.
  expect(queueIn(stored).map(({ name, properties }) => [name, properties.previousState])).toEqual([
    ['app_background', 'active'],
    ['app_background', 'inactive'],
    ['app_foreground', 'background'],
  ]);
});
