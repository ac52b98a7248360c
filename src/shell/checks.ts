import { useEffect } from 'react';
import { useAuth } from '@/core/auth';
import { getString, STORAGE_KEYS } from '@/core/storage';
import { checkAndPromptAppUpdate } from '@/core/updates/store-update';
import { appState } from '@/platform/app-state';
import { showAlert } from '@/ui';
import { useAppOpen } from './gates';
import { isInSession, loadEngine } from './session-watch';
import { greetAfterAbsence } from './welcome-back/greeting';

const RUNNING_TASK_MS = 300;
const WELCOME_BACK_MS = 900; // the question about a running task comes first

/** What the app looks after when somebody opens it or comes back to it. */
export function useChecks() {
  const open = useAppOpen();
  const { userId } = useAuth();
  const somebody = open ? userId : null;

  useEffect(() => {
    if (open) offerNewerApp().catch(() => {});
  }, [open]);

  useEffect(() => {
    if (open && !userId) freePhone().catch(() => {});
  }, [open, userId]);

  useEffect(() => {
    if (!somebody) return;
    sendReviewsFromBefore();
    const timers = [
      setTimeout(findRunningTask, RUNNING_TASK_MS),
      setTimeout(greetAfterAbsence, WELCOME_BACK_MS),
    ];
    let before = appState.current();
    const stop = appState.onChange((state) => {
      const cameBack = state === 'active' && before !== 'active';
      before = state;
      if (!cameBack) return;
      findRunningTask();
      offerNewerApp().catch(() => {});
      setTimeout(greetAfterAbsence, WELCOME_BACK_MS);
    });
    return () => {
      for (const timer of timers) clearTimeout(timer);
      stop();
    };
  }, [somebody]);
}

/** It leads out of the app, and a session would be lost by that. */
async function offerNewerApp() {
  if (await brokenOffSession()) return;
  await checkAndPromptAppUpdate(showAlert, () => !isInSession());
}

/** What a session left that has outlived the app. */
const brokenOffSession = () => getString(STORAGE_KEYS.currentTask).catch(() => null);

function findRunningTask() {
  loadEngine().then(
    ({ checkRunningTask, focusEngine }) => checkRunningTask(focusEngine),
    () => {}, // without a network; the next return looks again
  );
}

/** An account may expire while a session has outlived the app; the phone is locked for it. */
async function freePhone() {
  if (!(await brokenOffSession())) return;
  const { dropFocusSession, focusEngine } = await loadEngine();
  await dropFocusSession(focusEngine);
}

const sendReviewsFromBefore = () =>
  void import('@/session-outcome')
    .then(({ sendUnsentReviews }) => sendUnsentReviews())
    .catch(() => {}); // they stay until another start
