/*
 * Runs the walk against a simulated phone, with fake timers and an app state that the tests move,
 * and checks which settings pages open and what is told. `somebody` builds that world and enters
 * the guide. Opening a page sends the app to the background, and `comesBack` lets time pass before
 * it returns to the front.
 */
import * as storage from '@/core/storage';
import type { AppStateName } from '@/platform/app-state';
import { createFocusModeBridge } from '@/platform/focus-mode-bridge';
import { createSimulatedPhone } from '@/platform/simulated-phone/simulated-phone';
import { createGuideWalk, pageOf } from './guide-walk';
import type { PermissionStep } from './permission-steps';

beforeEach(() => jest.useFakeTimers());
afterEach(async () => {
  // Comes before the real timers return, because the walk's intervals belong to the fake ones and
  // must be cleared there.
  leave();
  jest.useRealTimers();
  // `begin` stores '1' here. Left in place, it would make the next walk that starts with a grant
  // open pages by itself.
  await storage.setString(storage.STORAGE_KEYS.focusPermissionGuideAutoStarted, null);
});

let leave = () => {};

/**
 * Even 0 ms lets waiting promises run, which the walk's chained awaits need before a result can be
 * checked.
 */
const settle = (ms = 0) => jest.advanceTimersByTimeAsync(ms);

/** Somebody before the guide, with nothing granted but what is named. */
async function somebody(...granted: PermissionStep[]) {
  const opened: string[] = [];
  const told: string[] = [];
  let state: AppStateName = 'active';
  let hear = (_: AppStateName) => {};
  const moveTo = async (next: AppStateName) => {
    // Set before the listener hears of it, since the walk also asks `current()` and goes on only
    // when that says 'active'.
    state = next;
    hear(next);
    await settle();
  };
  const device = createSimulatedPhone({
    person: () => ({
      allows: async () => false,
      picksApps: async () => null,
      changesSettings(page) {
        opened.push(page);
        void moveTo('background');
      },
    }),
  });
  device.hand.forget();
  if (granted.length) device.hand.grant(...granted);

  let pagesOpen = true;
  const bridge = createFocusModeBridge(device);
  const walk = createGuideWalk({
    phone: {
      ...bridge,
      // Reads `pagesOpen` at the time of the call, so a test can change it although the walk took
      // hold of this function when it was created.
      openFocusUsageAccessSettings: async () => pagesOpen && bridge.openFocusUsageAccessSettings(),
    },
    appState: {
      current: () => state,
      onChange(run) {
        hear = run;
        return () => {};
      },
    },
    storage,
    now: Date.now,
    toast: (news) => told.push(news),
  });
  leave = walk.enter();
  // `enter` does not wait for the first status; without this pause `page()` would still be null.
  await settle();
  return {
    walk,
    device: device.hand,
    opened,
    told,
    page: () => pageOf(walk.state.getState()),
    async begins() {
      await walk.begin();
      await settle();
    },
    async taps(step: PermissionStep) {
      await walk.tapStep(step);
      await settle();
    },
    pagesOpen(works: boolean) {
      pagesOpen = works;
    },
    /** Stays on the settings page for a while, switches something on or not, and comes back. */
    async comesBack({ after = 5000, with: steps = [] as PermissionStep[] } = {}) {
      // Granted before the time passes, so the walk's watch can notice it in the background. It
      // still waits for the return before it opens the next page.
      if (steps.length) device.hand.grant(...steps);
      await settle(after);
      await moveTo('active');
    },
  };
}

test('one page follows the other until everything is there', async () => {
  const person = await somebody();
  expect(person.page()).toBe('intro');
  await person.begins();
  await person.comesBack({ with: ['usage'] });
  await person.comesBack({ with: ['overlay'] });
  await person.comesBack({ with: ['notification'] });
  expect(person.told).toEqual([]);
  await person.comesBack({ with: ['battery'] });
  expect(person.opened).toEqual(['usage', 'overlay', 'notification', 'battery']);
  expect(person.told).toEqual(['权限已全部开启']);
});

test('who comes back without a grant is left to the list, not sent away again', async () => {
  const person = await somebody();
  await person.begins();
  await person.comesBack();
  // A minute of refreshes must not open a page that nobody asked for.
  await settle(60_000);
  expect(person.opened).toEqual(['usage']);
  expect(person.told).toEqual(['权限未开启，可在本页手动继续授权']);
  expect(person.page()).toBe('steps');

  await person.begins();
  await person.comesBack({ with: ['usage', 'notification'] });
  expect(person.opened).toEqual(['usage', 'usage', 'overlay']);
});

test('a phone that sends people straight back is asked for the usage page once more', async () => {
  const person = await somebody();
  await person.begins();
  // 300 ms lies within the 1200 ms that count as just opened, so the walk tries the usage page
  // again. The second quick return ends it, because one retry is allowed per visit.
  await person.comesBack({ after: 300 });
  expect(person.opened).toEqual(['usage', 'usage']);
  await person.comesBack({ after: 300 });
  expect(person.opened).toEqual(['usage', 'usage']);
  expect(person.told).toEqual(['权限未开启，可在本页手动继续授权']);
});

test('a grant beside the open app leads on without a return', async () => {
  const person = await somebody('overlay', 'notification', 'battery');
  // A tap does not start the guided walk, so the message comes from finding no step left after the
  // grant.
  await person.taps('usage');
  await person.comesBack({ with: ['usage'], after: 0 });
  expect(person.told).toEqual(['权限已全部开启']);
});

test('the list follows what is granted and withdrawn in any order', async () => {
  const person = await somebody('notification');
  expect(person.page()).toBe('steps');
  expect(person.opened).toEqual([]);
  await person.taps('overlay');
  // The fake clock has not moved since the first tap, so the page counts as just opened and is not
  // opened again.
  await person.taps('overlay');
  expect(person.opened).toEqual(['overlay']);
  await person.comesBack({ with: ['overlay'] });
  // Other steps are still missing, but after a single tap nobody is led on to them.
  expect(person.opened).toEqual(['overlay']);

  person.device.refuse();
  // One refresh interval, enough to notice the withdrawal without a return to the app.
  await settle(1000);
  expect(person.page()).toBe('intro');
});

test('a walk that was cut off goes on by itself', async () => {
  // The stored flag alone is not enough: the walk resumes only if something is granted too, here
  // usage, and so overlay comes next.
  await storage.setString(storage.STORAGE_KEYS.focusPermissionGuideAutoStarted, '1');
  const person = await somebody('usage');
  expect(person.opened).toEqual(['overlay']);
});

test('a page that cannot be opened ends the walk', async () => {
  const person = await somebody();
  person.pagesOpen(false);
  await person.begins();
  expect(person.told).toEqual(['无法打开系统设置，请手动前往授权']);
  expect(person.walk.state.getState().guiding).toBe(false);
});
