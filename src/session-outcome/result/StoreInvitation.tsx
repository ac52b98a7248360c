/*
 * Shows a dialog that invites a store review and opens the review page on consent. The caller owns
 * visibility: both buttons answer through onClose, while the opening flag here covers the time the
 * store takes.
 */
import { useState } from 'react';
import { Image, StyleSheet } from 'react-native';
import { reviewPicture } from '@/assets/mine';
import { track } from '@/core/analytics';
import { openStoreReviewPage, showOpenReviewFailedMessage } from '@/core/store-review';
import { useT } from '@/core/texts/use-texts';
import { Button, ButtonRow, Dialog, showAlert, showToast } from '@/ui';

interface Props {
  visible: boolean;
  onClose: () => void;
}

/** Asks those who have just succeeded for a kind word in the store. */
export function StoreInvitation({ visible, onClose }: Props) {
  const t = useT();
  const [opening, setOpening] = useState(false);

  const openStore = async () => {
    track('app_review_prompt_confirm', { source: 'focus_result' });
    setOpening(true);
    // Closing comes before the await, so the dialog does not wait for the store page to open.
    onClose();
    // A falsy answer leads to the failure message, shown after the dialog was asked to close.
    if (!(await openStoreReviewPage('focus_result'))) {
      showOpenReviewFailedMessage({ showToast, showAlert });
    }
    setOpening(false);
  };
  return (
    <Dialog
      visible={visible}
      picture={<Image source={reviewPicture} style={styles.picture} aria-hidden />}
      title={t('喜欢Velmora吗？')}
      message={t('若帮您多完成了一次专注🎉，欢迎给个好评，这对我们非常宝贵。')}
      onClose={onClose}
      buttons={
        <ButtonRow>
          <Button kind="second" label={t('稍后再说')} onPress={onClose} />
          <Button
            label={opening ? t('打开中...') : t('去评价')}
            disabled={opening}
            onPress={openStore}
          />
        </ButtonRow>
      }
    />
  );
}

const styles = StyleSheet.create({
  picture: { width: 96, height: 96 },
});
