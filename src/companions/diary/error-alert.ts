/*
 * Turns whatever was thrown into the title and message of an alert, with a title of its own for
 * too little endorphin.
 */
import { reasonOf } from '@/core/reason';
import { ApiError } from '@/core/request';
import { t } from '@/core/texts';

const isInsufficientEndorphinError = (text: string) =>
  text.toLowerCase().includes('insufficient endorphin') || text.includes('内啡肽不足');

/** What to tell of a letter that didn't come. */
export function resolveDiaryErrorAlert(error: unknown) {
  const said = error instanceof Error ? error.message.trim() : '';
  // The server's refusal has code 400; errors that aren't an ApiError have no such code and are
  // judged by their text alone.
  const isRefusedForMoney = !(error instanceof ApiError) || error.code === 400;
  const title =
    isRefusedForMoney && isInsufficientEndorphinError(said) ? t('内啡肽不足') : t('开场白加载失败');
  const reason = reasonOf(error);
  return { title, message: reason === t('请稍后再试') ? t('请稍后重试。') : reason };
}
