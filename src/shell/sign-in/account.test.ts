/*
 * Pins the account rules: empty and malformed input get different messages, and phone numbers are
 * checked as bare digits without spaces or prefix.
 */
import { accountProblem, formatPhoneForDisplay, normalizeInviteCode } from './account';

test.each([
  ['phone', '13812345678', null],
  ['phone', '', '请输入手机号'],
  ['phone', '12812345678', '请输入正确的手机号'],
  ['phone', '138 1234 5678', '请输入正确的手机号'],
  ['phone', '+8613812345678', '请输入正确的手机号'],
  ['email', 'ada.l+1@mail.example.com', null],
  ['email', '', '请输入邮箱'],
  ['email', 'ada@example', '请输入正确的邮箱'],
  ['email', 'ada @example.com', '请输入正确的邮箱'],
] as const)('%s "%s"', (mode, account, problem) => {
  expect(accountProblem(mode, account)).toBe(problem);
});

test('a number shows in groups, an invite code in capitals', () => {
  expect(formatPhoneForDisplay('13812345678')).toBe('138 1234 5678');
  // Fewer than eleven digits stay ungrouped; only the separator is dropped.
  expect(formatPhoneForDisplay('138-12')).toBe('13812');
  expect(normalizeInviteCode(' ab-c 9é')).toBe('ABC9');
});
