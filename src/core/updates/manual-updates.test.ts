/*
 * Runs the manual update flow from check to install, with the app lifecycle mocked and the update
 * service's answers set by the tests. startUpdates prepares the core, mocks the lifecycle, imports
 * the module and records what a subscriber hears. The tests then assign checkForUpdate to choose
 * what is found, and compare results, error codes and the snapshot. Some hold an answer back or
 * make two calls at once, to check which call may change the shared state.
 */
import type { AvailableUpdate } from '@/platform/update-service';
import { startCore } from '../test-core';

async function startUpdates(options: Parameters<typeof startCore>[0] = {}) {
  const core = startCore(options);
  const lifecycle = { canExit: () => true, exitForCodePushInstall: jest.fn(async () => {}) };
  // Unlike jest.mock, doMock is not lifted to the top, so the module has to be imported
  // dynamically after it to receive this lifecycle.
  jest.doMock('@/platform/app-lifecycle', () => ({ appLifecycle: lifecycle }));
  const updates = await import('./manual-updates');
  const shown: [string, number | null][] = [];
  updates.subscribeManualCodePush(({ status, downloadProgressPercent }) =>
    shown.push([status, downloadProgressPercent]),
  );
  return { ...core, ...updates, lifecycle, shown };
}

const install = jest.fn(async () => {});
const update = (label = 'v2', more: Partial<AvailableUpdate> = {}): AvailableUpdate => ({
  label,
  failedInstall: false,
  async download(onProgress) {
    // A total of 0 gives no percentage. The second report gives 512 / 2048, which is 25 percent.
    onProgress?.({ receivedBytes: 512, totalBytes: 0 });
    onProgress?.({ receivedBytes: 512, totalBytes: 2048 });
    return { label, packageHash: `${label}-hash`, install };
  },
  ...more,
});

test('an update is found, loaded with its percentage and installed by leaving the app', async () => {
  const { updateService, shown, lifecycle, ...updates } = await startUpdates();
  const ask = jest.fn(async () => update());
  updateService.checkForUpdate = ask;

  // The second call comes before the first has ended, so both share one check and the service is
  // asked once.
  const both = [updates.checkAndDownloadManualUpdate(), updates.checkAndDownloadManualUpdate()];
  expect(await Promise.all(both)).toEqual(
    Array(2).fill({ kind: 'downloaded', packageLabel: 'v2' }),
  );
  expect(ask.mock.calls).toEqual([['android-domestic-production']]);
  // The first entry comes from subscribing. The two equal downloading entries are the start of the
  // download and the report without a total.
  expect(shown).toEqual([
    ['idle', null],
    ['checking', null],
    ['downloading', null],
    ['downloading', null],
    ['downloading', 25],
    ['ready_to_install', 100],
  ]);
  // A package that is held already is reported without asking the service again.
  expect(await updates.checkAndDownloadManualUpdate()).toEqual({
    kind: 'ready_to_install',
    packageLabel: 'v2',
  });
  expect(ask).toHaveBeenCalledTimes(1);

  await updates.installDownloadedManualUpdate();
  expect(install).toHaveBeenCalledTimes(1);
  expect(lifecycle.exitForCodePushInstall).toHaveBeenCalledTimes(1);
});

test('an app that cannot be left keeps its update ready', async () => {
  const { updateService, lifecycle, ...updates } = await startUpdates();
  await expect(updates.installDownloadedManualUpdate()).rejects.toThrow('no-downloaded-package');
  updateService.checkForUpdate = async () => update();
  await updates.checkAndDownloadManualUpdate();
  // The refusal comes after install() has run, so this covers the way back from installing to
  // ready_to_install. The byte count of the download survives it.
  lifecycle.canExit = () => false;

  const error = await updates.installDownloadedManualUpdate().catch((thrown) => thrown);

  expect(updates.getManualCodePushErrorCode(error)).toBe('install_failed');
  expect(updates.getManualCodePushSnapshot()).toMatchObject({
    status: 'ready_to_install',
    downloadedPackageLabel: 'v2',
    downloadedPackageHash: 'v2-hash',
    downloadReceivedBytes: 512,
  });
});

