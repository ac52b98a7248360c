import { createStore } from 'zustand/vanilla';
import { type getString, STORAGE_KEYS, type setString } from '@/core/storage';
import type { appState } from '@/platform/app-state';
import type { FocusAuthorizationStatus, FocusModeBridge } from '@/platform/focus-mode-bridge';
import {
  getNextStep,
  isAnythingGranted,
  isStepGranted,
  nothingGranted,
  type PermissionStep,
} from './permission-steps';

export interface GuideWorld {
  phone: FocusModeBridge;
  appState: typeof appState;
  storage: { getString: typeof getString; setString: typeof setString };
  now(): number;
  toast(text: GuideNews): void;
}

export type GuideNews =
  | '权限已全部开启'
  | '权限未开启，可在本页手动继续授权'
  | '无法打开系统设置，请手动前往授权'
  | '系统权限弹窗加载中，请稍候';

export interface GuideState {
  /** What the phone said last. */
  status: FocusAuthorizationStatus;
  /** Somebody agreed to begin, and nothing is granted yet. */
  introRead: boolean;
  /** One settings page opens after the other. */
  guiding: boolean;
}

/** Nothing until the phone has answered. */
export function pageOf({ status, introRead, guiding }: GuideState) {
  if (status === nothingGranted) return null;
  return introRead || guiding || isAnythingGranted(status) ? 'steps' : 'intro';
}

const REFRESH_MS = 1000;
const WATCH_MS = 700;
const WATCHED_TIMES = 20;
/** Some phones send people straight back from a page, and two taps must not open it twice. */
const JUST_OPENED_MS = 1200;

export type GuideWalk = ReturnType<typeof createGuideWalk>;

/** Leads through the settings pages of the missing permissions, and knows which ones are there. */
export function createGuideWalk({ phone, appState, storage, now, toast }: GuideWorld) {
  const state = createStore<GuideState>(() => ({
    status: nothingGranted,
    introRead: false,
    guiding: false,
  }));
  const pages: Record<PermissionStep, () => Promise<boolean>> = {
    usage: phone.openFocusUsageAccessSettings,
    overlay: phone.openFocusOverlaySettings,
    notification: phone.openFocusNotificationSettings,
    battery: phone.openFocusBatteryOptimizationSettings,
  };

  let lastOpened: { step: PermissionStep; at: number } | null = null;
  /** The step whose page somebody was sent to and has not come back from. */
  let awaited: PermissionStep | null = null;
  let stopWatching = () => {};
  let inFront = false;
  let advancing = false;
  let usageRetried = false;

  async function refresh() {
    const status = await phone.getFocusAuthorizationStatus();
    const { introRead } = state.getState();
    state.setState({ status, introRead: introRead && !isAnythingGranted(status) });
    return status;
  }

  function wasJustOpened(step: PermissionStep) {
    const ago = lastOpened?.step === step ? now() - lastOpened.at : -1;
    return ago >= 0 && ago <= JUST_OPENED_MS;
  }

  async function openPage(step: PermissionStep) {
    lastOpened = { step, at: now() };
    const opened = await pages[step]();
    if (!opened) lastOpened = null;
    return opened;
  }
  const openOnce = async (step: PermissionStep) => wasJustOpened(step) || openPage(step);

  /** Sees a grant also where the page lies beside the app and nobody comes back from it. */
  function awaitGrant(step: PermissionStep) {
    stopWatching();
    awaited = step;
    let watching = true;
    let times = 0;
    const look = async () => {
      const granted = isStepGranted(await refresh(), step);
      if (!watching) return;
      if (granted || ++times === WATCHED_TIMES) stopWatching();
      if (granted && appState.current() === 'active') await goOn();
    };
    const timer = setInterval(look, WATCH_MS);
    stopWatching = () => {
      watching = false;
      clearInterval(timer);
    };
    look();
  }

  /** A permission is there: on to the next one, if somebody is being led. */
  async function goOn() {
    awaited = null;
    if (state.getState().guiding) await advance();
    else if (!getNextStep(state.getState().status)) toast('权限已全部开启');
  }

  async function advance() {
    if (advancing || !inFront || appState.current() !== 'active') return;
    advancing = true;
    try {
      const step = getNextStep(await refresh());
      if (!step) endWalk('权限已全部开启');
      else if (await openOnce(step)) awaitGrant(step);
      else endWalk('无法打开系统设置，请手动前往授权');
    } finally {
      advancing = false;
    }
  }

  function endWalk(news: GuideNews) {
    state.setState({ guiding: false });
    toast(news);
  }

  async function comeBack() {
    if (!awaited) return;
    const step = awaited;
    const wasQuick = wasJustOpened(step);
    awaited = null;
    stopWatching();
    if (isStepGranted(await refresh(), step)) return goOn();
    if (!state.getState().guiding || !inFront) return;
    if (step === 'usage' && wasQuick && !usageRetried) {
      usageRetried = true;
      if (await openPage(step)) return awaitGrant(step);
    }
    endWalk('权限未开启，可在本页手动继续授权');
  }

  return {
    state,

    /** The guide is in front; the answer ends what goes on there. */
    enter() {
      inFront = true;
      usageRetried = false;
      awaited = null;
      let before = appState.current();
      const stopListening = appState.onChange((state) => {
        if (state === 'active' && before !== 'active') comeBack();
        before = state;
      });
      const timer = setInterval(refresh, REFRESH_MS);
      resume();
      return () => {
        inFront = false;
        stopListening();
        stopWatching();
        clearInterval(timer);
      };
    },

    async begin() {
      if (advancing) return;
      state.setState({ introRead: true, guiding: true });
      await storage.setString(STORAGE_KEYS.focusPermissionGuideAutoStarted, '1').catch(() => {});
      await advance();
    },

    async tapStep(step: PermissionStep) {
      if (advancing) return toast('系统权限弹窗加载中，请稍候');
      const status = await refresh();
      const granted = isStepGranted(status, step);
      if (granted && step !== 'battery') {
        if (!getNextStep(status)) toast('权限已全部开启');
        return;
      }
      if (!(await openOnce(step))) return toast('无法打开系统设置，请手动前往授权');
      if (granted) return;
      state.setState({ guiding: false });
      awaitGrant(step);
    },

    async openAutostart() {
      if (!(await phone.openFocusAutostartSettings())) toast('无法打开系统设置，请手动前往授权');
    },
  };

  /** Goes on where the app was killed on a settings page. */
  async function resume() {
    await storage.setString(STORAGE_KEYS.focusPermissionGuidePending, '1').catch(() => {});
    const status = await refresh();
    const started = await storage
      .getString(STORAGE_KEYS.focusPermissionGuideAutoStarted)
      .catch(() => null);
    const guiding = isAnythingGranted(status) && started === '1';
    state.setState({ guiding, introRead: false });
    if (guiding) await advance();
  }
}
