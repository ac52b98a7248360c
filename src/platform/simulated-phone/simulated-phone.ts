import type { NativeContracts } from '../native-contracts';
import type { onNativeEvent } from '../native-module';
import { type AppId, createApps } from './apps';
import { facade } from './facade';
import { createFocusMode } from './focus-mode';
import { createPermissions } from './permissions';
import { createPush } from './push';
import { createRestriction } from './restriction';
import { createSignIn } from './sign-in';
import { createSmallModules } from './small-modules';
import { createUpdates } from './updates';
import { lonelyWorld, type PhoneWorld } from './world';

export interface NativeCall {
  module: string;
  method: string;
  args: unknown[];
  at: number;
}

export type SimulatedPhone = ReturnType<typeof createSimulatedPhone>;

/** More than any test looks back. */
const CALLS_KEPT = 1000;

/** The phone around the app: it outlives the app, and somebody can use it with `hand`. */
export function createSimulatedPhone(given: Partial<PhoneWorld> = {}) {
  const world: PhoneWorld = { ...lonelyWorld(), ...given };
  const { now, events, platform, app } = world;
  let calls: NativeCall[] = [];
  let inFront = true;
  let cameToFrontAtMs = world.openedAt ?? now();

  const permissions = createPermissions(world.storage);
  const person = world.person(permissions);
  const restriction = createRestriction(world, permissions);
  const apps = createApps(world, restriction);
  const wasInFront = (time: number) => inFront && time >= cameToFrontAtMs;
  const focus = createFocusMode(world, { permissions, restriction, apps, person, wasInFront });
  const push = createPush(world, permissions, person);
  const signIn = createSignIn(world);
  const things = createSmallModules(world, () => signIn.isInstalled('wechat'));
  const updates = createUpdates(world);

  const modules: NativeContracts = {
    FocusModeManager: focus.module,
    PushModule: push.module,
    ...signIn.modules,
    ...things.modules,
  };

  // What ended while the app was gone is told before anything else is answered.
  const caughtUp = focus.timers.settle();

  /** A call of one of the app's native modules. */
  async function call(module: keyof NativeContracts, method: string, args: unknown[]) {
    calls = [...calls.slice(1 - CALLS_KEPT), { module, method, args, at: now() }];
    if (module === 'FocusModeManager') await caughtUp;
    const members = modules[module] as unknown as Record<string, (...args: unknown[]) => unknown>;
    return members[method]?.(...args);
  }

  /** The app came to the front or left it, by whatever road. */
  function appMoved(toFront: boolean) {
    if (toFront && !inFront) cameToFrontAtMs = now();
    inFront = toFront;
    focus.timers.settle();
  }

  function toBackground() {
    appMoved(false);
    if (platform === 'ios') app.moveTo('inactive');
    app.moveTo('background');
  }

  /** A notification brings the app to the front anew, even when it is there. */
  function comeBack() {
    if (inFront) toBackground();
    appMoved(true);
    app.open();
  }

  return {
    call,
    appMoved,
    permissions,
    person,
    updates,
    notifications: push.notifications,

    // The same three by which the app reaches a real phone.
    clientPlatform: () => platform,
    nativeModule: <Name extends keyof NativeContracts>(name: Name): NativeContracts[Name] =>
      facade({}, (method, args) => call(name, method, args)) as NativeContracts[Name],
    onNativeEvent: ((_module, event, run) => events.on(event, run)) as typeof onNativeEvent,

    /** What somebody does with the phone, and sees on it. */
    hand: {
      toBackground,
      toFront() {
        appMoved(true);
        app.moveTo('active');
      },
      kill() {
        appMoved(false);
        app.close();
      },
      open() {
        appMoved(true);
        app.open();
      },

      grant: permissions.grant,
      refuse: permissions.refuse,
      forget: permissions.forget,

      openNotification(payload: Record<string, string>, source = 'notification') {
        push.open({ payload, source });
        comeBack();
      },
      openPlanReminder() {
        push.openPlanReminder();
        comeBack();
      },
      deliverAttributionLink: (data: Record<string, string>, isDeferred = false) =>
        events.emit('AttributionDeepLink', { status: 'FOUND', data, isDeferred }),

      /** Opens another app; answers the shield that covers it, if one does. */
      openOtherApp(id: AppId) {
        if (inFront) toBackground();
        if (apps.isOpen(id)) return null;
        restriction.render();
        return restriction.shield();
      },
      state: () => ({
        restriction: restriction.current(),
        breakUntilMs: restriction.breakUntilMs(),
        shield: restriction.shield(),
        overlay: focus.overlay.view(),
        liveActivity: focus.liveActivity(),
        timers: focus.timers.state(),
        widget: things.state().widget,
        copied: things.state().copied,
        update: updates.state(),
      }),
      calls: (method?: string) => calls.filter((made) => !method || made.method === method),

      /** Calls a native module as the app would. */
      call: (module: keyof NativeContracts, method: string, ...args: unknown[]) =>
        call(module, method, args),

      /** Whose accounts the phone holds, and how the next sign-ins with them end. */
      setAccount: signIn.setAccount,
      setSignIn: signIn.setEnd,
      setPushToken: push.setToken,
      setPerformance: things.setPerformance,
      setWidgetPinning: (pinsWidgets: boolean) => things.set({ pinsWidgets }),
      setReviewStore: (hasStore: boolean) => things.set({ hasStore }),
      /** The installed update that waits for a new start does not run. */
      failUpdate: updates.failPending,
    },
  };
}
