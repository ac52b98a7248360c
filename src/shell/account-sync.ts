import { useEffect } from 'react';
import { refreshUser, signOut, useAuth } from '@/core/auth';
import { hasAgreedPrivacyPolicy } from '@/core/consent';
import { onTokenDoubted, onTokenExpired } from '@/core/events';
import {
  bindPushTokenWithRetry,
  isPushWanted,
  reportPushPresenceState,
  requestPushAuthorization,
} from '@/core/push';
import { appState } from '@/platform/app-state';

/** Keeps the user's record fresh, and the server told whether the app is in use. */
export function useAccountSync() {
  const { token, userId, isReady } = useAuth();

  useEffect(() => onTokenExpired(() => void signOut().catch(() => {})), []);
  // Who has deleted the account on another device must not be left with an app that refuses all.
  useEffect(() => onTokenDoubted(() => void refreshUser().catch(() => {})), []);

  useEffect(() => {
    if (!isReady || token) return;
    // So that the ways to sign in are known before anybody asks for them.
    import('./sign-in/environment')
      .then(({ preloadLoginEnvironment }) => preloadLoginEnvironment())
      .catch(() => {});
  }, [isReady, token]);

  useEffect(() => {
    if (!isReady || !token) return;
    const refresh = () => void refreshUser().catch(() => {}); // the old record still serves
    refresh();
    return appState.onChange((state) => state === 'active' && refresh());
  }, [isReady, token]);

  // biome-ignore lint/correctness/useExhaustiveDependencies: another user starts it over
  useEffect(() => {
    if (!isReady) return;
    syncPush().catch(() => {});
    const stop = appState.onChange((state) => {
      if (state === 'active') syncPush().catch(() => {});
      else reportPushPresenceState('inactive').catch(() => {});
    });
    return () => {
      stop();
      reportPushPresenceState('inactive').catch(() => {});
    };
  }, [isReady, token, userId]);
}

async function syncPush() {
  if (!(await isPushWanted()) || !(await hasAgreedPrivacyPolicy())) {
    await reportPushPresenceState('inactive');
    return;
  }
  await requestPushAuthorization();
  await bindPushTokenWithRetry();
  await reportPushPresenceState('active');
}
