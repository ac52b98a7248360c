import { reasonOf } from '@/core/reason';
import { showAlert } from './alert';

/** For the end of a call: `save().catch(showFailure(t('保存失败')))`. */
export const showFailure = (title: string) => (error: unknown) => showAlert(title, reasonOf(error));
