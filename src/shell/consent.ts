import { useEffect } from 'react';
import { useStore } from 'zustand';
import { bindAnalyticsAppState, flushAnalytics, track } from '@/core/analytics';
import { configureAppsFlyer } from '@/core/analytics/attribution';
import { auth, useAuth } from '@/core/auth';
import { setPrivacyPolicyAgreed } from '@/core/consent';
import { hostedPage } from '@/core/hosted-pages';
import { currentRoute } from '@/core/navigation';
import { bindPushTokenWithRetry, reportPushPresenceState } from '@/core/push';
import { useConfig } from '@/core/settings/config';
import { getString, STORAGE_KEYS, setString } from '@/core/storage';
import { forgetGuide } from '@/hand-over';
import { appConfig } from '@/platform/app-config';
import { clientPlatform } from '@/platform/client-platform';
import { gates } from './gates';

const source = 'boot_dialog';

/** The in-app page of one of the two texts that people agree to. */
export const isAgreementPage = (route: { name: string; params?: object } | undefined) =>
  route?.name === 'WebView' &&
  [hostedPage('agreement'), hostedPage('privacy')].includes((route.params as { url: string }).url);

export async function agree() {
  await setPrivacyPolicyAgreed(true);
  track('privacy_agree', { source });
  track('app_open', {
    isLoggedIn: Boolean(auth.getState().token),
    initialScreen: currentRoute()?.name ?? '',
    source: 'privacy_agree',
  });
  gates.setState({ privacyAgreed: true });

  // A way back from the permission guide that is older than the consent leads nowhere.
  await forgetGuide();
  await bindPushTokenWithRetry({ timeoutMs: 8000, intervalMs: 700 });
  await reportPushPresenceState('active');
}

/** The refusal is recorded and sent before the app closes. */
export async function recordRefusal() {
  await track('privacy_reject', { source });
  await flushAnalytics();
}

let sdksStarted = false;

async function initializePrivacyDependentSdks() {
  if (clientPlatform() !== 'android' || sdksStarted) return sdksStarted;
  sdksStarted = await appConfig.initializePrivacyDependentSdks();
  return sdksStarted;
}

/** Once for each installation, also of people who never agree. */
function useFirstOpenEvent() {
  const { isReady, token } = useAuth();
  const privacyAgreed = useStore(gates, (gate) => gate.privacyAgreed);
  useEffect(() => {
    if (!isReady) return;
    let current = true;
    (async () => {
      const key = STORAGE_KEYS.analyticsFirstOpenTracked;
      if ((await getString(key)) === '1' || !current) return;
      await setString(key, '1');
      track('first_open', { isLoggedIn: Boolean(token), privacyAgreed, source: 'boot' });
    })().catch(() => {});
    return () => {
      current = false;
    };
  }, [isReady, token, privacyAgreed]);
}

/** Starts what may only run after the consent, whether it is new or from an earlier start. */
export function useConsentDependentServices() {
  const { isReady } = useAuth();
  const { config } = useConfig();
  const agreed = useStore(gates, (gate) => gate.privacyReady && gate.privacyAgreed);
  const running = isReady && agreed;

  useFirstOpenEvent();

  useEffect(() => {
    if (agreed) initializePrivacyDependentSdks().catch(() => {});
  }, [agreed]);

  useEffect(() => {
    if (running) configureAppsFlyer(config).catch(() => {});
  }, [running, config]);

  useEffect(() => (running ? bindAnalyticsAppState() : undefined), [running]);
}
