/*
 * Runs the focus mode bridge against a fake native module and checks what reaches that module and
 * what comes back. A table describes the operations, and one test takes each row through a working
 * module, a failing one, none at all, and the other platform. Two smaller tests cover how raw
 * answers are read: when permission counts as granted, and which kept events are dropped.
 */
import { createFocusModeBridge, type FocusModeBridge } from './focus-mode-bridge';
import type { FocusMiniOverlayPayload, FocusNativeTimerPayload } from './focus-mode-manager';

type Operation = keyof FocusModeBridge;
/**
 * The bridge operation with its arguments, then the native method and arguments expected from it.
 * The last entry is the answer expected when the native call fails, when there is no module, or
 * when the platform is not the row's own.
 */
type Row = [
  operation: Operation,
  args: unknown[],
  platform: 'both' | 'android' | 'ios',
  method: string,
  passed: unknown[],
  missing: unknown,
];

/**
 * The casts let a single field stand for the whole payload; the rows only check that it is passed
 * on.
 */
const payload = { soulId: '7' } as FocusNativeTimerPayload;
const overlay = { title: 'Zorbel' } as FocusMiniOverlayPayload;
const live = { state: 1 };
/**
 * Without an answer from the module every permission reads as refused, but no battery bypass is
 * demanded.
 */
const noPermission = {
  granted: false,
  usageGranted: false,
  overlayGranted: false,
  notificationGranted: false,
  requiresBatteryBypass: false,
  batteryBypassed: false,
};

/**
 * Most arguments pass through unchanged; the other rows pin down what the bridge adapts. A null
 * becomes '', an omitted last argument is filled with {} or '', and a pause end of 90000.7 is cut
 * to 90000. Pausing has two rows because an end of 0 goes to the method that takes no end time.
 */
const operations: Row[] = [
  ['startFocusMode', [1, null], 'both', 'startFocus', [1, ''], false],
  ['stopFocusMode', [], 'both', 'stopFocus', [], false],
  ['startFocusBreak', [3, 'g', 90], 'both', 'startFocusBreak', [3, 'g', 90], false],
  ['resumeFocusFromBreak', [3, 'g'], 'both', 'resumeFocusFromBreak', [3, 'g'], false],
  ['setFocusShieldTitle', ['a'], 'both', 'setShieldTitle', ['a'], false],
  ['setFocusShieldMessage', ['a'], 'both', 'setShieldMessage', ['a'], false],
  ['setFocusShieldAvatar', ['a'], 'both', 'setShieldAvatar', ['a'], false],
  ['getFocusShieldLastRender', [], 'both', 'getShieldLastRender', [], 0],
  ['getFocusAuthorizationStatus', [], 'android', 'getAuthorizationStatus', [], noPermission],
  ['hasFocusOverlayPermission', [], 'android', 'hasOverlayPermission', [], false],
  ['requestFocusOverlayPermission', [], 'android', 'requestOverlayPermission', [], false],
  ['openFocusUsageAccessSettings', [], 'android', 'openUsageAccessSettings', [], false],
  ['openFocusOverlaySettings', [], 'android', 'openOverlaySettings', [], false],
  ['openFocusNotificationSettings', [], 'android', 'openNotificationSettings', [], false],
  [
    'openFocusBatteryOptimizationSettings',
    [],
    'android',
    'openBatteryOptimizationSettings',
    [],
    false,
  ],
  ['openFocusAutostartSettings', [], 'android', 'openAutostartSettings', [], false],
  ['openFocusAppPicker', [], 'both', 'openAppPicker', [], false],
  ['openFocusAppPickerForGroup', ['g'], 'both', 'openAppPickerForGroup', ['g'], false],
  ['showFocusMiniOverlay', [overlay], 'android', 'showFocusMiniOverlay', [overlay], false],
  ['hideFocusMiniOverlay', [], 'android', 'hideFocusMiniOverlay', [], false],
  ['getFocusMiniOverlayMessage', [], 'android', 'getFocusMiniOverlayMessage', [], ''],
  [
    'startPrepareForegroundTimer',
    ['s', 5000],
    'android',
    'startPrepareForegroundTimer',
    ['s', 5000, {}],
    false,
  ],
  [
    'startRunningForegroundTimer',
    ['7', 5000, 1500, 'down', payload],
    'android',
    'startRunningForegroundTimer',
    ['7', 5000, 1500, 'down', payload],
    false,
  ],
  [
    'setRunningForegroundTimerPaused',
    [true, 90000.7],
    'android',
    'setRunningForegroundTimerPausedUntil',
    [true, 90000],
    false,
  ],
  [
    'setRunningForegroundTimerPaused',
    [true, 0],
    'android',
    'setRunningForegroundTimerPaused',
    [true],
    false,
  ],
  [
    'setRunningForegroundTimerResultMessage',
    ['7', 'a'],
    'android',
    'setRunningForegroundTimerResultMessage',
    ['7', 'a'],
    false,
  ],
  [
    'setRunningForegroundTimerResultAudio',
    ['7', 'u'],
    'android',
    'setRunningForegroundTimerResultAudio',
    ['7', 'u', ''],
    false,
  ],
  ['stopForegroundTimer', [], 'android', 'stopForegroundTimer', [], false],
  [
    'consumePendingPrepareForegroundTimerEvent',
    [],
    'android',
    'consumePendingPrepareExpired',
    [],
    null,
  ],
  [
    'consumePendingRunningForegroundTimerEvent',
    [],
    'android',
    'consumePendingRunningExpired',
    [],
    null,
  ],
  ['startFocusLiveActivity', [live], 'ios', 'startFocusLiveActivity', [live], false],
  ['updateFocusLiveActivity', [live], 'ios', 'updateFocusLiveActivity', [live], false],
  ['stopFocusLiveActivity', [], 'ios', 'stopFocusLiveActivity', [{}], false],
];

