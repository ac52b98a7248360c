/*
 * Checks the version, locale, device facts and device id that the app tells of itself. Each test
 * calls startCore first and imports the module afterwards, because the module keeps the version
 * and the id in variables that would outlive a single case.
 */
import { startCore } from '../test-core';

test.each([
  ['android', '', '1.0', '1.0'],
  ['android', '1.0', '2.0', '1.0'],
  ['ios', '1.0', '2.0', '1.9.0'],
  ['ios', '3.1.0', '', '3.1.0'],
] as const)(
  '%s with "%s" from the updates and "%s" of its own is %s',
  async (platform, updated, version, expected) => {
    const { updateService } = startCore({ platform, version });
    updateService.getConfiguration = async () => ({ deploymentKey: '', appVersion: updated });
    const { getAppVersion } = await import('./client-identity');
    expect(await getAppVersion()).toBe(expected);
  },
);

test('a phone that cannot tell the version is asked again', async () => {
  startCore({ version: '' });
  const { getAppVersion } = await import('./client-identity');
  await expect(getAppVersion()).rejects.toThrow('Android native app version is unavailable');
  const { appConfig } = await import('@/platform/app-config');
  // The failed call has kept nothing, so this new answer is read.
  appConfig.appVersion = () => '3.1.0';
  expect(await getAppVersion()).toBe('3.1.0');
});

// "de" has no region and gets none; the empty setting falls through to the runtime, which must be
// en-US here.
test.each([
  ['zh-CN', { locale: 'zh-CN', region: 'CN' }],
  ['de', { locale: 'de', region: '' }],
  // Then the runtime knows.
  ['', { locale: 'en-US', region: 'US' }],
])('the device set to "%s" tells %j', async (locale, expected) => {
  startCore({ locale });
  const { getLoginLocalePayload } = await import('./client-identity');
  expect(getLoginLocalePayload()).toEqual({
    ...expected,
    timezone: Intl.DateTimeFormat().resolvedOptions().timeZone,
  });
});

test('a device tells what it knows of itself', async () => {
  startCore();
  const facts = { brand: ' Fern ', manufacturer: '', model: null, osVersion: '14', apiLevel: 34 };
  jest.doMock('@/platform/device', () => ({ deviceFacts: () => facts }));
  // doMock counts only for modules loaded after it, so those already loaded are dropped.
  jest.resetModules();
  const { getDeviceInfoProperties } = await import('./client-identity');
  expect(getDeviceInfoProperties()).toEqual({
    deviceBrand: 'Fern',
    osVersion: '14',
    osBuildVersion: '34',
    osName: 'Android',
  });
});

test('calls at the same moment make one device id, and a failed one is tried again', async () => {
  // A blank stored id counts as none.
  const { stored, storage } = startCore({ stored: new Map([['ZB_CLIENT_DEVICE_ID', '  ']]) });
  const { getOrCreateDeviceId } = await import('./client-identity');
  storage.fails = true;
  await expect(getOrCreateDeviceId()).rejects.toThrow();
  storage.fails = false;
  const ids = await Promise.all([getOrCreateDeviceId(), getOrCreateDeviceId()]);
  // The set has one member only if both answers and the stored text are equal.
  expect(new Set([...ids, stored.get('ZB_CLIENT_DEVICE_ID')]).size).toBe(1);
});
