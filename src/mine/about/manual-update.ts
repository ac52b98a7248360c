/*
 * Leads through a manual code update by way of alerts. pressUpdate looks first for a package that
 * waits to take effect, then for a finished download, and only then asks for something newer. A
 * download that finishes is offered by the listener from offerDownloads, so pressUpdate says
 * nothing about it. Failed checks, downloads and installs end in a message.
 */
import { t } from '@/core/texts';
import {
  applyPendingManualUpdate,
  canRetryFailedManualUpdate,
  checkAndDownloadManualUpdate,
  clearFailedManualUpdateAndRetry,
  getManualCodePushErrorCode,
  getManualCodePushSnapshot,
  installDownloadedManualUpdate,
  type ManualCodePushSnapshot,
  type ManualUpdateResult,
} from '@/core/updates/manual-updates';
import { updateService } from '@/platform/update-service';
import { type AlertButton, showAlert } from '@/ui/alert';
import { isUpdating } from './update-texts';

const say = (message: string, buttons?: AlertButton[]) =>
  showAlert(t('热更新按钮'), message, buttons);

/** Empty for the build's own code, and where nothing waits. */
export async function packageLabels() {
  // Both lookups share one try: if either fails, both labels are empty, and pressUpdate goes on as
  // if nothing were pending.
  try {
    const running = await updateService.getPackage('running');
    const pending = await updateService.getPackage('pending');
    return { running: running?.label.trim() ?? '', pending: pending?.label.trim() ?? '' };
  } catch {
    return { running: '', pending: '' };
  }
}

/** Somebody wants the newest code now. */
export async function pressUpdate() {
  if (isUpdating(getManualCodePushSnapshot())) return;
  const { pending } = await packageLabels();
  if (pending) return offerInstall(pending, applyPendingManualUpdate);

  // The snapshot is read again because it may have changed while the labels were awaited.
  const { status, downloadedPackageLabel } = getManualCodePushSnapshot();
  if (status === 'ready_to_install') {
    return offerInstall(downloadedPackageLabel, installDownloadedManualUpdate);
  }
  try {
    const { kind, packageLabel } = await checkAndDownloadManualUpdate();
    if (kind === 'up_to_date') say(t('热更新已是最新版本'));
    // The await keeps a rejection from offerRetry inside this try, so it is told like a failed
    // check.
    if (kind === 'failed_update_ignored') await offerRetry(packageLabel);
  } catch (failure) {
    tellFailure(failure);
  }
}

/** Each download is offered once, whoever looks when it is there. */
export function offerDownloads() {
  // The memory belongs to this one listener; a second call of offerDownloads starts without it.
  let offered: string | null = null;
  return ({ status, downloadedPackageHash, downloadedPackageLabel }: ManualCodePushSnapshot) => {
    // Only an idle snapshot without a hash forgets the offer. After that the same hash counts as
    // new.
    if (status === 'idle' && !downloadedPackageHash) offered = null;
    if (status !== 'ready_to_install' || !downloadedPackageHash) return;
    if (downloadedPackageHash === offered) return;
    offered = downloadedPackageHash;
    offerInstall(downloadedPackageLabel, installDownloadedManualUpdate);
  };
}

/** The app ends with it, and starts anew. */
function offerInstall(label: string | null, install: () => Promise<void>) {
  // The catch is part of the chain, so the button can drop the promise without leaving a rejection
  // unhandled.
  const agree = () => install().catch(() => say(t('热更新安装失败，请稍后重试')));
  say(
    t('检测到待生效版本 {{var0}}，点击确认立即重启应用完成更新', {
      var0: label?.trim() || 'unknown',
    }),
    [{ text: t('确认'), onPress: () => void agree() }],
  );
}

async function offerRetry(label?: string | null) {
  if (!(await canRetryFailedManualUpdate(label))) return say(t('当前更新暂不可重试，请等待新版本'));
  // Nothing is cleared until the button is tapped. The second handler covers a failed retry, not
  // an error inside tellRetry.
  const retry = () => clearFailedManualUpdateAndRetry(label).then(tellRetry, tellFailure);
  say(t('当前更新上次安装未完成，是否清理后重新下载？'), [
    { text: t('取消'), style: 'cancel' },
    { text: t('重新下载'), onPress: () => void retry() },
  ]);
}

function tellRetry({ kind }: ManualUpdateResult) {
  if (kind === 'up_to_date') say(t('热更新已是最新版本'));
  if (kind === 'failed_update_ignored') say(t('当前更新暂不可重试，请等待新版本'));
}

/**
 * Only the code download_failed is told as a failed download; other failures are told as a failed
 * check.
 */
const tellFailure = (failure: unknown) =>
  say(
    getManualCodePushErrorCode(failure) === 'download_failed'
      ? t('热更新下载失败，请稍后重试')
      : t('热更新检查失败，请稍后重试'),
  );
