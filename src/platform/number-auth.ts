/*
 * Signs a person in through the carrier's check. Availability comes back as data with a reason,
 * whereas starting throws when the native method is absent; in both, a native call that fails
 * rejects.
 */
import { clientPlatform } from './client-platform';
import { callNative, nativeModule } from './native-module';

export interface OneClickAvailability {
  available: boolean;
  reason?: string;
  code?: string;
  configured?: boolean;
  appStore?: string;
}

export interface OneClickAnswer {
  /** "switchPhone" when the user chose to sign in with another number. */
  action?: string;
  token?: string;
  code?: string;
  vendorName?: string;
}

/** The carrier's check of the phone's own number, instead of a code. */
export async function getPhoneOneClickAvailability(): Promise<OneClickAvailability> {
  if (clientPlatform() !== 'android') return { available: false, reason: 'non_android_platform' };
  const module = nativeModule('AliyunNumberAuth');
  const build = { configured: module?.configured, appStore: module?.appStore };
  if (!module?.isOneClickAvailable) {
    return { available: false, reason: 'native_module_missing', ...build };
  }
  const answer = await callNative('AliyunNumberAuth', 'isOneClickAvailable');
  // Later spreads win: the native answer replaces the default false, and the build's two values
  // replace the answer's, even when they are undefined.
  return { available: false, ...answer, ...build };
}

export async function startPhoneOneClickLogin(
  options: { protocolChecked?: boolean } = {},
): Promise<OneClickAnswer> {
  if (!nativeModule('AliyunNumberAuth')?.startOneClickLogin) {
    throw new Error('Phone one-click login is unavailable');
  }
  // A missing answer becomes an empty object, so callers can read its fields without a check.
  return (await callNative('AliyunNumberAuth', 'startOneClickLogin', options)) ?? {};
}
