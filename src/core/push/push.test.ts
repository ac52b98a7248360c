/*
 * Runs the push code against a fake phone and a fake server, and checks which calls go out and
 * what the callers are told. Each test begins with `startPush`, which puts the platform mocks in
 * place before it imports the code, and then changes the phone, the session or the server's
 * answers as it goes. The clock is faked too, so retries and gaps pass only when a test moves it
 * on.
 */
import { type Call, startCore } from '../test-core';

const BINDS = 'ZB_PUSH_BIND_TOKEN_MAP';
const agreed = () => new Map([['ZB_PRIVACY_POLICY_AGREED', 'true']]);
const ada = { token: 'secret', userId: '10001' };
const bob = { token: 'other', userId: '10002' };

async function startPush(options: Parameters<typeof startCore>[0] = {}) {
  // The mocks read this object at each call, so a test can change the phone in the middle of a
  // run.
  const phone = {
    token: 'push-1',
    allowed: false,
    permissionNeeded: true,
    asked: 0,
    module: {} as object | null,
  };
  // The options come last, so a test can replace the stored values or the session.
  const core = startCore({ stored: agreed(), session: ada, ...options });
  jest.doMock('@/platform/push-module', () => ({
    pushModule: {
      parts: () => phone.module,
      getDeviceToken: async () => phone.token,
      requestAuthorization: async () => true,
      setPushEnabled: async () => true,
    },
  }));
  jest.doMock('@/platform/notification-permission', () => ({
    notificationPermission: {
      isNeeded: () => phone.permissionNeeded,
      isHeld: async () => phone.allowed,
      async request() {
        phone.asked++;
        return phone.allowed;
      },
    },
  }));
  // `doMock` is not hoisted and works only on later imports, so the code under test must be
  // imported here and not at the top.
  const push = await import('.');
  const { setSession, clearSession } = await import('../request');
  // Bind calls carry no `state` and show up with undefined.
  const sent = () => core.calls.map(({ path, body }) => [path, (body as { state?: string }).state]);
  return { ...core, phone, push, setSession, clearSession, sent };
}

// `Date` is faked along with the timers, so the gaps measured by `Date.now()` follow the advanced
// clock.
beforeEach(() => jest.useFakeTimers({ now: Date.parse('2026-03-05T10:00:00Z') }));
afterEach(() => jest.useRealTimers());

test('a token is bound once for each user, and again after a change of user', async () => {
  const { push, calls, setSession, stored } = await startPush();
  const bindAs = async (who: typeof ada) => {
    setSession(who);
    // Two calls at once for the same user and token share one running bind, so the server hears of
    // it once.
    return Promise.all([push.bindPushTokenIfNeeded(), push.bindPushTokenIfNeeded()]);
  };

  expect(await bindAs(ada)).toEqual([true, true]);
  await bindAs(ada);
  await bindAs(bob);
  // The server sends to Bob now, so Ada's old entry must not pass for a binding.
  await bindAs(ada);

  // Four rounds make three binds: the second round finds Ada's token in the stored map.
  expect(calls.map(({ path, body }) => [path, (body as { userId: string }).userId])).toEqual([
    ['/jpush/bind_umeng', '10001'],
    ['/jpush/bind_umeng', '10002'],
    ['/jpush/bind_umeng', '10001'],
  ]);
  expect(calls[0]?.body).toMatchObject({
    deviceToken: 'push-1',
    deviceType: 1,
    platform: 'android',
    locale: 'en-US',
    country: 'US',
    pushEnabled: true,
  });
  // Binding a token drops the entries of other users of this server with the same token, so a
  // single one is left.
  expect(Object.values(JSON.parse(stored.get(BINDS)!))).toEqual(['push-1']);
});

test('binding waits for a token and a server that takes it', async () => {
  const { push, phone, server, calls } = await startPush();
  phone.token = '';
  server.answer = () => new Error('offline');
  // The tries at 0 and 1000 ms find no token, the one at 2000 ms meets the offline server, and the
  // one at 3000 ms succeeds. That makes two calls.
  const bound = push.bindPushTokenWithRetry({ timeoutMs: 5000, intervalMs: 1000 });
  await jest.advanceTimersByTimeAsync(1500);
  phone.token = 'push-1';
  await jest.advanceTimersByTimeAsync(1000);
  server.answer = () => ({});
  await jest.advanceTimersByTimeAsync(1000);
  expect(await bound).toBe(true);
  expect(calls).toHaveLength(2);

  phone.token = '';
  const never = push.bindPushTokenWithRetry({ timeoutMs: 5000, intervalMs: 1000 });
  // After five tries, at 0 to 4000 ms, the clock stands exactly at the deadline and the loop ends.
  await jest.advanceTimersByTimeAsync(5000);
  expect(await never).toBe(false);
});