const ANDROID_FIRST = ['android', 'ios'] as const;

/** A focus module that notes its calls and answers the same to all of them; without one, none. */
function phoneThat(answer: (() => unknown) | null, platform: 'android' | 'ios' = 'android') {
  const calls: unknown[][] = [];
  const module = new Proxy(
    {},
    {
      // Any property name yields a callable method, so the bridge finds whatever it looks for, and
      // a wrong name shows up in calls instead of throwing. The name 'then' yields one too, so the
      // proxy itself must not be awaited.
      get:
        (_, method) =>
        async (...args: unknown[]) => {
          calls.push([method, ...args]);
          return answer?.();
        },
    },
  );
  const bridge = createFocusModeBridge({
    clientPlatform: () => platform,
    // A null answer stands for a phone without the module, unlike a function that returns null,
    // which is a module answering null.
    nativeModule: () => (answer ? module : undefined),
    onNativeEvent: () => () => {},
  });
  const run = (operation: Operation, args: unknown[]) =>
    (bridge[operation] as (...args: unknown[]) => unknown)(...args);
  return { bridge, run, calls };
}

test.each(operations)('%s %j', async (operation, args, platform, method, passed, missing) => {
  // The first platform is one where the operation works, the second is the other one. Rows for
  // 'both' start on Android and so meet iOS in the last step.
  const [home, abroad] = platform === 'ios' ? (['ios', 'android'] as const) : ANDROID_FIRST;

  const phone = phoneThat(() => true, home);
  await phone.run(operation, args);
  // Comparing the whole list also proves that the operation made no second native call.
  expect(phone.calls).toEqual([[method, ...passed]]);

  // A rejected call must not reach the caller: it has to give the same fallback as an absent
  // module.
  const broken = phoneThat(() => Promise.reject(new Error('native')), home);
  expect(await broken.run(operation, args)).toEqual(missing);
  expect(await phoneThat(null, home).run(operation, args)).toEqual(missing);

  const other = phoneThat(() => true, abroad);
  const answer = await other.run(operation, args);
  // The module would answer true here, so getting the fallback together with an empty call list
  // shows that the platform alone held the call back.
  if (platform === 'both') expect(other.calls).toHaveLength(1);
  else expect([other.calls, answer]).toEqual([[], missing]);
});

// Any truthy value grants, as 1 does here. The first row leaves notifications out and still
// passes, so only an explicit false refuses; a required battery bypass refuses as long as it isn't
// reported as done.
test.each([
  ['everything', { usageGranted: true, overlayGranted: true }, true],
  ['an answer of null', null, false],
  ['no notifications', { usageGranted: 1, overlayGranted: 1, notificationGranted: false }, false],
  ['a battery that saves', { usageGranted: 1, overlayGranted: 1, requiresBatteryBypass: 1 }, false],
])('permission for a restricted session: %s', async (_, answer, granted) => {
  const status = await phoneThat(() => answer).bridge.getFocusAuthorizationStatus();
  expect(status.granted).toBe(granted);
});

// None of these is an event object, so each must come out as null instead of being handed on.
test.each([null, 7, 'text'])('a kept event that is %j is none', async (answer) => {
  const { bridge } = phoneThat(() => answer);
  expect(await bridge.consumePendingRunningForegroundTimerEvent()).toBeNull();
});
