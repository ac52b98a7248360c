/*
 * Checks how version strings are ordered and follows the Android update question from a faked
 * server answer through the check to the mocked question and the address that a button opens.
 * startPrompt builds the core, fakes the module that opens addresses and only then imports the
 * code under test. The clock is faked too, so the cool-down passes when a test says so.
 */
import { ok, startCore } from '../test-core';
import type { AskUser } from './store-update';
import { compareVersions } from './versions';

// Missing parts count as 0, parts are compared as numbers, so 10 is above 9, and what follows the
// digits of a part is dropped.
test.each([
  ['1.2', '1.2.0', 0],
  ['1.10.0', '1.9.9', 1],
  ['2.0.0-beta', '2.0.0', 0],
  [' 1.3.5', '1.10', -1],
  ['', '0.0.0', 0],
  ['1.0.0.1', '1.0.0', 1],
])('version "%s" beside "%s": %d', (first, second, expected) => {
  expect(compareVersions(first, second)).toBe(expected);
});

/**
 * No cool-down is given here, so the built-in 48 hours hold.
 */
const wanted = {
  appUpdateEnabled: '1',
  appUpdateAndroidMinVersion: '3.2',
  appUpdateAndroidUrl: 'https://store.example/app',
  appUpdateAndroidFallbackUrl: 'https://www.example/app',
};

async function startPrompt(
  config: Record<string, string> = wanted,
  options: Parameters<typeof startCore>[0] = {},
) {
  // The options come last: a stored map given there replaces this one as a whole.
  const core = startCore({ stored: new Map([['ZB_PRIVACY_POLICY_AGREED', 'true']]), ...options });
  const entries = Object.entries(config).map(([name, value]) => ({ name, value }));
  core.server.answer = () => ({ body: ok(entries) });
  const openUrl = jest.fn(async (_url: string) => {});
  // Unlike jest.mock this is not hoisted, so it must stand before the import that is to see it.
  jest.doMock('@/platform/open-url', () => ({ openUrl }));
  const { checkAndPromptAppUpdate } = await import('./store-update');
  const askUser = jest.fn<void, Parameters<AskUser>>();
  const check = (mayAsk?: () => boolean) => checkAndPromptAppUpdate(askUser, mayAsk);
  return { ...core, openUrl, askUser, check };
}

beforeEach(() => jest.useFakeTimers({ now: Date.parse('2026-03-05T10:00:00Z') }));
afterEach(() => jest.useRealTimers());

test('an old app asks once, and again after the cool-down or for a newer version', async () => {
  const { check, askUser, server } = await startPrompt();
  // The second check finds the first still busy and returns without a question.
  await Promise.all([check(), check()]);
  expect(askUser).toHaveBeenCalledTimes(1);
  await check(); // while the question is still there
  const [title, , [later], options] = askUser.mock.calls[0]!;
  expect(title).toBe('New version available');
  // An answer frees the busy flag; from here on the stored time alone holds the question back.
  later?.onPress();

  await check();
  expect(askUser).toHaveBeenCalledTimes(1);
  // Exactly the cool-down, and that is enough, since the limit itself counts as due.
  jest.advanceTimersByTime(48 * 3_600_000);
  await check();
  expect(askUser).toHaveBeenCalledTimes(2);
  // Closing the question without a button must free the flag as well, or the next check would
  // return at once.
  options.onDismiss();

  // The stored record is for 3.2, so a demand for 3.3 is due although no time has passed.
  const raised = Object.entries({ ...wanted, appUpdateAndroidMinVersion: '3.3' });
  server.answer = () => ({ body: ok(raised.map(([name, value]) => ({ name, value }))) });
  await check();
  expect(askUser).toHaveBeenCalledTimes(3);
});

test('who wants the update gets to a store, by the second address if the first fails', async () => {
  const { check, askUser, openUrl } = await startPrompt();
  // Fails the first call alone; the second address opens.
  openUrl.mockRejectedValueOnce(new Error('no store'));
  await check();
  askUser.mock.calls[0]?.[2][1]?.onPress();
  // No time has to pass, but the rejected promise needs its turn before the second address is
  // tried.
  await jest.advanceTimersByTimeAsync(0);
  expect(openUrl.mock.calls).toEqual([
    [wanted.appUpdateAndroidUrl],
    [wanted.appUpdateAndroidFallbackUrl],
  ]);
});

test.each([
  ['an app that is new enough', { ...wanted, appUpdateAndroidMinVersion: '3.1' }, {}],
  ['a server that does not ask', { ...wanted, appUpdateEnabled: 'yes' }, {}],
  ['no address', { ...wanted, appUpdateAndroidUrl: '' }, {}],
  ['an iPhone', wanted, { platform: 'ios' }],
] as const)('%s is left alone', async (_, config, options) => {
  const { check, askUser } = await startPrompt(config, options);
  await check();
  expect(askUser).not.toHaveBeenCalled();
});

test('who is in the middle of something is asked when they are done', async () => {
  const { check, askUser } = await startPrompt();
  // A refusal comes before anything is stored, so no cool-down starts and the next check may ask.
  await check(() => false);
  expect(askUser).not.toHaveBeenCalled();
  await check();
  expect(askUser).toHaveBeenCalledTimes(1);
});

test('without a network nothing is asked, and the next return checks again', async () => {
  const { check, askUser, server } = await startPrompt();
  const { answer } = server;
  // A check that fails must release the busy flag, else the second one would do nothing.
  server.answer = () => new Error('offline');
  await check();
  server.answer = answer;
  await check();
  expect(askUser).toHaveBeenCalledTimes(1);
});

// Text that is not JSON is shown as it is. JSON that is no object, such as 42, falls back to the
// app's own title, and so does an object without a usable language.
test.each([
  ['Update!', 'Update!'],
  ['{"en":" Now ","zh-CN":"现在"}', 'Now'],
  ['{"zh-CN":"现在"}', '现在'],
  ['{"fr":"Oui"}', 'New version available'],
  ['"quoted"', 'New version available'],
  ['42', 'New version available'],
])('the title %s shows as "%s"', async (appUpdateTitle, shown) => {
  const { check, askUser } = await startPrompt({ ...wanted, appUpdateTitle });
  await check();
  expect(askUser.mock.calls[0]?.[0]).toBe(shown);
});
