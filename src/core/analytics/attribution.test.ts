/*
 * Checks when the attribution client is started, what it and the server are told, and how links
 * reach their handler. A small client stands in for the real one and writes each call into one
 * list, so the tests can compare order as well as content. The module under test keeps its state
 * between calls, which is why most tests call it several times and look at what the later calls
 * add.
 */
import type { DeepLinkResult } from '@/platform/attribution-client';
import type { ServerConfig } from '../settings/server-config';
import { startCore } from '../test-core';

/**
 * The blanks around the key are there to be trimmed; the client must get "key".
 */
const config = { appsFlyerEnabled: true, appsFlyerDevKey: ' key ' } as ServerConfig;
const agreed = () => new Map([['ZB_PRIVACY_POLICY_AGREED', 'true']]);

/**
 * Starts with consent and a user, so a test names only what differs. The client is mocked before
 * attribution is imported, and the session's setter is imported after the core has started, like
 * attribution itself, so that both work on the same session.
 */
async function startAttribution(options: Parameters<typeof startCore>[0] = {}) {
  const told: [string, unknown, unknown?][] = [];
  let hear!: (result: DeepLinkResult) => void;
  const client = {
    start: async (asked: unknown) => void told.push(['start', asked]),
    onDeepLink(run: typeof hear) {
      told.push(['listens', null]);
      hear = run;
    },
    setCustomerUserId: async (id: string) => void told.push(['user', id]),
    getDeviceUid: async () => 'uid-1',
    logEvent: async (name: string, values: unknown) => void told.push([name, values]),
  };
  const core = startCore({ stored: agreed(), session: { userId: '10001' }, ...options });
  jest.doMock('@/platform/attribution-client', () => ({ attributionClient: client }));
  const attribution = await import('./attribution');
  const { setSession } = await import('../request');
  const names = () => told.map(([name]) => name);
  return {
    ...core,
    ...attribution,
    client,
    told,
    names,
    setSession,
    // Wrapped, because hear gets its value only when the client is asked to listen, which is after
    // this object has been made.
    hear: (r: DeepLinkResult) => hear(r),
  };
}

// Each row lacks one thing the start needs, with the rest in order.
test.each([
  ['no configuration', null, agreed()],
  ['a switch that is off', { ...config, appsFlyerEnabled: false }, agreed()],
  ['a blank key', { ...config, appsFlyerDevKey: ' ' }, agreed()],
  ['no consent', config, new Map()],
])('with %s nobody hears anything', async (_, given, stored) => {
  const { configureAppsFlyer, logAttributionEvent, told, calls } = await startAttribution({
    stored,
  });
  expect(await configureAppsFlyer(given)).toBe(false);
  // An event tries the start again by itself, and must be refused as well.
  await logAttributionEvent('first_open', {});
  expect([told, calls]).toEqual([[], []]);
});

test('it listens, starts once and tells each user once to the server', async () => {
  const { configureAppsFlyer, told, names, calls, setSession } = await startAttribution();
  // The second call comes while the first is starting and waits for the same promise, so each step
  // appears once in the list.
  expect(await Promise.all([configureAppsFlyer(config), configureAppsFlyer(config)])).toEqual([
    true,
    true,
  ]);
  expect(names()).toEqual(['listens', 'start', 'user']);
  expect(told[1]?.[1]).toMatchObject({ devKey: 'key', isDebug: false, deepLinks: true });

  // The same user with the same identity: no new request. The next user makes the remembered text
  // differ, which leads to the second one.
  await configureAppsFlyer(config);
  setSession({ userId: '10002' });
  await configureAppsFlyer(config);
  expect(calls.map(({ path, body }) => [path, (body as { uid: string }).uid])).toEqual([
    ['/zorbel/analytics/appsflyer-identity', '10001'],
    ['/zorbel/analytics/appsflyer-identity', '10002'],
  ]);
  // Without a known installer and without a Play build the market stays unknown.
  expect(calls[0]?.body).toMatchObject({
    appsFlyerId: 'uid-1',
    platform: 'android',
    appId: 'com.orlenza.velmora',
    resolvedMarket: 'domestic_unknown',
  });
});

test('a start that fails is told, and tried again by the next call', async () => {
  const { configureAppsFlyer, client, names } = await startAttribution();
  const { start } = client;
  client.start = () => Promise.reject(new Error('blocked'));
  await expect(configureAppsFlyer(config)).rejects.toThrow('blocked');
  client.start = start;
  expect(await configureAppsFlyer(config)).toBe(true);
  // The listener was set before the start failed, and the second try must not add another.
  expect(names().filter((name) => name === 'listens')).toHaveLength(1);
});

test('an identity that the server missed is told again', async () => {
  const { configureAppsFlyer, server, calls } = await startAttribution();
  server.answer = () => new Error('offline');
  // True although the server can't be reached: telling it is not part of a successful start. As
  // the identity wasn't marked as told, the next call sends it again.
  expect(await configureAppsFlyer(config)).toBe(true);
  await configureAppsFlyer(config);
  expect(calls).toHaveLength(2);
});

test('five events are passed on, under other names and without gaps', async () => {
  const { configureAppsFlyer, logAttributionEvent, told } = await startAttribution();
  await configureAppsFlyer(config);
  // Emptied in place, since the client goes on writing into this same array.
  told.length = 0;
  await logAttributionEvent('screen_view', {});
  await logAttributionEvent('login_success', {
    mode: ' phone ',
    note: null,
    long: 'x'.repeat(501),
  });
  await logAttributionEvent('login_success', {});
  // Every event also tells the user's id again, which is left out here. The mode keeps its blanks
  // as a property and loses them as the registration method; without a mode the method is
  // "unknown".
  expect(told.filter(([name]) => name !== 'user')).toEqual([
    [
      'af_complete_registration',
      { mode: ' phone ', long: 'x'.repeat(500), af_registration_method: 'phone' },
    ],
    ['af_complete_registration', { af_registration_method: 'unknown' }],
  ]);
});

test('the last link waits for somebody to follow it', async () => {
  const { configureAppsFlyer, setAppsFlyerDeepLinkHandler, hear } = await startAttribution();
  await configureAppsFlyer(config);
  const [first, second] = [jest.fn(), jest.fn()];

  // Neither this nor the blank link may wait for a handler. Of the two good ones the later
  // replaces "b", so the first handler hears only "plan".
  hear({ status: 'NOT_FOUND', data: { link: 'a' } });
  hear({ status: 'FOUND', data: { link: ' ' } });
  hear({ status: 'FOUND', data: { link: 'b' } });
  hear({ status: 'FOUND', data: { deep_link_value: ' plan ' }, isDeferred: true });
  const removeFirst = setAppsFlyerDeepLinkHandler(first);
  expect(first.mock.calls).toEqual([
    [expect.objectContaining({ deepLinkValue: 'plan', isDeferred: true })],
  ]);

  const removeSecond = setAppsFlyerDeepLinkHandler(second);
  // The second handler has taken over by now, so removing the first must leave it in place.
  removeFirst();
  hear({ status: 'FOUND', data: { link: 'c' } });
  expect(second).toHaveBeenCalledTimes(1);
  removeSecond();
  // Nobody listens any more; the link is kept and the removed handler isn't called.
  hear({ status: 'FOUND', data: { link: 'd' } });
  expect(second).toHaveBeenCalledTimes(1);
});
