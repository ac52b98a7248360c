/*
 * Turns whatever a sign-in throws into a code, a short message and a reason for the events and
 * texts. The thrown value may be anything, so codes and messages are read with care for values
 * that are no Error. Reasons come from patterns tested in a fixed order, and the first match wins.
 */
import { textOf } from '@/core/foreign-values';
/** What the failing party calls it; often nothing. */
export const codeOf = (error: unknown) => textOf((error as { code?: unknown } | null)?.code);
const messageOf = (error: unknown) => (error instanceof Error ? error.message : textOf(error));

/**
 * An Error without a code gives its name, such as 'TypeError'; anything else without one gives
 * 'unknown'.
 */
export const resolveLoginErrorCode = (error: unknown) =>
  codeOf(error) || (error instanceof Error && error.name) || 'unknown';

export const resolveLoginErrorMessage = (error: unknown) => messageOf(error).trim().slice(0, 200);

export type FailReason = 'user_cancel' | 'not_installed' | 'network' | 'unknown';

/** The outside parties tell a cancel in words and numbers of their own. */
export function resolveLoginFailReason(error: unknown): FailReason {
  const message = messageOf(error);
  // Tested first, so "network request cancelled" is a cancel and not a network failure.
  if (/cancel|取消|-2|700000/i.test(`${codeOf(error)} ${message}`)) return 'user_cancel';
  if (/not installed|未安装/i.test(message)) return 'not_installed';
  // An aborted request may have a message without any of the network words, so its name is asked
  // as well.
  if (isNetworkError(message) || resolveLoginErrorCode(error) === 'AbortError') return 'network';
  return 'unknown';
}

/** Of a sign-in by code. */
export function resolveCodeFailReason(error: unknown) {
  const text = `${resolveLoginErrorCode(error)} ${messageOf(error)}`;
  // Goes before the network test: "sms timeout" counts as a matter of the code.
  if (/验证码|code|sms|verification|20002|20208/i.test(text)) return 'verification_code';
  return isNetworkError(text) ? 'network' : 'unknown';
}

const isNetworkError = (text: string) =>
  /network|timeout|abort|failed to fetch|timed out/i.test(text);

export const isAbort = (error: unknown) =>
  error instanceof Error && (error.name === 'AbortError' || /abort/i.test(error.message));
