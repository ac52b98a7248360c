/*
 * Carries a story job from the suggested concept through creating, polling and viewing or
 * discarding, and finds it again on a later visit. The state of the Learning object holds the
 * current job, and the device cache is written after it so that recoverStoryJob has something to
 * start from. goOnWithStory chooses the step for the button, while followStory polls as long as
 * the held job is being written. Answers can arrive late, so creating compares wish numbers and
 * polling compares job ids before they touch the state.
 */
import type { StoryLearningJob } from '@/core/api/stories';
import { reasonOf } from '@/core/reason';
import { t } from '@/core/texts';
import { askWhile } from './ask-while';
import { type Learning, told } from './learning';
import {
  isGeneratingStoryJob,
  isStoryJobReady,
  isUsableStoryJob,
  normalizeId,
  normalizeStatus,
} from './records';
import { readStoryLearningJob, writeStoryLearningJob } from './story-job-cache';
import { storyStatus } from './story-state';

type Job = StoryLearningJob | null;

const CHIPS = 4;

/** Answers the job as far as it counts: one that was looked at is none any more. */
function applyStoryJob({ state }: Learning, told?: Job): Job {
  const job = isUsableStoryJob(told) ? told! : null;
  const concept = normalizeId(job?.concept);
  // Job and text are replaced together, so passing no job also empties the text. The job's concept
  // fills the field only when it is blank; what somebody typed stays.
  state.setState((now) => ({
    job,
    storyText: normalizeId(job?.storyText),
    concept: now.concept.trim() ? now.concept : concept || now.concept,
  }));
  return job;
}

const writeStoryJobCache = ({ place }: Learning, job: Job) =>
  writeStoryLearningJob(place.userId, place.soulId, job);

async function readStoryJobCache(learning: Learning) {
  const job = await readStoryLearningJob(learning.place.userId, learning.place.soulId);
  return job && applyStoryJob(learning, job);
}

async function refreshCachedStoryJob(learning: Learning) {
  const cached = await readStoryJobCache(learning);
  if (!cached) return null;
  try {
    const { job } = await learning.server.getStoryLearningJobStatus(byJob(learning, cached));
    // A viewed job, or one without an id, comes back as null here, and writing null clears the
    // cache as well.
    const refreshed = applyStoryJob(learning, job);
    await writeStoryJobCache(learning, refreshed);
    return refreshed;
  } catch {
    await writeStoryJobCache(learning, null);
    return null;
  }
}

const byJob = ({ place }: Learning, { id }: StoryLearningJob) => ({
  userId: place.userId,
  jobId: id,
});

/** A few concepts that belong to the task, the first one written down already. */
export async function loadConceptSuggestions({ place, server, state }: Learning) {
  // Without a character or a task target there is nothing to ask for, and suggestions from an
  // earlier place must not linger.
  if (!place.soulId || !place.taskTarget) return state.setState({ suggestions: [] });
  state.setState({ suggesting: true });
  // A failed request counts as an empty list, so the code below still runs and ends the suggesting
  // state.
  const { concepts } = await server
    .getStoryLearningConceptSuggestions({ ...told(place), timeout: 8 })
    .catch(() => ({ concepts: [] }));
  const found = Array.isArray(concepts) ? concepts.map(normalizeId).filter(Boolean) : [];
  // The concept is read when the answer is there, not when it was asked for, so typing in the
  // meantime is kept.
  state.setState(({ concept }) => ({
    suggestions: found.slice(0, CHIPS),
    suggesting: false,
    concept: concept.trim() ? concept : (found[0] ?? concept),
  }));
}

/** Finds again what was asked for before, on the server or on this device. */
export async function recoverStoryJob(learning: Learning): Promise<Job> {
  const { place, server, state } = learning;
  if (!place.soulId) return applyStoryJob(learning, null);
  // The cached job goes into the state before the server is asked, so it can be shown during the
  // wait.
  const cached = await readStoryJobCache(learning);
  state.setState({ recovering: true, recoveryFailed: false });
  try {
    // Null means that the server could not be asked; an object with an empty job means that it
    // answered and has none. The branches below depend on this difference.
    const latest = await server.getLatestStoryLearningJob(told(place)).then(
      ({ job }) => ({ job }),
      () => null,
    );
    if (latest?.job && normalizeId(latest.job.id)) {
      const job = applyStoryJob(learning, latest.job);
      await writeStoryJobCache(learning, job);
      return job;
    }
    const known = (await refreshCachedStoryJob(learning)) ?? cached;
    if (!known && latest) applyStoryJob(learning, null);
    // Only when neither the server nor the cache gave anything is the recovery failed. The button
    // then tries the recovery again instead of creating a story.
    if (!known && !latest) state.setState({ recoveryFailed: true });
    return known;
  } finally {
    state.setState({ recovering: false });
  }
}

/** The last wish counts, whatever an earlier one still brings. */
let wishes = 0;

