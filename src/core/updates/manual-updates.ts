/*
 * Finds, downloads and installs an app update on request, and tells subscribers about the steps.
 * The state belongs to the module: the snapshot that listeners see, the downloaded package, the
 * running check that simultaneous callers share, and the number of the latest check. A check
 * changes the snapshot and the package only through the two functions startCheck hands it, which
 * do nothing once a newer number exists. Installing needs a package held by an earlier check, and
 * a failed install leaves it ready for another try.
 */
import { appLifecycle } from '@/platform/app-lifecycle';
import { clientPlatform } from '@/platform/client-platform';
import { type DownloadedUpdate, updateService } from '@/platform/update-service';
import { isRecord } from '../foreign-values';
import { getJson, STORAGE_KEYS, updateJson } from '../storage';
import { getCodePushDeploymentKey, hydrateCodePushEnvironment } from './update-environment';

/**
 * Replaced as a whole at each change and not altered in place, so one that a caller has kept stays
 * as it was.
 */
export interface ManualCodePushSnapshot {
  status: 'idle' | 'checking' | 'downloading' | 'ready_to_install' | 'installing';
  downloadedPackageLabel: string | null;
  downloadedPackageHash: string | null;
  downloadProgressPercent: number | null; // unknown without a total size
  downloadReceivedBytes: number;
  downloadTotalBytes: number;
  /** An update that is there and did not run on this device before. */
  failedPackageLabel: string | null;
}

/**
 * "downloaded" means that this check loaded the package, "ready_to_install" that it was held
 * before. The label is null when it is blank.
 */
export interface ManualUpdateResult {
  kind: 'ready_to_install' | 'up_to_date' | 'failed_update_ignored' | 'downloaded';
  packageLabel?: string | null;
}

type ErrorCode = 'check_failed' | 'download_failed' | 'install_failed' | 'failed_update_ignored';

const MANUAL_CODEPUSH_FAILED_RETRY_LIMIT = 1;

const idle: ManualCodePushSnapshot = {
  status: 'idle',
  downloadedPackageLabel: null,
  downloadedPackageHash: null,
  downloadProgressPercent: null,
  downloadReceivedBytes: 0,
  downloadTotalBytes: 0,
  failedPackageLabel: null,
};

let snapshot = idle;
let downloaded: DownloadedUpdate | null = null;
let running: Promise<ManualUpdateResult> | null = null;
let latestCheck = 0;
const listeners = new Set<(snapshot: ManualCodePushSnapshot) => void>();

export const getManualCodePushSnapshot = () => snapshot;

/** The listener hears the present state at once. Answers the function that ends it. */
export function subscribeManualCodePush(listener: (snapshot: ManualCodePushSnapshot) => void) {
  // The set holds a function once, so subscribing it twice still needs only one ending.
  listeners.add(listener);
  listener(snapshot);
  return () => void listeners.delete(listener);
}

function show(next: ManualCodePushSnapshot) {
  // Set before the listeners run, so one that calls getManualCodePushSnapshot gets the new state.
  snapshot = next;
  for (const listener of listeners) listener(next);
}

export async function checkAndDownloadManualUpdate(): Promise<ManualUpdateResult> {
  if (snapshot.status === 'ready_to_install' && downloaded) {
    return { kind: 'ready_to_install', packageLabel: snapshot.downloadedPackageLabel };
  }
  running ??= startCheck();
  return running;
}

async function startCheck() {
  const own = ++latestCheck;
  // A check that a clean retry has replaced goes on, but changes nothing any more.
  const isLatest = () => own === latestCheck;
  try {
    return await check({
      show: (next) => isLatest() && show(next),
      hold(update) {
        if (isLatest()) downloaded = update;
      },
    });
  } finally {
    // A replaced check must leave `running` alone, since it may belong to its successor. A status
    // of checking or downloading at this point means that the check threw, because its normal
    // endings show another one.
    if (isLatest()) {
      running = null;
      if (['checking', 'downloading'].includes(snapshot.status)) show(idle);
    }
  }
}

interface Outcome {
  show(next: ManualCodePushSnapshot): void;
  hold(update: DownloadedUpdate | null): void;
}

async function check({ show, hold }: Outcome): Promise<ManualUpdateResult> {
  show({ ...snapshot, status: 'checking' });
  // Failing to mark the running version does not stop the check.
  await updateService.markRunningWell().catch(() => {});
  await hydrateCodePushEnvironment();
  const update = await updateService
    .checkForUpdate(getCodePushDeploymentKey() ?? '')
    .catch(failing('check_failed'));

  if (!update) {
    hold(null);
    show(idle);
    return { kind: 'up_to_date' };
  }
  // Not downloaded again here. The label is shown so that a caller can pass it to
  // clearFailedManualUpdateAndRetry.
  if (update.failedInstall) {
    const label = update.label.trim() || null;
    hold(null);
    show({ ...idle, failedPackageLabel: label });
    return { kind: 'failed_update_ignored', packageLabel: label };
  }

  // Keeps the last report, so the final snapshot still has its byte counts. Without a report they
  // stay 0.
  let progress = idle;
  show({ ...snapshot, status: 'downloading' });
  const loaded = await update
    .download(({ receivedBytes, totalBytes }) => {
      progress = {
        ...idle,
        status: 'downloading',
        downloadProgressPercent: percentOf(receivedBytes, totalBytes),
        downloadReceivedBytes: receivedBytes,
        downloadTotalBytes: totalBytes,
      };
      show(progress);
    })
    .catch((error) => {
      hold(null);
      return failing('download_failed')(error);
    });
  hold(loaded);
  show({ ...progress, ...readyToInstall(loaded) });
  return { kind: 'downloaded', packageLabel: loaded.label.trim() || null };
}