test.each([
  ['check_failed', () => Promise.reject(new Error(' offline '))],
  [
    'download_failed',
    async () => update('v2', { download: () => Promise.reject(new Error('offline')) }),
  ],
])('%s leaves everything as if nothing had been asked', async (code, checkForUpdate) => {
  const { updateService, ...updates } = await startUpdates();
  updateService.checkForUpdate = checkForUpdate;
  const error = await updates.checkAndDownloadManualUpdate().catch((thrown) => thrown);
  expect([updates.getManualCodePushErrorCode(error), error.message]).toEqual([code, 'offline']);
  expect(updates.getManualCodePushSnapshot().status).toBe('idle');
  // A second check has to get through, which shows that the failed one no longer occupies the
  // running slot.
  updateService.checkForUpdate = async () => null;
  expect(await updates.checkAndDownloadManualUpdate()).toEqual({ kind: 'up_to_date' });
});

test('an update that did not run before is cleared and loaded again once', async () => {
  const { updateService, stored, ...updates } = await startUpdates();
  updateService.checkForUpdate = async () => update(' v2 ', { failedInstall: true });
  const failed = { kind: 'failed_update_ignored', packageLabel: 'v2' };
  expect(await updates.checkAndDownloadManualUpdate()).toEqual(failed);
  expect(updates.getManualCodePushSnapshot().failedPackageLabel).toBe('v2');

  updateService.checkForUpdate = async () => update();
  // Both retries start together. The first raises the stored count from 0 to 1, and the second
  // finds the limit of 1 reached, so updates are cleared once.
  const retries = [1, 2].map(() => updates.clearFailedManualUpdateAndRetry('v2'));
  expect((await Promise.all(retries)).map(({ kind }) => kind)).toEqual([
    'downloaded',
    'failed_update_ignored',
  ]);
  expect(updateService.clearUpdates).toHaveBeenCalledTimes(1);
  expect(stored.get('ZB_CODEPUSH_FAILED_RETRY_COUNTS')).toBe('{"v2":1}');
  expect(await updates.canRetryFailedManualUpdate('v2')).toBe(false);
  // Retries are counted by label, so v3 still has its own.
  expect(await updates.canRetryFailedManualUpdate('v3')).toBe(true);
});

test('a check that a clean retry has replaced changes nothing any more', async () => {
  const { updateService, ...updates } = await startUpdates();
  let answerOld!: (found: AvailableUpdate) => void;
  updateService.checkForUpdate = () => new Promise((resolve) => (answerOld = resolve));
  const old = updates.checkAndDownloadManualUpdate();
  // Lets the pending promise steps run until checkForUpdate has been called. Before that,
  // answerOld is not assigned.
  await new Promise(setImmediate);

  let answerNew!: (found: AvailableUpdate | null) => void;
  updateService.checkForUpdate = () => new Promise((resolve) => (answerNew = resolve));
  const retry = updates.clearFailedManualUpdateAndRetry('v1');
  await new Promise(setImmediate);

  answerOld(update('old'));
  // The replaced check still answers its own caller, but the snapshot stays with the new check,
  // which is waiting for its answer.
  expect(await old).toEqual({ kind: 'downloaded', packageLabel: 'old' });
  expect(updates.getManualCodePushSnapshot().status).toBe('checking');
  answerNew(update('new'));
  await retry;
  expect(updates.getManualCodePushSnapshot().downloadedPackageLabel).toBe('new');
});

test('an iPhone starts anew with the update by itself', async () => {
  const { updateService, applyPendingManualUpdate } = await startUpdates({ platform: 'ios' });
  await applyPendingManualUpdate();
  // On iOS the restart goes through the update service and not through the lifecycle's exit.
  expect(updateService.restartIfPending).toHaveBeenCalledTimes(1);
});
