/*
 * Offers to delete the account, behind a confirming alert. Once confirmed, a success resets
 * navigation to Main, while a failure brings an alert and makes the row usable again.
 */
import { useState } from 'react';
import { ActivityIndicator } from 'react-native';
import { useAuth } from '@/core/auth';
import { resetTo } from '@/core/navigation';
import { reasonOf } from '@/core/reason';
import { ApiError } from '@/core/request';
import { useT } from '@/core/texts/use-texts';
import { FlatScreen, ListCard, showAlert, UI_COLORS } from '@/ui';
import { deleteAccount } from './delete-account';
import { SettingRow } from './SettingRow';

/** The way out for good. */
export function AccountSecurityScreen() {
  const t = useT();
  const { userId } = useAuth();
  const [deleting, setDeleting] = useState(false);

  // The flag is lowered only on failure; after a success it stays up, so the row cannot ask again
  // while Main takes over.
  const goForGood = async (uid: string) => {
    setDeleting(true);
    try {
      await deleteAccount(uid);
    } catch (failure) {
      setDeleting(false);
      // Where another device was faster, trying again later doesn't help.
      const isSignedOut = failure instanceof ApiError && failure.code === 20002;
      return showAlert(t('注销失败'), isSignedOut ? reasonOf(failure) : t('请稍后再试'));
    }
    resetTo('Main');
  };
  // The row can still be pressed during a deletion, so the first check prevents a second request.
  // The id is fixed when the question is put, and the answer applies to that account.
  const ask = () => {
    if (deleting) return;
    if (!userId) return showAlert(t('用户信息获取失败'));
    showAlert(t('注销账号'), t('确定要注销账号吗？'), [
      { text: t('取消'), style: 'cancel' },
      { text: t('确认注销'), style: 'destructive', onPress: () => goForGood(userId) },
    ]);
  };
  return (
    <FlatScreen title={t('账号安全')}>
      <ListCard>
        <SettingRow
          danger
          label={t('注销账户')}
          right={deleting && <ActivityIndicator color={UI_COLORS.danger} />}
          onPress={ask}
        />
      </ListCard>
    </FlatScreen>
  );
}
