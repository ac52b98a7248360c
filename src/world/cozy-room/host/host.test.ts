/*
 * Drives the host as the layer and the page would: `start` opens a room, JSON messages report its
 * progress, and `hide` and `activate` leave it and return. Handlers, scripts and tracked events
 * are recorded and compared. Fake timers make the holding time and the durations exact.
 */
import { createCozyRoomHost } from './host';

beforeEach(() => jest.useFakeTimers({ now: 0 }));
afterEach(() => jest.useRealTimers());

const URL = 'https://velmora.test/cozy-room.html?code=1';
const MINUTE = 60_000;

function openHost(overlay = false) {
  const tracked: Record<string, unknown>[] = [];
  const scripts: string[] = [];
  const host = createCozyRoomHost({
    performance: {
      isAvailable: () => true,
      // Never settles, so the profile in these tests comes from `onChange`, which reports `normal`
      // at once.
      getProfile: () => new Promise(() => {}),
      onChange(run) {
        run({ mode: 'normal' });
        return () => {};
      },
    },
    needsVisibleBootstrapOverlay: overlay,
    track: (event, properties) => void tracked.push({ event, ...properties }),
  });
  const handlers = {
    onClose: jest.fn(),
    onSwitchRole: jest.fn(),
    onProgress: jest.fn(),
    onReady: jest.fn(),
    onError: jest.fn(),
  };
  host.setHandlers(handlers);
  host.holdPage({ run: (script) => void scripts.push(script) });
  return {
    ...host,
    ...handlers,
    tracked,
    scripts,
    // Messages go in as JSON text, the form in which `hear` takes them.
    says: (action: string, more = {}) => host.hear(JSON.stringify({ action, ...more })),
    session: () => host.state.getState().session,
    isRaisedNow: () => host.isRaised(host.state.getState()),
    results: () => tracked.filter(({ event }) => event === 'cozy_room_launch_result'),
  };
}

test('progress never goes back, but what is being done may change', () => {
  const host = openHost();
  host.start(7, URL);
  host.says('room_loading', { progress: 60, label: 'Window' });
  // The lower 40 leaves the bar at 60, yet its label is taken.
  host.says('room_loading', { progress: 40, label: 'Cups' });
  expect(host.session()).toMatchObject({ progress: 60, label: 'Cups', ready: false });
  // Without a progress the message changes nothing, not even the label.
  host.says('room_loading', { label: 'Nothing' });
  expect(host.session().label).toBe('Cups');
  // Capped at 100, and still not raised, because only `room_ready` makes the room ready.
  host.says('room_loading', { progress: 150 });
  expect(host.onProgress).toHaveBeenLastCalledWith(100, expect.any(String));
  expect(host.isRaisedNow()).toBe(false);
});

test('who comes back within five minutes is there at once', () => {
  const host = openHost();
  host.start(7, URL);
  host.says('room_ready');
  // Said twice on purpose: the results below hold a single success for the scene.
  host.says('room_ready');
  expect(host.isRaisedNow()).toBe(true);
  host.says('close');
  expect(host.onClose).toHaveBeenCalledTimes(1);
  // Comes after the close, so it must not be tracked.
  host.says('analytics', { eventName: 'cozy_room_action' });
  host.hide();
  expect(host.isRaisedNow()).toBe(false);
  // One millisecond short of the limit, the room is still held.
  jest.advanceTimersByTime(5 * MINUTE - 1);

  // Asking for another role gives nothing and leaves the held room in place, as the next line
  // needs it.
  expect(host.activate(8)).toBeNull();
  expect(host.activate(7)).toMatchObject({ url: URL, ready: true });
  // Passes the old limit, which shows that the return has stopped the countdown.
  jest.advanceTimersByTime(MINUTE);
  expect(host.isRaisedNow()).toBe(true);
  expect(host.scripts.at(-1)).toContain("cozyRoomHostVisible='true'");
  expect(host.results()).toMatchObject([
    { result: 'success', phase: 'scene', cache_hit: false, role_id: 7, last_progress: 18 },
    { result: 'success', phase: 'cache', cache_hit: true, performance_mode: 'normal' },
  ]);
  expect(host.tracked.map(({ event }) => event)).not.toContain('cozy_room_action');

  host.hide();
  // A new hide counts its own full five minutes, after which the session is back at its start
  // values.
  jest.advanceTimersByTime(5 * MINUTE);
  expect(host.session()).toMatchObject({ roleId: null, url: '', progress: 6 });
  expect(host.activate(7)).toBeNull();
});

