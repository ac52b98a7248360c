/*
 * Fetches a Google identity token through the native module in a fixed order: configure, check for
 * Play services, sign in. A configuration that succeeded is shared by later calls.
 */
import { buildSettings } from './build-settings';
import { callNative } from './native-module';

export interface GoogleCredential {
  idToken: string;
  email: string | null;
  fullName: string | null;
}

let configured: Promise<unknown> | undefined;

/** Answers nothing when the user cancelled. */
export async function startGoogleSignIn(): Promise<GoogleCredential | null> {
  configured ??= callNative('GoogleSignIn', 'configure', {
    webClientId: buildSettings.googleWebClientId,
    offlineAccess: false,
    scopes: ['email', 'profile'],
  });
  await configured.catch((error) => {
    // Forgets the failure; otherwise each later attempt would meet the same rejected promise.
    configured = undefined;
    throw error;
  });
  await callNative('GoogleSignIn', 'hasPlayServices', { showPlayServicesUpdateDialog: true });

  const answer = await callNative('GoogleSignIn', 'signIn');
  if (answer?.type === 'cancelled') return null;
  // A token of nothing but blanks counts as missing.
  const idToken = answer?.idToken?.trim();
  if (!idToken) throw new Error('Google identity token is missing');
  return { idToken, email: answer?.email || null, fullName: answer?.name || null };
}