/**
 * 512 of 2048 bytes give 25. A total of 0 gives null instead of a division by zero, and receiving
 * more than the total stays at 100.
 */
const percentOf = (received: number, total: number) =>
  total > 0 ? Math.min(100, Math.max(0, Math.round((received / total) * 100))) : null;

const readyToInstall = ({ label, packageHash }: DownloadedUpdate) => ({
  status: 'ready_to_install' as const,
  downloadedPackageLabel: label.trim() || null,
  downloadedPackageHash: packageHash.trim() || null,
  downloadProgressPercent: 100,
  failedPackageLabel: null,
});

/** The app ends here, and starts anew with the update. */
export async function installDownloadedManualUpdate() {
  const update = downloaded;
  // This error carries no code, so getManualCodePushErrorCode answers null for it.
  if (!update) throw new Error('no-downloaded-package');
  show({ ...snapshot, status: 'installing' });
  try {
    await update.install();
    await exitForCodePushInstall();
  } catch (error) {
    // The package is still held, so the install can be called again without a new download.
    show({ ...snapshot, ...readyToInstall(update) });
    failing('install_failed')(error);
  }
}

/** For an update that is installed already and waits for the next start. */
export async function applyPendingManualUpdate() {
  show({ ...snapshot, status: 'installing' });
  try {
    await exitForCodePushInstall();
  } catch (error) {
    show({ ...snapshot, status: 'idle' });
    failing('install_failed')(error);
  }
}

async function exitForCodePushInstall() {
  if (clientPlatform() === 'ios') return updateService.restartIfPending();
  // Checked before the exit is tried. The callers catch this error and go back to a state other
  // than installing.
  if (!appLifecycle.canExit()) throw manualUpdateError('install_failed');
  await appLifecycle.exitForCodePushInstall();
}

/** An update that failed may be cleared away and loaded once more. */
export async function clearFailedManualUpdateAndRetry(
  packageLabel?: string | null,
): Promise<ManualUpdateResult> {
  const label = packageLabel?.trim();
  if (!label) throw manualUpdateError('failed_update_ignored');
  let allowed = false;
  // Deciding and counting happen in one update of the stored value. The count rises before
  // anything is cleared, so a retry that fails later is still used up.
  await updateJson(STORAGE_KEYS.codePushFailedRetryCounts, (stored) => {
    const retries = retriesOf(stored, label);
    allowed = retries < MANUAL_CODEPUSH_FAILED_RETRY_LIMIT;
    return allowed ? { ...asCounts(stored), [label]: retries + 1 } : stored;
  });
  if (!allowed) return { kind: 'failed_update_ignored', packageLabel: label };

  await updateService.clearUpdates();
  // Raising the number silences a check that is still going on. With `running` left in place, the
  // call below would join that old check instead of starting a new one.
  latestCheck++;
  running = null;
  downloaded = null;
  show(idle);
  return checkAndDownloadManualUpdate();
}

/**
 * Only reads the count. The retry itself decides again, as another may have come in between.
 */
export async function canRetryFailedManualUpdate(packageLabel?: string | null) {
  const label = packageLabel?.trim();
  if (!label) return false;
  const stored = await getJson(STORAGE_KEYS.codePushFailedRetryCounts);
  return retriesOf(stored, label) < MANUAL_CODEPUSH_FAILED_RETRY_LIMIT;
}

const asCounts = (stored: unknown) => (isRecord(stored) ? { ...stored } : {});

/**
 * A missing, unreadable or negative count is 0, so damaged storage permits a retry.
 */
const retriesOf = (stored: unknown, label: string) =>
  Math.max(0, Number(asCounts(stored)[label]) || 0);

/**
 * The cause's trimmed message wins, so " offline " becomes "offline". A blank one, or a cause that
 * is no Error, leaves the code as the message.
 */
function manualUpdateError(manualCodePushCode: ErrorCode, cause?: unknown) {
  const told = cause instanceof Error ? cause.message.trim() : '';
  return Object.assign(new Error(told || manualCodePushCode), { manualCodePushCode });
}

/**
 * Returns never, so a catch with it keeps the type of the successful value.
 */
const failing =
  (code: ErrorCode) =>
  (cause: unknown): never => {
    throw manualUpdateError(code, cause);
  };

export function getManualCodePushErrorCode(error: unknown): string | null {
  const code = (error as { manualCodePushCode?: unknown } | null)?.manualCodePushCode;
  return typeof code === 'string' && code ? code : null;
}
