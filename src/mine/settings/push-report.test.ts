/*
 * Runs the push report against a made-up phone and checks its wording and what it keeps back.
 */
import { startCore } from '@/core/test-core';

const token = 'session-token-1234567890';

// The report pauses while it runs; with a faked clock the tests need not wait for it.
jest.useFakeTimers();

/**
 * The phone is put in place before the report is imported and run. The promise is awaited only
 * after the clock has moved, or the pause would never end; 10,000 ms covers the pause of 1,200 and
 * the binding timeout of 8,000 together.
 */
async function report(phone: object | null, locale = 'zh-CN') {
  const stored = new Map([
    ['KRUserAppToken', token],
    ['ZB_PRIVACY_POLICY_AGREED', 'true'],
  ]);
  const core = startCore({
    locale,
    stored,
    session: { token, userId: '7' },
    deployment: 'own-key',
  });
  Object.assign(core.updateService, { getPackage: async () => null });
  const { NativeModules } = await import('react-native');
  NativeModules.PushModule = phone;
  const { gatherPushReport } = await import('./push-report');
  const gathered = gatherPushReport(true);
  await jest.advanceTimersByTimeAsync(10_000);
  return gathered;
}

test('a build without notifications says so, and gives no secret away', async () => {
  const { text, updateCheckUrl } = await report(null);
  const lines = text.split('\n');
  // The last entry has no line break, so split adds no empty line to the 24.
  expect(lines).toHaveLength(24);
  expect(lines.slice(-3)).toEqual(['token长度: 0', '绑定结果: 失败或无token', '注册错误: 无']);
  expect(lines).toContain('方法(getAuth/register/getToken): 0/0/0');
  expect(text).not.toContain(token.slice(0, 6));
  expect(text).not.toContain('own-key');
  expect(updateCheckUrl).toBeNull(); // nobody knows the server of the updates
});

test('a phone with notifications is told apart, and its token stays its own', async () => {
  const deviceToken = 'device-token-abc';
  const { text } = await report({ getDeviceToken: async () => deviceToken }, 'en-US');
  expect(text).toContain(`length: ${deviceToken.length}`);
  expect(text).not.toContain(deviceToken);
  // A Han character here would mean an entry left untranslated.
  expect(text).not.toMatch(/\p{Script=Han}/u);
});
