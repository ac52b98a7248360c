/*
 * Signs people in through an outside provider and the server's check of what it says. What differs
 * between the providers lies in the parties table: how to get a credential, which server call
 * takes it, how a cancel reads and which texts to show. askParty runs the chosen entry and
 * completes the sign-in, while tellFailure turns an error into an event and, where there is a text
 * for it, a toast. Both answer false when nobody was signed in, so the success event and the way
 * out of the screen hang on a single true.
 */
import { track } from '@/core/analytics';
import { loginByGoogle, loginByQQ, loginByWechat, type SignInAnswer } from '@/core/api/accounts';
import { getLoginLocalePayload } from '@/core/settings/client-identity';
import { t } from '@/core/texts';
import type { TextKey } from '@/core/texts/text-keys';
import { startGoogleSignIn } from '@/platform/google-sign-in';
import { startQQSignIn } from '@/platform/qq-sign-in';
import { startWechatSignIn } from '@/platform/wechat';
import { showToast } from '@/ui';
import { tokenOf } from './account';
import { completeSignIn, leaveSignIn } from './complete-sign-in';
import {
  resolveLoginErrorCode,
  resolveLoginErrorMessage,
  resolveLoginFailReason,
} from './sign-in-errors';

export type Provider = 'google' | 'wechat' | 'qq';

/** An outside party says who somebody is, and the server checks what it says. */
interface Party {
  /** Answers "cancelled" when the person thought better of it. */
  signIn(submitting: () => void): Promise<SignInAnswer | 'cancelled'>;
  /** Some tell a cancel as an error, each in words or numbers of its own. */
  cancelled: RegExp;
  cancelText?: TextKey;
  failText: TextKey;
}

/**
 * Joins the two halves of a sign-in, first the provider's app, then the server. Errors of either
 * half pass through to the caller.
 */
const asking =
  <Credential>(
    ask: () => Promise<Credential | null>,
    signIn: (credential: Credential) => Promise<SignInAnswer>,
  ): Party['signIn'] =>
  async (submitting) => {
    const credential = await ask();
    if (!credential) return 'cancelled';
    // Called between the halves, so that login_submit is tracked only once there is a credential
    // to send.
    submitting();
    return signIn(credential);
  };

/** Every provider's sign-in tells it, whatever the phone. */
export const signInPlace = () => ({ platform: 'android' as const, ...getLoginLocalePayload() });

/**
 * signInPlace is spread last, so its fields win over equal names in a credential, and it is called
 * anew for each sign-in. A new provider needs an entry here as well as a name in the Provider
 * type; the Record makes the compiler ask for it.
 */
const parties: Record<Provider, Party> = {
  google: {
    signIn: asking(startGoogleSignIn, (google) => loginByGoogle({ ...google, ...signInPlace() })),
    cancelled: /cancel|取消/i,
    failText: 'Google 登录失败，请稍后重试',
  },
  wechat: {
    signIn: asking(startWechatSignIn, (wechat) => loginByWechat({ ...wechat, ...signInPlace() })),
    cancelled: /cancel|取消|-2/i,
    failText: '微信登录失败，请稍后重试',
  },
  qq: {
    signIn: asking(startQQSignIn, ({ accessToken, openid, unionid }) =>
      loginByQQ({ accessToken, openid, unionid, ...signInPlace() }),
    ),
    cancelled: /cancel|取消|-2|700000/i,
    cancelText: 'QQ登录已取消',
    failText: 'QQ登录失败，请稍后重试',
  },
};

export async function signInByProvider(mode: Provider) {
  const signedIn = await askParty(mode).catch((error) => tellFailure(mode, error));
  if (!signedIn) return;
  track('login_success', { mode });
  leaveSignIn();
}

async function askParty(mode: Provider) {
  const { signIn, failText } = parties[mode];
  const answer = await signIn(() => track('login_submit', { mode }));
  // An empty credential ends silently, with neither an event nor a toast.
  if (answer === 'cancelled') return false;
  const token = tokenOf(answer);
  if (!token) {
    track('login_fail', { mode, errorCode: 'empty_token', reason: 'empty_token' });
    showToast(t(failText));
    return false;
  }
  // Awaited inside askParty, so that a failure to store the session is told by tellFailure instead
  // of being followed by login_success.
  await completeSignIn(token, answer);
  return true;
}

function tellFailure(mode: Provider, error: unknown) {
  const { cancelled, cancelText, failText } = parties[mode];
  const message = resolveLoginErrorMessage(error);
  const errorCode = resolveLoginErrorCode(error);
  // Code and message are tested as one text, so either can give the cancel away. With WeChat, the
  // code '-2' is enough even when the message is empty.
  if (cancelled.test(`${errorCode} ${message}`)) {
    track('login_fail', { mode, errorCode, reason: 'user_cancel', message, cancelled: true });
    // Of the three, QQ alone has a text for a cancel; the others just stay on the screen.
    if (cancelText) showToast(t(cancelText));
    return false;
  }
  const reason = resolveLoginFailReason(error);
  // Just for WeChat is a missing app told apart: the event then carries 'not_installed' as its
  // code, and the toast names the cause instead of asking to try later.
  const missing = mode === 'wechat' && reason === 'not_installed';
  track('login_fail', { mode, errorCode: missing ? reason : errorCode, reason, message });
  showToast(t(missing ? '当前设备未安装微信' : failText));
  return false;
}