// The phase in the second column tells where a launch broke: in the page, over HTTP, in the web
// view or by waiting.
test.each([
  [
    'the page fails',
    'h5',
    (host: ReturnType<typeof openHost>) => host.says('room_error', { message: 'No key' }),
  ],
  [
    'the page is missing',
    'http',
    (host: ReturnType<typeof openHost>) => host.failLoading({ kind: 'http', status: 404 }),
  ],
  [
    'the network is lost',
    'webview',
    (host: ReturnType<typeof openHost>) => host.failLoading({ kind: 'load', message: '' }),
  ],
  ['it takes too long', 'timeout', (host: ReturnType<typeof openHost>) => host.timeout('Too long')],
])('when %s, the next visit starts anew', (_, phase, fail) => {
  const host = openHost();
  host.start(7, URL);
  fail(host);
  // Some text must reach the user, even when the failure brings an empty message.
  expect(host.onError).toHaveBeenCalledWith(expect.stringMatching(/./));
  expect(host.results()).toMatchObject([{ result: 'fail', phase }]);
  expect(host.activate(7)).toBeNull();
});

test('a hidden page makes room as soon as the app is left; a visible one only hears of it', () => {
  const host = openHost();
  host.start(7, URL);
  host.says('room_ready');
  host.leaveFront();
  expect(host.scripts.at(-1)).toContain("cozyRoomHostVisible='false'");
  // The room is in use, so low memory doesn't release it.
  host.spareMemory();
  host.comeToFront();
  expect(host.scripts.at(-1)).toContain("cozyRoomHostVisible='true'");
  host.hide();
  // Hidden first and then left: now the url is gone at once, without the five minutes.
  host.leaveFront();
  expect(host.session().url).toBe('');
});

test('a visit is counted from its first touch, in the words of the app', () => {
  const host = openHost();
  host.start(7, URL);
  host.says('room_ready');
  // The page claims role 99, but the tracked action must carry the host's own 7.
  const touch = { action: 'lamp', role_id: 99 };
  host.says('analytics', { eventName: 'cozy_room_action', properties: touch });
  host.says('analytics', { eventName: 'cozy_room_action', properties: touch });
  jest.advanceTimersByTime(3000);
  host.says('switch_role');
  // The first event is the launch result and is skipped. Two touches give one `cozy_room_engaged`
  // and a count of 2.
  expect(host.tracked.slice(1)).toMatchObject([
    { event: 'cozy_room_engaged', first_action: 'lamp' },
    { event: 'cozy_room_action', action: 'lamp', role_id: 7 },
    { event: 'cozy_room_action' },
    {
      event: 'cozy_room_session_end',
      exit_type: 'switch_role',
      action_count: 2,
      duration_ms: 3000,
    },
  ]);
});

test('an address without https opens nothing', () => {
  const host = openHost();
  // The refusal comes before the session or the tracking is touched.
  expect(() => host.start(7, 'http://velmora.test')).toThrow();
  expect(host.session().url).toBe('');
  expect(host.tracked).toEqual([]);
});

test('one phone raises the page while it still loads, covered by itself', () => {
  const host = openHost(true);
  host.start(7, URL);
  // 51 is just below the point where this phone's page is raised, and 52 is on it.
  host.says('room_loading', { progress: 51 });
  expect(host.isRaisedNow()).toBe(false);
  host.says('room_loading', { progress: 52 });
  expect(host.isRaisedNow()).toBe(true);
  host.says('room_ready');
  // The cover inside the page goes once the room is ready.
  expect(host.scripts.join()).toContain('cover.remove()');
});
