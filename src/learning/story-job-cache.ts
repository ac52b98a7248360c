import type { StoryLearningJob } from '@/core/api/stories';
import { getSession } from '@/core/request';
import { getJson, setJson } from '@/core/storage';
import { isUsableStoryJob, normalizeId } from './records';

// A story that was asked for survives leaving the screen, and an app without a network.

const getStoryLearningJobCacheKey = (userId: unknown, soulId: unknown) =>
  [
    'ZB_STORY_LEARNING_JOB_CACHE',
    normalizeId(userId) || normalizeId(getSession().userId) || 'anonymous',
    normalizeId(soulId),
  ].join(':');

/** It is kept for whoever was signed in, and for the moment in which nobody is yet. */
function getStoryLearningJobCacheKeys(userId: unknown, soulId: unknown) {
  if (!normalizeId(soulId)) return [];
  const sessionUser = normalizeId(getSession().userId);
  const users = [userId, ...(sessionUser ? [sessionUser] : []), 'anonymous'];
  return [...new Set(users.map((user) => getStoryLearningJobCacheKey(user, soulId)))];
}

/** None removes it. What can't be stored is asked for again. */
export async function writeStoryLearningJob(
  userId: unknown,
  soulId: unknown,
  job: StoryLearningJob | null,
) {
  const kept = isUsableStoryJob(job) ? job : null;
  const keys = getStoryLearningJobCacheKeys(userId, soulId);
  await Promise.allSettled(keys.map((key) => setJson(key, kept)));
}

export async function readStoryLearningJob(userId: unknown, soulId: unknown) {
  try {
    for (const key of getStoryLearningJobCacheKeys(userId, soulId)) {
      const job = await getJson<StoryLearningJob>(key);
      if (isUsableStoryJob(job)) return job;
    }
  } catch {
    // Then nothing is known.
  }
  return null;
}
