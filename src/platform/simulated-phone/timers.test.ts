/*
 * Drives the phone's timers and its restriction through the bridge that the app itself uses. Each
 * test switches on a phone over a storage and a server of its own, moves a fake clock, and then
 * looks at what the server was told, what the phone's state shows and which events were kept.
 * Switching on a second phone over the same storage plays a restart.
 */
import { createFocusModeBridge } from '../focus-mode-bridge';
import type { FocusNativeTimerPayload } from '../focus-mode-manager';
import { createSimulatedPhone } from './simulated-phone';
import { lonelyWorld } from './world';

const minute = 60_000;
const payload: FocusNativeTimerPayload = {
  apiBaseUrl: 'http://server',
  token: 'secret',
  userId: '1',
  soulId: '7',
  target: 'Read',
  targetId: '',
  planLogId: 12,
  durationMinutes: 25,
  focusMode: 1,
  focusGroupId: '',
  timerMode: 'down',
  sound: '',
};

// The clock starts at 0, so a time in an expectation is also the time passed since the test began.
beforeEach(() => jest.useFakeTimers({ now: 0 }));
afterEach(() => jest.useRealTimers());

/** A phone that can be switched off and on again, and a server that notes what it is told. */
function setUp({ online = true } = {}) {
  // Taken once, outside `switchOn`, so that every phone of one test finds what the one before it
  // stored.
  const { storage } = lonelyWorld();
  const told: { path: string; body: Record<string, unknown> }[] = [];
  const request = async (url: string, init?: { body?: string }) => {
    // Noted before the reply is made, so `told` also holds requests that the server then turns
    // down.
    told.push({ path: url.replace('http://server', ''), body: JSON.parse(init?.body ?? '{}') });
    return { ok: online, json: async () => ({ code: 200, data: { id: 42 } }) };
  };
  const switchOn = () => {
    const phone = createSimulatedPhone({ storage, request });
    return { ...phone.hand, bridge: createFocusModeBridge(phone) };
  };
  return { switchOn, told };
}

test('a preparation that ends while the app is away becomes a session, and that ends well', async () => {
  const { switchOn, told } = setUp();
  const { bridge, toBackground, state } = switchOn();
  await bridge.startPrepareForegroundTimer('p1', 5000, payload);
  toBackground();

  // The app left before 5000, so the phone creates the task itself, and the session starts at the
  // preparation's end.
  await jest.advanceTimersByTimeAsync(5000);
  expect(told).toMatchObject([
    {
      path: '/zorbel/task/create',
      body: { soulId: '7', planLogId: 12, duration: 25, startedAtMs: 5000 },
    },
  ]);
  expect(state().restriction.mode).toBe(1);

  // 25 minutes are 1,500,000 ms, so the session ends at 1,505,000, exactly where the clock stands
  // now.
  await jest.advanceTimersByTimeAsync(25 * minute);
  expect(told[1]).toMatchObject({
    path: '/zorbel/task/update',
    body: { id: '42', result: 0, actualDurationSecond: 1500 },
  });
  expect(state().restriction.mode).toBe(0);
  expect(await bridge.consumePendingRunningForegroundTimerEvent()).toMatchObject({
    taskId: '42',
    nativeFinalized: true,
    startedAtMs: 5000,
    firedAtMs: 5000 + 25 * minute,
  });
  // Taking the event cleared it; a second asking must not report the same session again.
  expect(await bridge.consumePendingRunningForegroundTimerEvent()).toBeNull();
});

test('what ended while the phone stood still is told with its true times, before any answer', async () => {
  const { switchOn, told } = setUp();
  const before = switchOn();
  await before.bridge.startPrepareForegroundTimer('p1', 5000, payload);
  // Without its alarm the first phone does nothing more, and setting the clock below fires no
  // timers: it stands still for ten minutes.
  jest.clearAllTimers();
  jest.setSystemTime(10 * minute);

  // The new phone settles what is due as soon as it is created. The session it starts runs until
  // 1,505,000, so at 600,000 it is not over yet.
  const { bridge } = switchOn();
  expect(await bridge.consumePendingPrepareForegroundTimerEvent()).toMatchObject({
    sessionId: 'p1',
    nativeStartedTaskId: '42',
    startedAtMs: 5000,
  });
  expect(told[0]?.body.startedAtMs).toBe(5000);
});

