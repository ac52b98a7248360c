/*
 * Signs in with QQ through the native module and hands out a credential only when both token and
 * openid hold more than blanks.
 */
import { callNative, nativeModule } from './native-module';

export interface QQCredential {
  accessToken: string;
  openid: string;
  unionid: string | null;
}

/**
 * A question that fails counts as no.
 */
export const isQQSignInAvailable = async (): Promise<boolean> =>
  Boolean(await callNative('QQSignIn', 'isQQAvailable').catch(() => false));

export async function startQQSignIn(): Promise<QQCredential> {
  if (!nativeModule('QQSignIn')?.startSignIn) throw new Error('QQ login is unavailable');
  const answer = await callNative('QQSignIn', 'startSignIn');
  const accessToken = String(answer?.accessToken ?? '').trim();
  const openid = String(answer?.openid ?? '').trim();
  if (!accessToken || !openid) throw new Error('QQ login credential is missing');
  // The trimmed values replace the raw ones, and an empty unionid becomes null.
  return { ...answer, accessToken, openid, unionid: answer?.unionid || null };
}
