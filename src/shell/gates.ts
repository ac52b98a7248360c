import { useStore } from 'zustand';
import { createStore } from 'zustand/vanilla';
import { auth } from '@/core/auth';
import { hasAgreedPrivacyPolicy } from '@/core/consent';
import { type FirstRoute, routesAfterGuide } from '@/hand-over';

/** What must be known before the app does anything for a person; who is signed in tells `auth`. */
export const gates = createStore(() => ({
  /** The stored consent has been read. */
  privacyReady: false,
  privacyAgreed: false,
  /** Screens can be opened. */
  navigationReady: false,
  /** What the app opens with. */
  firstRoutes: [{ name: 'Main' }] as FirstRoute[],
}));

/** A consent that cannot be read counts as none: the person is asked again. */
export async function readConsent() {
  const privacyAgreed = await hasAgreedPrivacyPolicy().catch(() => false);
  if (privacyAgreed) await findFirstRoutes();
  gates.setState({ privacyAgreed, privacyReady: true });
}

/** Somebody may be in the phone's settings while the app is stopped, or built anew in another language. */
export const findFirstRoutes = () =>
  routesAfterGuide().then(
    (firstRoutes) => gates.setState({ firstRoutes }),
    () => {},
  );

const allOpen = (
  { isReady }: { isReady: boolean },
  { privacyReady, privacyAgreed, navigationReady }: ReturnType<typeof gates.getState>,
) => isReady && privacyReady && privacyAgreed && navigationReady;

/** Somebody who has agreed sees the app's screens: now it may do things by itself. */
export const isAppOpen = () => allOpen(auth.getState(), gates.getState());
export const useAppOpen = () => allOpen(useStore(auth), useStore(gates));