export async function createStoryJob(learning: Learning) {
  const { place, server, state, alert } = learning;
  const { job: held, concept: written } = state.getState();
  // A story that is being written or waits to be viewed is not replaced; a failed one may be.
  if (held && (isGeneratingStoryJob(held) || isStoryJobReady(held))) return;
  const concept = written.trim();
  if (!concept) return alert(t('请输入想学习的概念'));
  if (!place.soulId) return alert(t('角色暂时不可用'));

  // The number is taken before the first await. If wish 2 starts while wish 1 still waits,
  // isNewest turns false for wish 1 and its answer is dropped.
  wishes += 1;
  const own = wishes;
  const isNewest = () => wishes === own;
  state.setState({ creating: true, recoveryFailed: false, job: null, storyText: '' });
  // The old job leaves the cache before the request, or a recovery after a lost answer could bring
  // it back.
  await writeStoryJobCache(learning, null);
  try {
    const { job } = await server.createStoryLearningJob({ ...told(place), concept, timeout: 45 });
    if (!isNewest()) return;
    const created = normalizeId(job?.id) ? job : null;
    state.setState({ job: created, storyText: normalizeId(created?.storyText) });
    await writeStoryJobCache(learning, created);
  } catch (error) {
    // An outdated wish fails silently, since its alert would seem to concern the newer one.
    if (!isNewest()) return;
    // The server may have got the wish, though its answer came too late.
    if (isAbort(error) && (await recoverStoryJob(learning))) return;
    alert(t('生成失败'), reasonOf(error));
  } finally {
    // Only the newest wish may end the creating state; an earlier one would end it while the newer
    // still runs.
    if (isNewest()) state.setState({ creating: false });
  }
}

/**
 * Object() lets even a thrown null or undefined be destructured. The message is tested too, for
 * errors that carry another name.
 */
const isAbort = (error: unknown) => {
  const { name, message } = Object(error) as Partial<Error>;
  return name === 'AbortError' || /aborted/i.test(message ?? '');
};

/**
 * Learning objects whose story is being or has been opened. The references are weak, so an entry
 * does not keep a closed screen's object alive.
 */
const views = new WeakSet<Learning>();

/** The story becomes a part of the talk, once in each opening of the screen. */
async function viewStoryJob(learning: Learning, job: StoryLearningJob) {
  const { place, server, state, alert, openInTalk } = learning;
  if (!normalizeId(job.id) || views.has(learning)) return;
  // Marked before the request, so a second tap during the wait does nothing. Only a failure takes
  // the mark away.
  views.add(learning);
  try {
    const { job: answered, message } = await server.viewStoryLearningJob(byJob(learning, job));
    // An answer without a usable job falls back to the one that was tapped, and the text likewise
    // to what the state holds.
    const viewed = normalizeId(answered?.id) ? answered : job;
    const text = message?.text || viewed.storyText || state.getState().storyText;
    await writeStoryJobCache(learning, null);
    openInTalk(place.agent, {
      soulId: place.soulId,
      storyLearning: {
        jobId: viewed.id ?? job.id,
        logId: viewed.pokeLogId ?? message?.id ?? null,
        concept: viewed.concept ?? job.concept ?? state.getState().concept,
        text: normalizeId(text),
      },
    });
  } catch (error) {
    views.delete(learning);
    alert(t('查看失败'), reasonOf(error));
  }
}

export async function discardStoryJob(learning: Learning) {
  const { server, state, alert } = learning;
  const { job } = state.getState();
  if (!normalizeId(job?.id)) return;
  state.setState({ discarding: true });
  try {
    // The server goes first: if it refuses, state and cache still hold the job and the discard can
    // be tried again.
    await server.discardStoryLearningJob(byJob(learning, job!));
    state.setState({ job: null, storyText: '', recoveryFailed: false });
    await writeStoryJobCache(learning, null);
  } catch (error) {
    alert(t('丢弃失败'), reasonOf(error));
  }
  state.setState({ discarding: false });
}

/** What the big button means now. */
export function goOnWithStory(learning: Learning) {
  const { job, recoveryFailed, ...rest } = learning.state.getState();
  const { ready } = storyStatus({ job, recoveryFailed, ...rest });
  // Ready is checked first, so a story that can be opened wins over a failed recovery.
  if (ready && job) return viewStoryJob(learning, job);
  return recoveryFailed ? recoverStoryJob(learning) : createStoryJob(learning);
}

const POLL_MS = 2200;

/** Follows the story while it is written, whatever tab is shown. Answers the function that ends it. */
export const followStory = (learning: Learning) =>
  askWhile(
    learning.state,
    ({ job }) => (job && isGeneratingStoryJob(job) && !isStoryJobReady(job) ? job : null),
    (job) => void askAfter(learning, job),
    POLL_MS,
  );

async function askAfter(learning: Learning, asked: StoryLearningJob) {
  const { server, state } = learning;
  // A failed poll becomes undefined and changes nothing; the held job stays as it was.
  const answer = await server
    .getStoryLearningJobStatus(byJob(learning, asked))
    .catch(() => undefined);
  // A slow answer must not bring back what was discarded or replaced meanwhile.
  const isHeld = normalizeId(state.getState().job?.id) === normalizeId(asked.id);
  if (!answer || !isHeld) return;
  // An answer without an id, or one already viewed, empties the held job, and the write at the end
  // clears the cache with it.
  const job =
    normalizeId(answer.job?.id) && normalizeStatus(answer.job) !== 'VIEWED' ? answer.job : null;
  state.setState(({ storyText }) => ({
    job,
    storyText: answer.job?.storyText ? normalizeId(answer.job.storyText) : storyText,
  }));
  await writeStoryJobCache(learning, job);
}
