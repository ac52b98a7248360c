import { createStore } from 'zustand/vanilla';
import { hasAgreedPrivacyPolicy } from '@/core/consent';

/** What must be known before the app does anything for a person; who is signed in tells `auth`. */
export const gates = createStore(() => ({
  /** The stored consent has been read. */
  privacyReady: false,
  privacyAgreed: false,
  /** Screens can be opened. */
  navigationReady: false,
}));

/** A consent that cannot be read counts as none: the person is asked again. */
export async function readConsent() {
  const privacyAgreed = await hasAgreedPrivacyPolicy().catch(() => false);
  gates.setState({ privacyAgreed, privacyReady: true });
}
