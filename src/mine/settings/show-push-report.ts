/*
 * Gathers the push report, then shows its text in an alert that can share it, open the
 * update-check address or simply close.
 */
import { t } from '@/core/texts';
import { openUrl } from '@/platform/open-url';
import { shareText } from '@/platform/share-text';
import { showAlert } from '@/ui';
import { gatherPushReport } from './push-report';

export async function showPushReport(pushEnabled: boolean) {
  const { text, updateCheckUrl } = await gatherPushReport(pushEnabled);
  // The `!` holds because the button that calls this is added only when `updateCheckUrl` is
  // truthy.
  const open = () => void openUrl(updateCheckUrl!).catch(() => {});
  showAlert(t('推送状态'), text, [
    { text: t('复制全部'), onPress: () => void shareText(text).catch(() => {}) },
    ...(updateCheckUrl ? [{ text: t('打开update_check'), onPress: open }] : []),
    { text: t('确定'), style: 'cancel' },
  ]);
}
