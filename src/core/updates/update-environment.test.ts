/*
 * Checks how the build's key and the stored choice settle the environment for updates, and which
 * deployment name and key belong to each platform and store. The code under test is imported after
 * startCore, so that it meets the settings of that test.
 */
import { startCore } from '../test-core';

// A known key wins over what is stored, an unknown or empty one leaves the choice to it, and a
// stored word such as "staging" ends as "prod".
test.each([
  ['android-play-staging', 'prod', 'test'],
  ['android-domestic-production', 'test', 'prod'],
  ['unknown', 'test', 'test'],
  ['', 'staging', 'prod'],
])('a build for "%s" with "%s" stored follows %s', async (deployment, stored, expected) => {
  const core = startCore({ deployment, stored: new Map([['ZB_API_ENV', stored]]) });
  const { hydrateCodePushEnvironment } = await import('./update-environment');
  expect(await hydrateCodePushEnvironment()).toBe(expected);
  // The result is written under both names, even where something else was stored before.
  expect([core.stored.get('ZB_CODEPUSH_ENV'), core.stored.get('ZB_API_ENV')]).toEqual([
    expected,
    expected,
  ]);
});

test('a storage that fails follows production', async () => {
  startCore().storage.fails = true;
  const { hydrateCodePushEnvironment } = await import('./update-environment');
  expect(await hydrateCodePushEnvironment()).toBe('prod');
});

test.each([
  ['android', 'play', 'test', 'Staging-Play', 'android-play-staging'],
  ['android', 'domestic', 'prod', 'Production-Domestic', 'android-domestic-production'],
  ['ios', 'domestic', 'prod', 'Production', 'ios-production'],
] as const)('%s, %s, %s takes updates from %s', async (platform, store, of, name, key) => {
  startCore({ platform, store });
  const updates = await import('./update-environment');
  expect(updates.getCodePushDeploymentName(of)).toBe(name);
  expect(updates.getCodePushDeploymentKey(of)).toBe(key);
});