test('in front the phone leaves the session to the app', async () => {
  const { switchOn, told } = setUp();
  const { bridge } = switchOn();
  const heard = jest.fn();
  bridge.onFocusPrepareExpired(heard);
  await bridge.startPrepareForegroundTimer('p1', 5000, payload);
  await jest.advanceTimersByTimeAsync(5000);
  // The app was in front at 5000, so no task is requested and the event carries an empty task id
  // for the app to act on.
  expect(told).toEqual([]);
  expect(heard).toHaveBeenCalledWith(
    expect.objectContaining({ sessionId: 'p1', nativeStartedTaskId: '' }),
  );
});

// Here `ok` is false, so the report counts as not taken and the event says `nativeFinalized:
// false`.
test('a server out of reach leaves the report to the app', async () => {
  const { bridge, toBackground } = setUp({ online: false }).switchOn();
  await bridge.startRunningForegroundTimer('9', 0, 60, 'down', payload);
  toBackground();
  await jest.advanceTimersByTimeAsync(minute);
  expect(await bridge.consumePendingRunningForegroundTimerEvent()).toMatchObject({
    taskId: '9',
    nativeFinalized: false,
  });
});

// Ten minutes are started at 0 and held from minute 1. A rest until minute 6 moves the start by 5,
// so the end is 15; released at minute 2 it moves by 1, so the end is 11.
test.each([
  ['a rest holds the timer until its end', 6 * minute, undefined, 15 * minute],
  ['a rest ended early lets it go on at once', 6 * minute, 2 * minute, 11 * minute],
])('%s', async (_, restUntil, releasedAt, end) => {
  const { bridge, state } = setUp().switchOn();
  await bridge.startRunningForegroundTimer('9', 0, 10 * 60, 'down', payload);
  await jest.advanceTimersByTimeAsync(minute);
  await bridge.setRunningForegroundTimerPaused(true, restUntil);
  if (releasedAt) {
    await jest.advanceTimersByTimeAsync(releasedAt - minute);
    await bridge.setRunningForegroundTimerPaused(false);
  }
  // Stops one millisecond before the expected end, so that the two checks pin the end down
  // exactly.
  await jest.advanceTimersByTimeAsync(end - Date.now() - 1);
  expect(state().timers.running).not.toBeNull();
  await jest.advanceTimersByTimeAsync(1);
  expect(state().timers.running).toBeNull();
});

test('a cancelled preparation stays cancelled, even while the server creates its task', async () => {
  const { switchOn } = setUp();
  const { bridge, toBackground, state } = switchOn();
  await bridge.startPrepareForegroundTimer('p1', 5000, payload);
  toBackground();
  jest.advanceTimersByTime(5000);
  await bridge.stopForegroundTimer();
  await jest.advanceTimersByTimeAsync(minute);
  // A 25-minute session begun at 5000 would still run now, so null means that none was left
  // running, not that one has ended.
  expect(state().timers.running).toBeNull();
  expect(state().restriction.mode).toBe(0);
});

test('a restriction outlives the phone, and a second start keeps a break that runs', async () => {
  const { switchOn } = setUp();
  await switchOn().bridge.startFocusMode(3, 'g');
  const { bridge, state } = switchOn();
  expect(state().restriction).toMatchObject({ mode: 3, groupId: 'g' });

  await bridge.startFocusBreak(3, 'g', 60);
  await bridge.startFocusMode(3, 'g');
  expect(state().restriction.mode).toBe(0);
  // Moving the clock is enough: the break is compared with the current time at each look, and at
  // 60,000 it is over without any timer.
  jest.setSystemTime(minute);
  expect(state().restriction.mode).toBe(3);
});
