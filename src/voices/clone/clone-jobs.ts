import type { AsyncJob, ClonePreview } from '@/core/api';
import * as api from '@/core/api';
import { waitForAsyncJob } from '@/core/jobs';
import { ApiError } from '@/core/request';
import { getJson, STORAGE_KEYS, updateJson } from '@/core/storage';
import { ownText } from '@/core/texts';

/** A clone that the server was asked for, kept until its end is known. */
interface VoiceClonePendingJob {
  requestKey: string;
  /** What exactly was asked for: another language is another clone. */
  signature: string;
  /** Absent until the server has answered. */
  jobId?: string;
}
type PendingJobs = Record<string, VoiceClonePendingJob>;

/** In the order in which they are compared. */
export interface CloneWish {
  format: string;
  name: string;
  resourceId: string;
  inputLanguage: string;
  slot?: string;
  provider?: string;
}

const LONGEST_MS = 300_000;
const LOST: AsyncJob['status'][] = ['failed', 'canceled', 'superseded'];

export const runVoiceClonePreviewJob = (wish: CloneWish) =>
  runJob<ClonePreview>(`preview:${wish.resourceId}`, signatureOf(wish), (requestKey) =>
    api.cloneVoicePreviewJob({ ...wish, requestKey }),
  );

export const runVoiceCloneJob = (wish: CloneWish & { slot: string }) =>
  runJob(keyOfSlot(wish.slot), signatureOf(wish), (requestKey) =>
    api.cloneVoiceJob({ ...wish, requestKey }),
  );

/** The slot is empty again: the next clone into it is a new one, though all be the same. */
export const forgetCloneInto = (slot: string) => updatePending(keyOfSlot(slot), null);

const keyOfSlot = (slot: string) => `final:${slot || 'default'}`;

const signatureOf = ({ format, name, resourceId, inputLanguage, slot, provider }: CloneWish) =>
  JSON.stringify({ format, name, resourceId, inputLanguage, slot, provider });

const createRequestKey = () => `voice-${Date.now()}-${Math.random().toString(36).slice(2, 12)}`;

/**
 * Joins the job that an earlier start of the same clone has left behind, or starts one. Its key is
 * stored before the server hears of it, so that a lost answer never leads to a second clone.
 */
async function runJob<Result>(
  key: string,
  signature: string,
  start: (requestKey: string) => Promise<AsyncJob<Result>>,
): Promise<Result> {
  const job = await jobOf(key, signature, start);
  try {
    const { result } = await waitForAsyncJob(job, { timeoutMs: LONGEST_MS });
    if (result === undefined || result === null) {
      throw new Error(ownText('语音克隆结果为空，请重试。'));
    }
    await updatePending(key, null);
    return result;
  } catch (error) {
    const last = await api.getAsyncJob(job.jobId).catch(() => null);
    if (last && LOST.includes(last.status)) await updatePending(key, null);
    throw error;
  }
}

async function jobOf<Result>(
  key: string,
  signature: string,
  start: (requestKey: string) => Promise<AsyncJob<Result>>,
) {
  const stored = (await getJson<PendingJobs>(STORAGE_KEYS.voiceClonePendingJobs))?.[key];
  if (stored?.signature === signature) {
    if (!stored.jobId) return startWith(stored);
    try {
      return await api.getAsyncJob<Result>(stored.jobId);
    } catch (error) {
      const unknown = error instanceof ApiError && error.code === 404;
      if (!unknown) throw error;
    }
  }
  const fresh = { requestKey: createRequestKey(), signature };
  await updatePending(key, fresh);
  return startWith(fresh);

  async function startWith(pending: VoiceClonePendingJob) {
    const job = await start(pending.requestKey);
    await updatePending(key, { ...pending, jobId: job.jobId });
    return job;
  }
}

const updatePending = (key: string, job: VoiceClonePendingJob | null) =>
  updateJson<PendingJobs>(STORAGE_KEYS.voiceClonePendingJobs, (stored) => {
    const { [key]: _, ...others } = stored ?? {};
    return job ? { ...others, [key]: job } : others;
  });
