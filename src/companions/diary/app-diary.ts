/*
 * Ties a diary to the app's real server calls, clock, alerts and user balance. The diary's logic
 * gets all of these as arguments, so tests can put others in their place.
 */
import { diaryGenerate, diaryGenerateJob, diaryList, diaryUnlockMeta } from '@/core/api/diary';
import { getAsyncJob } from '@/core/api/jobs';
import { refreshUser } from '@/core/auth';
import { resolveSoulKey } from '@/core/companion-kinds';
import { supportsDurableJobs, waitForAsyncJob } from '@/core/jobs';
import type { RouteAgent } from '@/core/routes';
import { showAlert } from '@/ui';
import { createDiary } from './diary';
import { createUnderWay } from './under-way';

/**
 * One for the whole module: a letter begun in one diary is still known when another is opened.
 */
const underWay = createUnderWay();

export function openDiary(agent: RouteAgent) {
  const soulId = resolveSoulKey(agent);
  return createDiary(soulId, {
    server: {
      // Spreads the month into separate year and month fields beside soulId.
      entries: (month) => diaryList({ soulId, ...month }),
      price: () => diaryUnlockMeta({ soulId }),
      write: (date) => diaryGenerate({ soulId, date }),
      supportsJobs: supportsDurableJobs,
      startJob: (date) => diaryGenerateJob({ soulId, date }),
      job: getAsyncJob,
      waitFor: (job) => waitForAsyncJob(job),
    },
    underWay,
    now: () => new Date(),
    alert: showAlert,
    refreshUser,
  });
}
