/*
 * Signs a person in through the carrier's check of their phone number and tells the caller how to
 * go on. askCarrier asks whether the check is available, opens it, exchanges its token for a
 * session at the server and completes the sign-in. Anything thrown on that way goes to
 * cancelledOrFailed, which tells a cancel from a failure. The steps and outcomes are tracked under
 * one mode, and an end other than 'done' names the entry for the form with a code.
 */
import { track as trackEvent } from '@/core/analytics';
import { loginByAliOneClick } from '@/core/api/accounts';
import type { LoginFormEntry } from '@/core/routes';
import { t } from '@/core/texts';
import { getPhoneOneClickAvailability, startPhoneOneClickLogin } from '@/platform/number-auth';
import { showToast } from '@/ui';
import { tokenOf } from './account';
import { completeSignIn, leaveSignIn } from './complete-sign-in';
import { signInPlace } from './provider-sign-in';
import {
  codeOf,
  resolveLoginErrorCode,
  resolveLoginErrorMessage,
  resolveLoginFailReason,
} from './sign-in-errors';

const mode = 'phone_one_click';
const track = (event: string, properties: object = {}) =>
  trackEvent(event, { mode, ...properties });

/** How it went: signed in, cancelled, or on to the form with a code. */
export type OneClickEnd = 'done' | Exclude<LoginFormEntry, 'direct'>;

/** The carrier tells the phone's own number, so that nobody has to type a code. */
export async function signInByOneClick(protocolChecked: boolean): Promise<OneClickEnd> {
  // The catch covers askCarrier alone, so an error while leaving the screen is not counted as a
  // failed login.
  const end = await askCarrier(protocolChecked).catch(cancelledOrFailed);
  if (end !== 'signed_in') return end;
  track('login_success');
  leaveSignIn();
  return 'done';
}

/**
 * 'signed_in' is kept apart from 'done' because a cancel ends as 'done' too, and a cancel must
 * neither count as a success nor close the sign-in.
 */
async function askCarrier(protocolChecked: boolean): Promise<OneClickEnd | 'signed_in'> {
  const check = await getPhoneOneClickAvailability();
  track('login_one_click_availability_result', {
    available: check.available === true,
    reason: check.reason ?? '',
    errorCode: check.code ?? '',
    configured: check.configured === true,
    appStore: check.appStore ?? '',
  });
  if (!check.available) return 'one_click_unavailable';

  track('login_one_click_auth_start');
  const carrier = await startPhoneOneClickLogin({ protocolChecked });
  const { token, code, vendorName = '' } = carrier;
  // Looked at before the token: someone who wants to use another number goes to the form without a
  // toast about a failure.
  if (carrier.action === 'switchPhone') {
    const reason = 'switch_phone';
    track('login_one_click_auth_result', { result: reason, errorCode: code || reason, reason });
    track('login_fail', { errorCode: reason, reason });
    return 'one_click_switch';
  }
  if (!token) {
    const reason = 'empty_native_token';
    // The carrier's own code, if there is one, goes into the event about its check; login_fail
    // always gets the fixed reason, so these cases can be counted together.
    const errorCode = code || reason;
    track('login_one_click_auth_result', { result: reason, errorCode, reason, vendorName });
    track('login_fail', { errorCode: reason, reason, vendorName });
    return fallBack();
  }

  track('login_submit', { vendorName });
  track('login_one_click_auth_result', { result: 'login_token', vendorName });
  const answer = await loginByAliOneClick({
    token,
    vendorName: vendorName || null,
    ...signInPlace(),
  });
  // The server can answer without a session token. That counts as a failure, and completeSignIn is
  // not reached.
  const session = tokenOf(answer);
  if (!session) {
    track('login_fail', { errorCode: 'empty_token', reason: 'empty_token', vendorName });
    return fallBack();
  }
  // Awaited, so that the session is in place before leaveSignIn moves on, and so that an error in
  // it still reaches the catch above.
  await completeSignIn(session, answer);
  return 'signed_in';
}

function cancelledOrFailed(error: unknown): OneClickEnd {
  const message = resolveLoginErrorMessage(error);
  // A cancel is known by its code or by its words: an error with no code and the message "User
  // canceled" matches too and is tracked with the code 'cancelled'. It ends without a toast, since
  // the person chose it.
  if (codeOf(error) === 'E_USER_CANCEL' || /cancel|取消|700000/i.test(message)) {
    const reason = 'user_cancel';
    const errorCode = codeOf(error) || 'cancelled';
    track('login_one_click_auth_result', { result: reason, errorCode, reason });
    track('login_fail', { errorCode, reason, message, cancelled: true });
    return 'done';
  }
  const failure = {
    errorCode: resolveLoginErrorCode(error),
    reason: resolveLoginFailReason(error),
    message,
  };
  track('login_one_click_auth_result', { result: 'failed', ...failure });
  track('login_fail', failure);
  return fallBack();
}

/**
 * The shared way out for an empty carrier token, an empty session and errors that are no cancel: a
 * toast, then the form.
 */
function fallBack(): OneClickEnd {
  showToast(t('一键登录失败，请使用验证码登录'));
  return 'one_click_fallback';
}