test('the same presence is told again only after ten seconds', async () => {
  const { push, sent } = await startPush();
  const inactive = () => push.reportPushPresenceState('inactive');
  expect(await inactive()).toBe(true);
  jest.advanceTimersByTime(4000);
  expect(await inactive()).toBe(true);
  expect(sent()).toEqual([['/jpush/presence', 'inactive']]);
  // Now 11 seconds have passed since the report that was sent. The skipped one at 4 seconds did
  // not start the gap anew.
  jest.advanceTimersByTime(7000);
  await inactive();
  expect(sent()).toHaveLength(2);
});

test('who is back before their leaving was answered counts as present', async () => {
  const { push, sent } = await startPush();
  await push.reportPushPresenceState('active');
  // The leaving is counted before the return notes the count, so the return isn't given up, and
  // the queue of reports keeps them in order.
  await Promise.all([
    push.reportPushPresenceState('inactive'),
    push.reportPushPresenceState('active'),
  ]);
  // Reporting active also binds the token, and that call is left out here.
  const states = sent().filter(([path]) => path === '/jpush/presence');
  expect(states.map(([, state]) => state)).toEqual(['active', 'inactive', 'active']);
});

test('a presence that the server refused is told again at once', async () => {
  const { push, server, calls } = await startPush();
  server.answer = () => new Error('offline');
  expect(await push.reportPushPresenceState('inactive')).toBe(false);
  server.answer = () => ({});
  // A failed report clears the remembered one, so the ten-second gap doesn't hold this back.
  expect(await push.reportPushPresenceState('inactive')).toBe(true);
  expect(calls).toHaveLength(2);
});

test('who puts the phone aside for a session is not away', async () => {
  const { push, calls } = await startPush();
  push.setPushPresenceRestHoldActive(true);
  // True although nothing was sent: during the hold there is nothing to tell.
  expect(await push.reportPushPresenceState('inactive')).toBe(true);
  expect(calls).toEqual([]);
});

test('without any token the user is told present after the tries to find one', async () => {
  const { push, phone, calls } = await startPush();
  phone.token = '';
  const reported = push.reportPushPresenceState('active');
  // The first search ends after 5.6 seconds (eight tries, 700 ms apart) and the second 3 seconds
  // later, so the report goes out at 8.6 seconds.
  await jest.advanceTimersByTimeAsync(9000);
  expect(await reported).toBe(true);
  expect(calls).toHaveLength(1);
  expect(calls[0]?.body).not.toHaveProperty('deviceToken');
});

test.each([
  ['leaves the app', ({ push }: Push) => push.reportPushPresenceState('inactive'), ['inactive']],
  ['signs out', ({ clearSession }: Push) => clearSession(), []],
])(
  'who %s while a token is looked for is not told present afterwards',
  async (_, leave, states) => {
    const started = await startPush();
    started.phone.token = '';
    const reported = started.push.reportPushPresenceState('active');
    await jest.advanceTimersByTimeAsync(2000);
    // Not awaited, as the clock must move on first. Leaving raises a counter and signing out
    // empties the session; both are looked at once the search for a token is over.
    leave(started);
    await jest.advanceTimersByTimeAsync(9000);
    expect(await reported).toBe(false);
    expect(started.sent().map(([, state]) => state)).toEqual(states);
  },
);
type Push = Awaited<ReturnType<typeof startPush>>;

test('before the consent nothing is asked, bound or told', async () => {
  const { push, phone, calls } = await startPush({ stored: new Map() });
  expect(await push.requestPushAuthorization({ forcePrompt: true })).toBe(false);
  expect(await push.bindPushTokenWithRetry()).toBe(false);
  // Without consent there is nothing to tell, which counts as true here, while binding and asking
  // give false.
  expect(await push.reportPushPresenceState('active')).toBe(true);
  expect([phone.asked, calls]).toEqual([0, []]);
});

