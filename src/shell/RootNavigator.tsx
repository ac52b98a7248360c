import { useEffect, useState } from 'react';
import { useStore } from 'zustand';
import { useAuth } from '@/core/auth';
import { openedAt } from '@/platform/opened-at';
import { useAccountSync } from './account-sync';
import { ConsentDialog } from './ConsentDialog';
import { useChecks } from './checks';
import { useConsentDependentServices } from './consent';
import { gates } from './gates';
import { useLinks } from './links/use-links';
import { RootOverlays } from './RootOverlays';
import { RootStack } from './RootStack';
import { SplashScreen } from './SplashScreen';

/** What the app shows, from the splash on, and what goes on beside its screens. */
export function RootNavigator() {
  const { isReady } = useAuth();
  const { privacyReady, privacyAgreed, navigationReady } = useStore(gates);
  const [readingAgreement, setReadingAgreement] = useState(false);
  const splashSeen = useSplashSeen();
  const ready = isReady && privacyReady;

  useAccountSync();
  useConsentDependentServices();
  useLinks();
  useChecks();

  return (
    <>
      {ready && <RootStack onAgreementPage={setReadingAgreement} />}
      <RootOverlays />
      {ready && !privacyAgreed && <ConsentDialog visible={!readingAgreement} />}
      <SplashScreen leaving={splashSeen && navigationReady} />
    </>
  );
}

const SPLASH_MS = 500;

/** The splash stays long enough not to flicker, counted from the tap that opened the app. */
function useSplashSeen() {
  const [seen, setSeen] = useState(() => Date.now() - openedAt >= SPLASH_MS);
  useEffect(() => {
    const timer = setTimeout(() => setSeen(true), SPLASH_MS - (Date.now() - openedAt));
    return () => clearTimeout(timer);
  }, []);
  return seen;
}
