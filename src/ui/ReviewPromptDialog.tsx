/*
 * Asks whether the user likes the app and, on a yes, opens the store's review page. The dialog
 * closes before the store call is awaited, and a failed opening is told by a message outside the
 * dialog. That second half is exported, so it also works without the dialog.
 */
import { useState } from 'react';
import { Image, StyleSheet } from 'react-native';
import { reviewPicture } from '@/assets/mine';
import { track } from '@/core/analytics';
import { openStoreReviewPage } from '@/core/store-review';
import { t } from '@/core/texts';
import { useT } from '@/core/texts/use-texts';
import { clientPlatform } from '@/platform/client-platform';
import { showAlert } from './alert';
import { Button } from './Button';
import { ButtonRow } from './ButtonRow';
import { Dialog } from './Dialog';
import { showToast } from './toast';

interface Props {
  /**
   * Analytics get the whole object; the store call gets just `source`.
   */
  visible: boolean;
  /** From where it came, and why. */
  about: { source: string; trigger?: string };
  onClose: () => void;
}

/** Asks for a kind word in the store. `@/ui` leaves it out: only two screens need it. */
export function ReviewPromptDialog({ visible, about, onClose }: Props) {
  const t = useT();
  const [opening, setOpening] = useState(false);

  // `opening` is set before the wait and blocks the button, so a second tap can't open the store
  // twice if the dialog is shown again meanwhile.
  const openStore = async () => {
    track('app_review_prompt_confirm', about);
    setOpening(true);
    onClose();
    await showStoreReviewPage(about.source);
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

/** Says so where there is no store. */
export async function showStoreReviewPage(source: string) {
  if (!(await openStoreReviewPage(source))) showOpenReviewFailedMessage();
}

/**
 * Runs outside a component, where hooks are not allowed, hence the plain `t`. iOS gets an alert,
 * other platforms a toast.
 */
function showOpenReviewFailedMessage() {
  const show = clientPlatform() === 'ios' ? showAlert : showToast;
  show(t('未找到可用的应用市场'));
}

const styles = StyleSheet.create({
  picture: { width: 96, height: 96 },
});
