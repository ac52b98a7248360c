import type { SignInAnswer } from '@/core/api/accounts';
import type { TextKey } from '@/core/texts/text-keys';

export type AccountMode = 'phone' | 'email';

/** Mainland-China mobile numbers; the form shows the prefix +86 itself. */
const isValidPhoneNumber = (text: string) => /^1[3-9]\d{9}$/.test(text);

const isValidEmail = (text: string) =>
  /^[A-Za-z0-9+_.-]+@[A-Za-z0-9.-]+\.[A-Za-z]{2,6}$/.test(text);

/** What is wrong with the account, if anything. */
export function accountProblem(mode: AccountMode, account: string): TextKey | null {
  if (mode === 'phone') {
    if (!account) return '请输入手机号';
    return isValidPhoneNumber(account) ? null : '请输入正确的手机号';
  }
  if (!account) return '请输入邮箱';
  return isValidEmail(account) ? null : '请输入正确的邮箱';
}

export const normalizeInviteCode = (text: string) => text.toUpperCase().replace(/[^0-9A-Z]/g, '');

export function formatPhoneForDisplay(text: string) {
  const digits = text.replace(/\D/g, '');
  return digits.length === 11 ? digits.replace(/^(.{3})(.{4})/, '$1 $2 ') : digits;
}

/** The new session's token; an answer without one signs nobody in. */
export const tokenOf = (answer: (Partial<SignInAnswer> & { token?: string }) | null | undefined) =>
  answer?.accessToken || answer?.token;
