import { t } from '@/core/texts';
import { showAlert } from './alert';

/** For the end of a call: `save().catch(showFailure(t('保存失败')))`. */
export const showFailure = (title: string) => (error: unknown) => {
  const message = error instanceof Error ? error.message.trim() : '';
  showAlert(title, message || t('请稍后再试'));
};
