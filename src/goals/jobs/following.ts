import type { GoalAiDialogueResult, GoalAiDraftJob } from '@/core/api/goals';
import { textOf } from '@/core/foreign-values';
import type { GoalTalk } from '../talk/goal-talk';
import { draftsOf } from '../talk/messages';
import {
  type GoalAiDraftPendingJob,
  isUnderWay,
  normalizeProgress,
  ownDraftJobs,
  upsertGoalAiDraftPendingJob,
} from './pending-jobs';

// Texts are kept as the catalogue's keys, so that each is read in the language of the day.
export const RUNNING_TEXT = '正在生成目标计划事项';
const COMPLETED_TEXT = '草案已生成，点击查看详情';
export const FAILED_TEXT = '生成失败，请稍后重试';
const TIMED_OUT_TEXT = '生成超时，请重试';
const NO_ANSWER_TEXT = '模型响应超时，请稍后重试';

const HELD_SECONDS = 15;
const DEADLINE_MS = 150_000;

/** Jobs that somebody here waits for; those of an app that was closed belong to nobody. */
export const followed = new Set<string>();

export type JobServer = Pick<GoalTalk['server'], 'goalAiDraftAsyncStatus'>;

/** "lost" is one that can't be asked for at the moment; it goes on at the server. */
export type JobEnd = { is: 'failed' | 'lost' } | { is: 'completed'; result: GoalAiDialogueResult };

interface Following {
  server: JobServer;
  onProgress?: (percent: number) => void;
}

/** Waits for the job's end, and notes how far it is. */
export async function followJob(jobId: string, { server, onProgress }: Following): Promise<JobEnd> {
  const deadline = Date.now() + DEADLINE_MS;
  followed.add(jobId);
  try {
    do {
      const answer = await server
        .goalAiDraftAsyncStatus({ jobId, waitSeconds: HELD_SECONDS })
        .catch((error) => (error.code === 404 ? 'unknown' : null));
      if (answer === 'unknown') return await failJob(jobId, FAILED_TEXT, 20);
      if (!answer) return { is: 'lost' };
      const progress = normalizeProgress(answer.progress, 20);
      onProgress?.(progress);
      const end = await endedAs(jobId, answer, progress);
      if (end) return end;
      await upsertGoalAiDraftPendingJob({ jobId, status: statusOf(answer) || 'running', progress });
    } while (Date.now() < deadline);
    return await failJob(jobId, TIMED_OUT_TEXT, 95);
  } finally {
    followed.delete(jobId);
  }
}

export const statusOf = ({ status }: Partial<GoalAiDraftJob>) => textOf(status).toLowerCase();

/** Keeps the draft, or why there is none. */
export async function endedAs(
  jobId: string,
  answer: GoalAiDraftJob,
  progress: number,
): Promise<JobEnd | null> {
  const status = statusOf(answer);
  if (status === 'completed') {
    const result = answer.result ?? { reply: '' };
    await keepDraft(jobId, result);
    return { is: 'completed', result };
  }
  if (status !== 'failed') return null;
  const reason = answer.error ?? (answer as { message?: string }).message;
  return failJob(jobId, normalizeFailureDescription(reason), Math.max(20, progress));
}

export const keepDraft = (jobId: string, result: GoalAiDialogueResult) =>
  upsertGoalAiDraftPendingJob({
    jobId,
    description: COMPLETED_TEXT,
    status: 'completed',
    progress: 100,
    goalDraft: result.goalDraft ?? null,
    planDrafts: draftsOf(result.planDrafts),
    draftHint: result.draftHint?.trim() || null,
  });

export async function failJob(jobId: string, description: string, progress: number) {
  await upsertGoalAiDraftPendingJob({ jobId, description, status: 'failed', progress });
  return { is: 'failed' } as const;
}

export function normalizeFailureDescription(reason: unknown) {
  const text = textOf(reason).toLowerCase();
  if (!text) return NO_ANSWER_TEXT;
  if (/500 internal server error|502|503/.test(text)) return '模型服务暂时繁忙，请稍后重试';
  return /timeout|timed out/.test(text) ? NO_ANSWER_TEXT : FAILED_TEXT;
}

/**
 * Takes up what an app that was closed, or a lost network, has left: the server knows how far its
 * jobs are, and one that never reached it is over. Answers once each has been asked for.
 */
export async function resumeDraftJobs(server: JobServer) {
  const left = (await ownDraftJobs()).filter((job) => isUnderWay(job) && !followed.has(job.jobId));
  await Promise.all(left.map((job) => resumeJob(job, server)));
}

async function resumeJob({ jobId }: GoalAiDraftPendingJob, server: JobServer) {
  if (jobId.startsWith('local-')) return failJob(jobId, TIMED_OUT_TEXT, 20);
  followed.add(jobId);
  try {
    await upsertGoalAiDraftPendingJob({ jobId, recoveryTriedAt: Date.now() });
    const answer = await server.goalAiDraftAsyncStatus({ jobId });
    const progress = normalizeProgress(answer.progress, 20);
    if (await endedAs(jobId, answer, progress)) return;
    await upsertGoalAiDraftPendingJob({ jobId, status: statusOf(answer) || 'running', progress });
    void followJob(jobId, { server }).catch(() => {});
  } catch (error) {
    followed.delete(jobId);
    if ((error as { code?: number }).code === 404) await failJob(jobId, FAILED_TEXT, 20);
  }
}
