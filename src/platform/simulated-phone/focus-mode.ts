/*
 * Answers the app's focus calls by joining four stateful pieces: the restriction on apps, the
 * floating overlay, the timers and the live activity. Calls on the module are passed to one of
 * these, and the timers call back into the restriction and the overlay when a session starts or
 * finishes. Permissions decide whether the overlay may show, and the person stands for whoever
 * answers questions and picks apps. The live activity is kept in storage, so it is still there
 * after a reload.
 */
import type { FocusLiveActivityPayload, FocusModeManager } from '../focus-mode-manager';
import type { Apps } from './apps';
import { remember } from './memory';
import { createOverlay } from './overlay';
import type { Permission, Permissions } from './permissions';
import type { Restriction } from './restriction';
import { createTimers } from './timers';
import type { PhonePerson, PhoneWorld } from './world';

export interface FocusParts {
  permissions: Permissions;
  restriction: Restriction;
  apps: Apps;
  person: PhonePerson;
  wasInFront(time: number): boolean;
}

/** The phone's side of a focus session. */
export function createFocusMode(world: PhoneWorld, parts: FocusParts) {
  const { permissions, restriction, apps, person } = parts;
  const overlay = createOverlay(world, permissions);
  const activity = remember(world.storage, 'live-activity', {
    shown: null as FocusLiveActivityPayload | null,
  });

  const timers = createTimers(world, {
    wasInFront: parts.wasInFront,
    // The payload may lack both fields; the restriction then starts with 0 and '' instead of
    // undefined.
    onStarted({ focusMode = 0, focusGroupId = '' }) {
      restriction.start(focusMode, focusGroupId);
    },
    // The restriction ends first, whatever becomes of the window and the voice after it. The
    // answer is true only if a voice was really played.
    async onFinished({ resultMessage, resultAudio }, { late }) {
      restriction.stop();
      const shown = overlay.payload();
      if (shown) {
        const message = resultMessage || shown.resumeMessage;
        // Being paused with prepareUntilMs 0, the window has no moment to count from: it stands
        // still at 0 seconds and keeps this message. Without paused, a window in 'up' mode would
        // go on counting from 0.
        overlay.show({ ...shown, message, seconds: 0, paused: true, prepareUntilMs: 0 });
      }
      // A late finish still lifts the restriction and changes the window, but it plays nothing.
      if (late || !resultAudio?.url) return false;
      return world.playVoice(resultAudio.url, resultAudio.token);
    },
  });

  // Binds the permission now and opens the settings when called. True comes back without waiting
  // for a decision, so it does not mean that the permission was granted.
  const openSettings = (permission: Permission) => async () => {
    person.changesSettings(permission);
    return true;
  };
  const pickApps = async (groupId: string) => {
    const picked = await person.picksApps(apps.group(groupId));
    // Whoever leaves without picking answers null: the group keeps its apps and the caller gets
    // false.
    if (picked) apps.setGroup(groupId, picked);
    return picked !== null;
  };
  const live = async (payload: FocusLiveActivityPayload) => {
    activity.set({ shown: payload });
    return true;
  };

  const module: FocusModeManager = {
    startFocus: async (mode, groupId) => restriction.start(mode, groupId),
    stopFocus: async () => restriction.stop(),
    startFocusBreak: async (mode, groupId, seconds) =>
      restriction.startBreak(mode, groupId, seconds),
    resumeFocusFromBreak: async (mode, groupId) => restriction.resume(mode, groupId),
    setShieldTitle: async (title) => restriction.setShield({ title }),
    setShieldMessage: async (message) => restriction.setShield({ message }),
    setShieldAvatar: async (avatar) => restriction.setShield({ avatar }),
    getShieldLastRender: async () => restriction.renderedAtMs(),

    getAuthorizationStatus: async () => ({
      usageGranted: permissions.isGranted('usage'),
      overlayGranted: permissions.isGranted('overlay'),
      notificationGranted: permissions.isGranted('notification'),
      requiresBatteryBypass: true,
      batteryBypassed: permissions.isGranted('battery'),
    }),
    // On iOS the answer is what the person decided; elsewhere it is only that the usage settings
    // were opened, and getAuthorizationStatus has to be asked for the outcome.
    requestAuthorization: async () =>
      world.platform === 'ios' ? person.allows('screenTime') : openSettings('usage')(),
    hasOverlayPermission: async () => permissions.isGranted('overlay'),
    requestOverlayPermission: openSettings('overlay'),
    openUsageAccessSettings: openSettings('usage'),
    openOverlaySettings: openSettings('overlay'),
    openNotificationSettings: openSettings('notification'),
    openBatteryOptimizationSettings: openSettings('battery'),
    openAutostartSettings: openSettings('autostart'),
    openAppPicker: () => pickApps(''),
    openAppPickerForGroup: pickApps,

    showFocusMiniOverlay: async (payload) => overlay.show(payload),
    hideFocusMiniOverlay: async () => overlay.hide(),
    getFocusMiniOverlayMessage: async () => overlay.message(),

    startPrepareForegroundTimer: async (sessionId, untilMs, payload) =>
      timers.startPrepare({ sessionId, untilMs, payload }),
    startRunningForegroundTimer: async (taskId, startedAtMs, durationSeconds, timerMode, payload) =>
      timers.startRunning({ taskId, startedAtMs, durationSeconds, timerMode, payload }),
    setRunningForegroundTimerPaused: async (paused) => timers.pause(paused),
    setRunningForegroundTimerPausedUntil: async (paused, untilMs) => timers.pause(paused, untilMs),
    setRunningForegroundTimerResultMessage: async (taskId, text) =>
      timers.setResultMessage(taskId, text),
    setRunningForegroundTimerResultAudio: async (taskId, url, token) =>
      timers.setResultAudio(taskId, url, token),
    stopForegroundTimer: async () => timers.stop(),
    consumePendingPrepareExpired: timers.takeKeptPrepare,
    consumePendingRunningExpired: timers.takeKeptRunning,

    startFocusLiveActivity: live,
    // With nothing shown it answers false and stores nothing, so an update that arrives after the
    // stop cannot bring the activity back.
    updateFocusLiveActivity: async (payload) => activity.get().shown !== null && live(payload),
    async stopFocusLiveActivity() {
      activity.set({ shown: null });
      return true;
    },
  };

  // The app gets only the module; the rest lets other parts of the phone look at the same state.
  // liveActivity is a function because each set replaces the stored state.
  return { module, timers, overlay, liveActivity: () => activity.get().shown };
}
