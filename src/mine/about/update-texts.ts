/*
 * Turns the state of a manual update into the label of its button and into a plain answer on
 * whether work is under way.
 */
import type { Translate } from '@/core/texts';
import type { ManualCodePushSnapshot } from '@/core/updates/manual-updates';

/** What the update's button says. */
export function updateButtonText(
  { status, downloadProgressPercent }: ManualCodePushSnapshot,
  pendingLabel: string,
  t: Translate,
) {
  // A pending label wins over the status, even while a new check is running.
  if (pendingLabel || status === 'ready_to_install') return t('立即生效');
  if (status === 'checking') return t('热更新检查中');
  if (status === 'installing') return t('热更新安装中');
  if (status !== 'downloading') return t('热更新按钮');
  // Compared with null because 0 is a percentage too and reads 0%.
  return downloadProgressPercent === null
    ? t('热更新下载中')
    : t('热更新下载中 {{var0}}%', { var0: downloadProgressPercent });
}

export const isUpdating = ({ status }: ManualCodePushSnapshot) =>
  ['checking', 'downloading', 'installing'].includes(status);
