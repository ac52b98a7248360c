import type { GoalMessage } from '@/core/api/goals';
import { getCurrentLanguage, t } from '@/core/texts';
import { pause } from '@/core/waiting';
import { ageOf, type GoalTalk, HEARD_AT_MOST } from '../talk/goal-talk';
import { appendAssistantMessage, appendReply, RETRY_MS, requestReply } from '../talk/replies';
import {
  endedAs,
  FAILED_TEXT,
  failJob,
  followed,
  followJob,
  keepDraft,
  RUNNING_TEXT,
  resumeDraftJobs,
  statusOf,
} from './following';
import {
  isUnderWay,
  normalizeProgress,
  ownDraftJobs,
  removeGoalAiDraftPendingJob,
  upsertGoalAiDraftPendingJob,
} from './pending-jobs';

const DONE_MS = 220; // so long "100%" can be read

/** The button "生成草案". The talk closes at once, and the draft comes to the list of goals. */
export async function startDraftJob(talk: GoalTalk) {
  const { state, alert } = talk;
  if (state.getState().busy) return;
  state.setState({ busy: true }); // before the first wait: two taps are one
  const isOld = ageOf(talk);
  try {
    await resumeDraftJobs(talk.server);
    const jobs = await ownDraftJobs();
    if (jobs.some(isUnderWay)) return alert(t('提示'), t('当前有目标计划生成中，请稍候'));
    const { partner } = state.getState();
    if (!partner) return alert(t('请先选择角色'));
    // Another try takes the place of the one that failed.
    for (const { jobId, soulId, status } of jobs) {
      if (status === 'failed' && soulId === partner.id) await removeGoalAiDraftPendingJob(jobId);
    }
    await makeDraft(talk, isOld);
  } catch {
    alert(t(FAILED_TEXT)); // the phone's storage is full
  } finally {
    if (!isOld()) state.setState({ busy: false, jobProgress: null });
  }
}

async function makeDraft(talk: GoalTalk, isOld: () => boolean) {
  const { state, server, leave } = talk;
  const { partner, messages } = state.getState();
  const soulId = partner!.id;
  const heard = messages.slice(-HEARD_AT_MOST);
  const { userId } = talk.account(); // by the time of the answer somebody else may have signed in
  const localId = `local-${Date.now()}-${Math.random().toString(36).slice(2, 8)}`;
  const job = {
    soulId,
    title: `“${partner!.nickname?.trim() || 'AI'}”正在努力规划中`,
    description: RUNNING_TEXT,
    requestMessages: heard,
  };
  const tell = (jobProgress: number) => !isOld() && state.setState({ jobProgress });
  tell(5);
  followed.add(localId);
  try {
    await upsertGoalAiDraftPendingJob({ jobId: localId, ...job, status: 'queued', progress: 5 });
    leave();

    const made = await server
      .goalAiDraftAsyncCreate({ soulId, messages: heard, language: getCurrentLanguage() })
      .catch(() => null);
    const jobId = made?.jobId?.trim();
    if (!made || !jobId) return await askPlainly(talk, localId, heard, isOld);

    const progress = normalizeProgress(made.progress, 10);
    followed.add(jobId);
    const status = statusOf(made) || 'queued';
    await upsertGoalAiDraftPendingJob({ jobId, ...job, status, progress }, userId);
    await removeGoalAiDraftPendingJob(localId); // last: an app that is killed here finds its job
    tell(progress);
    const end =
      (await endedAs(jobId, made, progress)) ??
      (await followJob(jobId, { server, onProgress: tell }));
    followed.delete(jobId);
    if (end.is === 'completed') {
      tell(100);
      if (!isOld()) appendReply(talk, end.result);
      await pause(DONE_MS);
    }
    if (end.is === 'lost') {
      await upsertGoalAiDraftPendingJob({ jobId, status: 'running', progress: 20 });
      if (!isOld()) appendAssistantMessage(talk, t('已转为后台继续生成，可返回目标列表查看进度。'));
    }
  } finally {
    followed.delete(localId);
  }
}

/** No job could be made, so the draft comes as an answer. */
async function askPlainly(
  talk: GoalTalk,
  jobId: string,
  messages: GoalMessage[],
  isOld: () => boolean,
) {
  await upsertGoalAiDraftPendingJob({ jobId, status: 'running', progress: 20 });
  await pause(RETRY_MS);
  try {
    await keepDraft(jobId, await requestReply(talk, { messages, generateDraft: true, isOld }));
  } catch {
    await failJob(jobId, FAILED_TEXT, 20);
    if (isOld()) return;
    appendAssistantMessage(
      talk,
      t('网络有点波动，我已自动重试一次。你再点下生成草案，我马上继续。'),
    );
  }
}
