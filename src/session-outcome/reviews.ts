import { type TaskReview, updateTaskReview } from '@/core/api';
import { ApiError } from '@/core/request';
import { getJson, updateJson } from '@/core/storage';

const KEY = 'ZB_unsent_task_reviews';
const KEPT = 20;

/** Written down before it is sent: neither a lost network nor a killed app takes anybody's words. */
export async function sendReview(review: TaskReview) {
  await updateJson<TaskReview[]>(KEY, (unsent) =>
    [...allBut(review, unsent), review].slice(-KEPT),
  ).catch(() => {});
  await deliver(review);
}

/** At the app's start, and whenever another session has ended. */
export async function sendUnsentReviews() {
  for (const review of (await getJson<TaskReview[]>(KEY)) ?? []) await deliver(review);
}

async function deliver(review: TaskReview) {
  try {
    await updateTaskReview(review);
  } catch (error) {
    if (!isRefused(error)) return;
  }
  await updateJson<TaskReview[]>(KEY, (unsent) => {
    const left = allBut(review, unsent);
    return left.length > 0 ? left : null;
  });
}

const allBut = ({ id }: TaskReview, reviews: TaskReview[] | null) =>
  (reviews ?? []).filter((review) => review.id !== id);

/** For good. An expired session is not: the next one may send what this one couldn't. */
const isRefused = (error: unknown) =>
  error instanceof ApiError &&
  error.code >= 400 &&
  error.code < 500 &&
  ![401, 408, 429].includes(error.code);
