import { useIsFocused } from '@react-navigation/native';
import { useEffect, useState } from 'react';
import { goalAiDraftAsyncStatus } from '@/core/api';
import { useAuth } from '@/core/auth';
import { onGoalDraftPendingChanged } from '@/core/events';
import { appState } from '@/platform/app-state';
import { resumeDraftJobs } from '../jobs/following';
import { type GoalAiDraftPendingJob, isUnderWay, ownDraftJobs } from '../jobs/pending-jobs';

const AGAIN_MS = 15_000; // a lost network comes back

/** The drafts of whoever is signed in; those that nobody follows any more are asked for again. */
export function useDraftJobs() {
  const [jobs, setJobs] = useState<GoalAiDraftPendingJob[]>([]);
  const { userId } = useAuth();
  const isInFront = useIsFocused();
  const isWaiting = jobs.some(isUnderWay);

  // biome-ignore lint/correctness/useExhaustiveDependencies: another user has other drafts
  useEffect(() => {
    let reads = 0;
    const read = async () => {
      const count = ++reads;
      const found = await ownDraftJobs().catch(() => null);
      if (found && count === reads) setJobs(found);
    };
    void read();
    const end = onGoalDraftPendingChanged(() => void read());
    return () => {
      end();
      reads = -1;
    };
  }, [userId]);

  // biome-ignore lint/correctness/useExhaustiveDependencies: another user has other drafts
  useEffect(() => {
    if (!isInFront) return;
    const resume = () => void resumeDraftJobs({ goalAiDraftAsyncStatus }).catch(() => {}); // read again later
    resume();
    const timer = isWaiting ? setInterval(resume, AGAIN_MS) : undefined;
    const end = appState.onChange((state) => state === 'active' && resume());
    return () => {
      clearInterval(timer);
      end();
    };
  }, [isInFront, userId, isWaiting]);

  return jobs;
}
