/*
 * Checks which server the app calls, how the stored environment is chosen and how media addresses
 * are completed. The environment variables are set and startCore is called before each import,
 * since the hosts are worked out once, when their module loads.
 */
import { startCore } from '../test-core';

beforeEach(() => {
  Object.assign(process.env, {
    EXPO_PUBLIC_API_GLOBAL_PROD: 'https://global.example',
    EXPO_PUBLIC_API_GLOBAL_TEST: 'https://global-test.example/',
    EXPO_PUBLIC_API_DOMESTIC_PROD: 'https://domestic.example',
    EXPO_PUBLIC_API_DOMESTIC_TEST: 'https://domestic-test.example',
    EXPO_PUBLIC_API_TEST_ADDRESS: '10.1.2.3',
  });
});

// The region matters only in the test environment: zh-TW moves a domestic build to the global test
// server, while en-US in production stays on the domestic one. The slash at the end of the global
// test address must be gone.
test.each([
  ['domestic', 'prod', 'en-US', 'https://domestic.example', false],
  ['domestic', 'test', 'zh-CN', 'https://domestic-test.example', true],
  ['domestic', 'test', 'zh-TW', 'https://global-test.example', true],
  ['play', 'prod', 'zh-CN', 'https://global.example', false],
  ['play', 'test', 'zh-CN', 'https://global-test.example', true],
] as const)('a %s build in %s, set to %s, calls %s', async (store, env, locale, host, isTest) => {
  startCore({ store, locale, stored: new Map([['ZB_API_ENV', env]]) });
  const { apiBaseUrl, hydrateApiEnvironment, isTestApiBaseUrl } = await import('./environment');
  await hydrateApiEnvironment();
  expect(apiBaseUrl()).toBe(host);
  expect(isTestApiBaseUrl()).toBe(isTest);
  // The host name is searched for inside the address, so scheme, port and path do not matter.
  expect(isTestApiBaseUrl('http://10.1.2.3:8080/x')).toBe(true);
});

// 'TEST' is not exactly 'test' and is passed over, so the value of the API calls decides.
test.each([
  ['test', 'prod', 'test'],
  ['TEST', 'test', 'test'],
  [null, null, 'prod'],
])('updates %s and calls %s make %s', async (updates, calls, expected) => {
  const stored = new Map<string, string>();
  if (updates) stored.set('ZB_CODEPUSH_ENV', updates);
  if (calls) stored.set('ZB_API_ENV', calls);
  startCore({ stored });
  const { hydrateApiEnvironment } = await import('./environment');
  expect(await hydrateApiEnvironment()).toBe(expected);
  // The choice is written back under both keys, even when neither was there.
  expect([stored.get('ZB_CODEPUSH_ENV'), stored.get('ZB_API_ENV')]).toEqual([expected, expected]);
});

test('a storage that fails starts the app in production', async () => {
  startCore().storage.fails = true;
  const { hydrateApiEnvironment } = await import('./environment');
  expect(await hydrateApiEnvironment()).toBe('prod');
});

// A scheme counts in any case, a leading '//' gets https, and a path is joined by one slash
// although the base ends in two.
test.each([
  ['', ''],
  ['  ', ''],
  ['//cdn.example/a.png', 'https://cdn.example/a.png'],
  ['data:image/png;base64,AA', 'data:image/png;base64,AA'],
  ['Content://media/7', 'Content://media/7'],
  ['//', 'https://'],
  ['/files/a.png', 'https://api.example/files/a.png'],
  ['files/a.png ', 'https://api.example/files/a.png'],
])('the medium "%s" lies at "%s"', async (reference, address) => {
  const { resolveRemoteMediaUri } = await import('./environment');
  expect(resolveRemoteMediaUri(reference, 'https://api.example//')).toBe(address);
});
