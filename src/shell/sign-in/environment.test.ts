/*
 * Checks what the login environment tells its subscribers, in which order, and what it leaves in
 * the storage. Every test gets its setup from lookAround, which starts a test core, puts WeChat in
 * place and leaves QQ out, and records each state as a line of text. A second setup given the
 * stored values of the first plays the next start of the app.
 */
import { ok, startCore } from '@/core/test-core';

const CACHE = 'ZB_LOGIN_ENVIRONMENT_CACHE_V1';

async function lookAround({ store = 'domestic' as 'domestic' | 'play', stored = new Map() } = {}) {
  const core = startCore({ store, stored });
  core.server.answer = () => ({
    body: ok([{ name: 'login.phone.oneClick.enabled', value: '1' }]),
  });
  jest.doMock('@/platform/wechat', () => ({ isWechatSignInAvailable: async () => true }));
  jest.doMock('@/platform/qq-sign-in', () => ({ isQQSignInAvailable: async () => false }));
  // Imported after the mocks, because jest.doMock is not hoisted and acts on later imports alone.
  const environment = await import('./environment');
  const seen: string[] = [];
  environment.loginEnvironment.subscribe(({ status, result }) => {
    // While loading there is no result, so filter(Boolean) drops the empty source and the line is
    // just 'loading'.
    seen.push([status, result?.source, ...methodsOf(result)].filter(Boolean).join(' '));
  });
  return { ...core, ...environment, seen };
}

const methodsOf = (result: { methods: Record<string, boolean> } | null) =>
  Object.entries(result?.methods ?? {}).flatMap(([name, offered]) => (offered ? [name] : []));

test.each([
  ['domestic', 'ready fresh phone email wechat'],
  ['play', 'ready fresh email google'],
] as const)('the %s build offers its own ways to sign in', async (store, found) => {
  const { preloadLoginEnvironment, seen, calls } = await lookAround({ store });
  // Both calls come before the first has ended, so they must share one promise and one request.
  await Promise.all([preloadLoginEnvironment(), preloadLoginEnvironment()]);
  expect(seen).toEqual(['loading', found]);
  expect(calls).toHaveLength(1);
});

test('what was found at the last start is offered at once, without what may have changed', async () => {
  const before = await lookAround();
  await before.preloadLoginEnvironment();

  const { preloadLoginEnvironment, seen } = await lookAround({ stored: before.stored });
  const { capabilities } = await preloadLoginEnvironment();
  expect(seen).toEqual(['ready cache phone email', 'ready fresh phone email wechat']);
  expect(capabilities.phoneOneClickEnabled).toBe(true);

  // The copy was made for the other store, so it is not shown and this start begins with
  // 'loading'.
  const abroad = await lookAround({ store: 'play', stored: before.stored });
  await abroad.preloadLoginEnvironment();
  expect(abroad.seen[0]).toBe('loading');
});

test('a device that can store nothing still finds out', async () => {
  const { preloadLoginEnvironment, storage, stored } = await lookAround();
  storage.fails = true;
  expect((await preloadLoginEnvironment()).source).toBe('fresh');
  expect(stored.has(CACHE)).toBe(false);
});
