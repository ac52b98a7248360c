import { type TaskReview, updateTaskReview } from '@/core/api';
import { ApiError, getSession } from '@/core/request';
import { getJson, updateJson } from '@/core/storage';

/** Whoever signs in next on this phone could not send them. */
const ownReviews = () => `ZB_unsent_task_reviews_${getSession().userId}`;
const KEPT = 20;

/** Written down before it is sent: neither a lost network nor a killed app takes anybody's words. */
export async function sendReview(review: TaskReview) {
  await updateJson<TaskReview[]>(ownReviews(), (unsent) =>
    [...allBut(review, unsent), review].slice(-KEPT),
  ).catch(() => {});
  await deliver(review);
}

/** At the app's start, and whenever another session has ended. */
export async function sendUnsentReviews() {
  for (const review of (await getJson<TaskReview[]>(ownReviews())) ?? []) await deliver(review);
}

async function deliver(review: TaskReview) {
  const key = ownReviews();
  try {
    await updateTaskReview(review);
  } catch (error) {
    if (!isRefused(error)) return;
  }
  await updateJson<TaskReview[]>(key, (unsent) => {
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
