import { useEffect } from 'react';
import { checkWelcomeBack } from '@/core/api/greeting';
import { auth, useAuth } from '@/core/auth';
import { currentRootRoute, currentRoute, navigate } from '@/core/navigation';
import { getString, STORAGE_KEYS, setString } from '@/core/storage';
import { checkAndPromptAppUpdate } from '@/core/updates/store-update';
import { appState } from '@/platform/app-state';
import { showAlert } from '@/ui';
import { useAppOpen } from './gates';
import { greetAfterAbsence } from './welcome-back/greeting';

const RUNNING_TASK_MS = 300;
const WELCOME_BACK_MS = 900; // the question about a running task comes first

/** What the app looks after when somebody opens it or comes back to it. */
export function useChecks() {
  const open = useAppOpen();
  const { userId } = useAuth();
  const somebody = open ? userId : null;

  useEffect(() => {
    if (open) offerNewerApp();
  }, [open]);

  useEffect(() => {
    if (open && !userId) freePhone().catch(() => {});
  }, [open, userId]);

  useEffect(() => {
    if (!somebody) return;
    sendReviewsFromBefore();
    const timers = [
      setTimeout(findRunningTask, RUNNING_TASK_MS),
      setTimeout(runWelcomeBackCheck, WELCOME_BACK_MS),
    ];
    let before = appState.current();
    const stop = appState.onChange((state) => {
      const cameBack = state === 'active' && before !== 'active';
      before = state;
      if (!cameBack) return;
      welcomedBack = false;
      findRunningTask();
      offerNewerApp();
      setTimeout(runWelcomeBackCheck, WELCOME_BACK_MS);
    });
    return () => {
      for (const timer of timers) clearTimeout(timer);
      stop();
      welcomedBack = false;
    };
  }, [somebody]);
}

const offerNewerApp = () => void checkAndPromptAppUpdate(showAlert).catch(() => {});

/** The engine comes with the first need of it, not with the first screen. */
const loadEngine = () => import('@/focus-engine');

function findRunningTask() {
  loadEngine().then(
    ({ checkRunningTask, focusEngine }) => checkRunningTask(focusEngine),
    () => {}, // without a network; the next return looks again
  );
}

/** An account may expire while a session has outlived the app; the phone is locked for it. */
async function freePhone() {
  if (!(await getString(STORAGE_KEYS.currentTask).catch(() => null))) return;
  const { dropFocusSession, focusEngine } = await loadEngine();
  await dropFocusSession(focusEngine);
}

const sendReviewsFromBefore = () =>
  void import('@/session-outcome')
    .then(({ sendUnsentReviews }) => sendUnsentReviews())
    .catch(() => {}); // they stay until another start

let checking = false;
/** Once for each time that the app comes to the front. */
let welcomedBack = false;

async function runWelcomeBackCheck() {
  if (checking || welcomedBack || !auth.getState().userId) return;
  checking = true;
  try {
    if (await isBusy()) return; // a later return may find more leisure
    welcomedBack = true;
    await greetAfterAbsence({
      now: Date.now,
      lastOpenAt: () => getString(STORAGE_KEYS.welcomeBackLastOpenAt),
      storeLastOpenAt: (text) => setString(STORAGE_KEYS.welcomeBackLastOpenAt, text),
      check: (inactiveMs) => checkWelcomeBack({ inactiveMs }),
      open: (item) => navigate('WelcomeBack', { item }),
    });
  } catch {
    // The time of the last opening stays as it was, so the next return asks again.
  } finally {
    checking = false;
  }
}

const SESSION_SCREENS = ['MakeProgress', 'FocusLoading', 'FocusResult', 'WelcomeBack'];

/** Somebody signs in, or a session goes on, perhaps below another screen. */
async function isBusy() {
  const route = currentRoute();
  if (!route || currentRootRoute()?.name === 'Auth') return true;
  if (SESSION_SCREENS.includes(route.name)) return true;
  const { focusEngine, isWorking } = await loadEngine();
  return isWorking(focusEngine.session.getState());
}
