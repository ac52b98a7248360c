import { track } from '@/core/analytics';
import { updateTask } from '@/core/api';
import { auth } from '@/core/auth';
import type { FocusResultParams } from '@/core/routes';
import { prepareReviewPromptAfterFocusSuccess } from '@/core/store-review';
import { t } from '@/core/texts';
import { focusEngine, markTaskRecentlyFinished, wordsOfEnd } from '@/focus-engine';
import { sendUnsentReviews } from '../reviews';

/**
 * What an end still owes, when its result is seen. Over once the server knows, or cannot be told;
 * answers what it gave for a success.
 */
export async function settleResult(params: FocusResultParams) {
  const { taskId, success, timerMode } = params;
  if (taskId) void markTaskRecentlyFinished(focusEngine, taskId);
  const told = taskId && success ? tellLastWords(Number(taskId), params) : null;
  if (success && timerMode === 'down') {
    void focusEngine.phone.stopFocusLiveActivity({
      state: 3,
      minute: 1,
      second: 0,
      desc: t('专注结束'),
      targetName: t('专注中'),
    });
  }
  const earned = (await told?.catch(() => null)) ?? null;
  sendUnsentReviews().catch(() => {});
  return earned;
}

/** A phone that ended the task by itself didn't know them. */
const tellLastWords = (id: number, { message, gift }: FocusResultParams) =>
  updateTask({ id, result: 0, lastChat: wordsOfEnd(message) || '0', gift: gift?.trim() || null });

/** Whether this success is a good moment to ask for a word in the store. */
export async function isInvitationDue({ taskId, success }: FocusResultParams) {
  if (!taskId || !success || !auth.getState().token) return false;
  const due = await prepareReviewPromptAfterFocusSuccess(taskId);
  if (due) {
    track('app_review_prompt_view', {
      source: 'focus_result',
      trigger: due.source,
      milestone: due.milestone ?? null,
      successCount: due.successCount,
    });
  }
  return due !== null;
}
