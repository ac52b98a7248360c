/*
 * Tests the alerts of the manual update and the calls that follow a tap, with the update module,
 * the package service and the alert mocked. said lists the messages so far and presses taps a
 * button of the latest alert, so a test can walk through a dialogue step by step.
 */
import * as updates from '@/core/updates/manual-updates';
import { updateService } from '@/platform/update-service';
import { showAlert } from '@/ui/alert';
import { offerDownloads, pressUpdate } from './manual-update';

jest.mock('@/core/updates/manual-updates');
// The factory offers getPackage alone, the one method that the tested code calls.
jest.mock('@/platform/update-service', () => ({ updateService: { getPackage: jest.fn() } }));
jest.mock('@/ui/alert');

const idle: updates.ManualCodePushSnapshot = {
  status: 'idle',
  downloadedPackageLabel: null,
  downloadedPackageHash: null,
  downloadProgressPercent: null,
  downloadReceivedBytes: 0,
  downloadTotalBytes: 0,
  failedPackageLabel: null,
};
const service = jest.mocked(updates);
const said = () => jest.mocked(showAlert).mock.calls.map(([, message]) => message);
/**
 * A label that no button has is ignored, so a typing mistake shows only in the expectations that
 * follow. The button handlers return no promise to wait for; the setImmediate lets their promise
 * chains finish first.
 */
const presses = async (button: string) => {
  const buttons = jest.mocked(showAlert).mock.lastCall?.[2];
  buttons?.find(({ text }) => text === button)?.onPress?.();
  await new Promise(setImmediate);
};

// The reset also removes the mocks' return values, so the defaults must be set after it.
beforeEach(() => {
  jest.resetAllMocks();
  service.getManualCodePushSnapshot.mockReturnValue(idle);
  jest.mocked(updateService.getPackage).mockResolvedValue(null);
});

// The blanks around the label show that it is trimmed. The install is made to fail, so the second
// message proves both that the tap reached it and that its failure is told.
test('newer code that waits is offered before anything is looked for', async () => {
  const waiting = { label: ' v7 ', appVersion: '', packageHash: '' };
  jest.mocked(updateService.getPackage).mockResolvedValue(waiting);
  service.applyPendingManualUpdate.mockRejectedValue(new Error());
  await pressUpdate();
  expect(said()[0]).toContain('v7');
  await presses('Confirm');
  expect(said()[1]).toContain('Installation failed');
  expect(service.checkAndDownloadManualUpdate).not.toHaveBeenCalled();
});

test.each([
  ['nothing newer', { kind: 'up_to_date' }, 'Already up to date'],
  ['one that failed twice', { kind: 'failed_update_ignored', packageLabel: 'v7' }, 'new version'],
] as const)('%s', async (_, result, message) => {
  service.checkAndDownloadManualUpdate.mockResolvedValue(result);
  service.canRetryFailedManualUpdate.mockResolvedValue(false);
  await pressUpdate();
  expect(said()).toEqual([expect.stringContaining(message)]);
});

test('one that failed once may be loaded again', async () => {
  const failed = { kind: 'failed_update_ignored', packageLabel: 'v7' } as const;
  service.checkAndDownloadManualUpdate.mockResolvedValue(failed);
  service.canRetryFailedManualUpdate.mockResolvedValue(true);
  service.clearFailedManualUpdateAndRetry.mockRejectedValue(new Error());
  service.getManualCodePushErrorCode.mockReturnValue('download_failed');
  await pressUpdate();
  await presses('Download Again');
  expect(service.clearFailedManualUpdateAndRetry).toHaveBeenCalledWith('v7');
  expect(said()[1]).toContain('Download failed');
});

// The first snapshot makes an offer, the second has the same hash and stays silent, the idle one
// forgets the hash and the last offers again: two alerts. The label is null, hence "unknown".
test('a download is offered once, and anew after it was dropped', () => {
  const hears = offerDownloads();
  const ready = { ...idle, status: 'ready_to_install', downloadedPackageHash: 'a' } as const;
  for (const snapshot of [ready, ready, idle, ready]) hears(snapshot);
  expect(said()).toHaveLength(2);
  expect(said()[0]).toContain('unknown');
});