test('the app asks for its notifications once by itself, and whenever the user wants', async () => {
  const { stored, phone, push } = await startPush();
  expect(await push.requestPushAuthorization()).toBe(false);
  expect(await push.requestPushAuthorization()).toBe(false);
  expect(await push.requestPushAuthorization({ forcePrompt: true })).toBe(false); // too soon
  expect(phone.asked).toBe(1);
  // The gap is over at exactly 3000 ms, since only less than that is refused.
  jest.advanceTimersByTime(3000);
  await push.requestPushAuthorization({ forcePrompt: true });
  expect(phone.asked).toBe(2);

  // The stored values are handed on, and with them the mark that the app has already asked by
  // itself.
  const afterRestart = await startPush({ stored });
  await afterRestart.push.requestPushAuthorization();
  expect(afterRestart.phone.asked).toBe(0);
  // A phone that needs no permission passes before the mark is read.
  afterRestart.phone.permissionNeeded = false;
  expect(await afterRestart.push.requestPushAuthorization()).toBe(true);
});

test('an opened notification is told by its id, and recorded without it', async () => {
  const { push, calls, stored, server } = await startPush();
  expect(await push.reportOpenedPushMessage(' ', { source: 'deeplink' })).toBe(false);
  expect(calls).toEqual([]);
  expect(await push.reportOpenedPushMessage('message-12345678', { pushType: 'plan' })).toBe(true);
  server.answer = () => new Error('offline');
  expect(await push.reportOpenedPushMessage('message-12345678')).toBe(false);

  // Lets the work already due finish, so that the events are in the store when it is read.
  await jest.advanceTimersByTimeAsync(0);
  const results = JSON.parse(stored.get('ZB_ANALYTICS_QUEUE')!)
    .filter(({ name }: { name: string }) => name === 'push_open_report_result')
    .map(({ properties }: { properties: Record<string, unknown> }) => [
      properties.success,
      properties.failureReason,
      properties.messageIdTail,
    ]);
  // JSON leaves out undefined values, so the success comes back without a reason.
  expect(results).toEqual([
    [false, 'empty_message_id', ''],
    [true, undefined, '12345678'],
    [false, 'api_failed', '12345678'],
  ]);
});

test('the switch in the settings tells the server what it was set to', async () => {
  const { push, calls } = await startPush();
  expect(await push.setPushEnabled(false)).toBe(true);
  expect(calls.map(({ body }: Call) => body)).toEqual([
    expect.objectContaining({ state: 'inactive', pushEnabled: false, deviceToken: 'push-1' }),
  ]);
});

test('a phone from which somebody has signed out tells nobody of their plans', async () => {
  const { push, calls } = await startPush();
  await push.bindPushTokenIfNeeded();
  await push.reportPushPresenceState('inactive');
  // Sent although inactive was told a moment ago: this call skips the ten-second check and reports
  // notifications as unwanted, whatever the settings say.
  await push.silencePush();
  // User and token are the same as before, but the stored bindings were emptied, so the server is
  // asked again.
  await push.bindPushTokenIfNeeded(); // they have signed in again
  expect(
    calls.map(({ path, body }) => [path, (body as { pushEnabled: boolean }).pushEnabled]),
  ).toEqual([
    ['/jpush/bind_umeng', true],
    ['/jpush/presence', true],
    ['/jpush/presence', false],
    ['/jpush/bind_umeng', true],
  ]);
});

test('a build without notifications waits for no token and asks nobody', async () => {
  const { push, phone, calls } = await startPush();
  // Both calls look at `parts()` first, so null ends them before any token or permission is asked
  // for, even when forced.
  phone.module = null;
  expect(await push.bindPushTokenWithRetry()).toBe(false);
  expect(await push.requestPushAuthorization({ forcePrompt: true })).toBe(false);
  expect([phone.asked, calls.length]).toEqual([0, 0]);
});

test('notifications that were switched off stay off, whatever else is told', async () => {
  // The stored text is read as JSON, and only a plain false switches notifications off; with no
  // entry they count as wanted.
  const stored = new Map([
    ['ZB_PRIVACY_POLICY_AGREED', 'true'],
    ['ZB_PUSH_ENABLED', 'false'],
  ]);
  const { push, calls } = await startPush({ stored });
  await push.reportPushPresenceState('inactive');
  await push.bindPushTokenIfNeeded();
  expect(calls.map(({ body }: Call) => body)).toEqual([
    expect.objectContaining({ pushEnabled: false }),
    expect.objectContaining({ pushEnabled: false }),
  ]);
});
