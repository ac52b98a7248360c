/*
 * Keeps the list of goal drafts in the phone's storage, together with a note of whose each one is.
 * Changes to the list run through changeJobs, which reads, sorts, cuts and writes it within one
 * updateJson and then emits the event that makes listeners read again. Records are put through
 * jobOf after reading and again before writing, so callers get complete fields even from an old or
 * damaged entry. The owners lie under a key of their own, and ownDraftJobs brings both together
 * for the user who is signed in.
 */
import type { GoalDraft, GoalMessage, PlanDraft } from '@/core/api/goals';
import { auth } from '@/core/auth';
import { emitGoalDraftPendingChanged } from '@/core/events';
import { isRecord, textOf } from '@/core/foreign-values';
import { getJson, STORAGE_KEYS, updateJson } from '@/core/storage';
import { draftsOf, idOf, normalizeStoredMessages } from '../talk/messages';

/** A draft that is being made, or was; it outlives the talk and the app. */
export interface GoalAiDraftPendingJob {
  jobId: string;
  soulId: number | null;
  title: string;
  description: string;
  status: string;
  progress: number;
  goalDraft: GoalDraft | null;
  planDrafts: PlanDraft[] | null;
  draftHint: string | null;
  requestMessages: GoalMessage[] | null;
  /**
   * Set by resumeJob just before it asks the server; null as long as that has not happened.
   */
  recoveryTriedAt: number | null;
  createdAt: number;
  updatedAt: number;
}

/**
 * The newest jobs by createdAt stay. Owner notes are kept for twice as many, so that a note does
 * not go before its job.
 */
const KEPT = 20;
const KEY = STORAGE_KEYS.goalAiDraftPendingJobs;

/** Whose they are: several people may sign in on one phone, and the records don't tell. */
const OWNERS = 'ZB_GOAL_AI_DRAFT_JOB_OWNERS';

/** 0 to 100. Nothing counts as 0; what is no number gives the fallback. */
export function normalizeProgress(value: unknown, fallback: number) {
  // "42.6" gives 43 and 140 gives 100. The fallback is held to the same range.
  const number = value === undefined ? Number.NaN : Number(value);
  const found = Number.isFinite(number) ? Math.round(number) : fallback;
  return Math.min(100, Math.max(0, found));
}

/**
 * Gives a list of one or of none, so that flatMap in jobsOf drops an entry without a usable jobId
 * instead of failing on it.
 */
function jobOf(stored: unknown): GoalAiDraftPendingJob[] {
  if (!isRecord(stored) || !textOf(stored.jobId)) return [];
  // A missing, zero or unreadable time becomes the present one, which sorts the record to the top;
  // updatedAt then falls back to the same value.
  const createdAt = Number(stored.createdAt) || Date.now();
  const messages = Array.isArray(stored.requestMessages)
    ? stored.requestMessages.filter(isRecord).map(withPlainRole)
    : null;
  const requestMessages = normalizeStoredMessages(messages);
  const soulId = idOf(stored.soulId);
  return [
    {
      jobId: textOf(stored.jobId),
      soulId: soulId && soulId > 0 ? soulId : null,
      title: textOf(stored.title),
      description: textOf(stored.description),
      status: textOf(stored.status).toLowerCase() || 'queued',
      progress: normalizeProgress(stored.progress, 0),
      goalDraft: isRecord(stored.goalDraft) ? (stored.goalDraft as unknown as GoalDraft) : null,
      planDrafts: draftsOf(stored.planDrafts),
      draftHint: textOf(stored.draftHint) || null,
      requestMessages: requestMessages.length > 0 ? requestMessages : null,
      recoveryTriedAt: Number(stored.recoveryTriedAt) || null,
      createdAt,
      updatedAt: Number(stored.updatedAt) || createdAt,
    },
  ];
}

const withPlainRole = (message: Record<string, unknown>) => ({
  ...message,
  role: textOf(message.role).toLowerCase(),
});

/**
 * Newest first. Whatever is stored that is not an array counts as an empty list.
 */
const jobsOf = (stored: unknown) =>
  (Array.isArray(stored) ? stored : [])
    .flatMap(jobOf)
    .sort((one, other) => other.createdAt - one.createdAt);

export const getGoalAiDraftPendingJobs = async () => jobsOf(await getJson(KEY));

/** Reads, changes and writes the list as one; nobody else's change is lost. */
async function changeJobs(change: (jobs: GoalAiDraftPendingJob[]) => unknown[]) {
  // Sorting comes before the cut: with 21 jobs the one with the smallest createdAt goes, wherever
  // the change has put it. An empty list is handed back as null.
  const kept = await updateJson<unknown[]>(KEY, (stored) => {
    const jobs = jobsOf(change(jobsOf(stored))).slice(0, KEPT);
    return jobs.length > 0 ? jobs : null;
  });
  // Only after the write, because listeners read the storage again and would otherwise find the
  // old list.
  emitGoalDraftPendingChanged();
  return jobsOf(kept);
}

type JobFields = { jobId: string } & {
  [Field in keyof GoalAiDraftPendingJob]?: GoalAiDraftPendingJob[Field] | null;
};

/** A field that is left out stays as it was; null clears what a draft consists of. */
export async function upsertGoalAiDraftPendingJob(
  fields: JobFields,
  owner = auth.getState().userId,
) {
  const jobId = fields.jobId.trim();
  if (!jobId) return null;
  // The note comes before the job. Writing the job wakes the listeners, and ownDraftJobs takes a
  // job without a note for one of whoever is signed in at that moment.
  await noteOwner(jobId, owner);
  const jobs = await changeJobs((stored) => {
    const before = stored.find((job) => job.jobId === jobId);
    const others = stored.filter((job) => job.jobId !== jobId);
    // Being put first does not move an updated job up: jobsOf sorts again, and createdAt stays as
    // it was.
    return [merged({ ...fields, jobId }, before), ...others];
  });
  return jobs.find((job) => job.jobId === jobId) ?? null;
}

/**
 * Undefined fields are filtered out before the spread, since they would otherwise overwrite what
 * is there. Null clears goalDraft, planDrafts, draftHint and requestMessages, but leaves soulId,
 * title and description as they were. So a retry that sends only status and progress keeps the
 * title, and a new job without a status starts as "queued".
 */
function merged(fields: JobFields, before?: GoalAiDraftPendingJob) {
  const now = Date.now();
  const { progress } = fields;
  return {
    ...before,
    ...Object.fromEntries(Object.entries(fields).filter(([, value]) => value !== undefined)),
    soulId: fields.soulId ?? before?.soulId,
    title: fields.title ?? before?.title,
    description: fields.description ?? before?.description,
    status: textOf(fields.status) || before?.status || 'queued',
    progress:
      progress === undefined
        ? before?.progress
        : normalizeProgress(progress, before?.progress ?? 0),
    createdAt: fields.createdAt || before?.createdAt || now,
    updatedAt: fields.updatedAt || now,
  };
}

/**
 * The owner's note stays behind and drops out later, when newer ones push it over the limit.
 */
export async function removeGoalAiDraftPendingJob(jobId: string) {
  const id = jobId.trim();
  if (id) await changeJobs((jobs) => jobs.filter((job) => job.jobId !== id));
}

type Owners = Record<string, string>;

/**
 * The first note holds. Later updates of a job may run while somebody else is signed in, and must
 * not hand it over to them. Without a userId nothing is noted.
 */
const noteOwner = (jobId: string, userId: string | null) =>
  updateJson<Owners>(OWNERS, (owners) => {
    if (!userId || owners?.[jobId]) return owners;
    // Ids are kept in the order in which they came.
    const notes = [...Object.entries(owners ?? {}), [jobId, userId]].slice(-2 * KEPT);
    return Object.fromEntries(notes);
  });

/** What somebody else planned on this phone is not for the one who uses it now. */
export async function ownDraftJobs() {
  const [jobs, owners] = await Promise.all([getGoalAiDraftPendingJobs(), getJson<Owners>(OWNERS)]);
  const { userId } = auth.getState();
  // A job without a note falls back to the present userId and therefore passes.
  return jobs.filter(({ jobId }) => (owners?.[jobId] ?? userId) === userId);
}

/** Of an account that is gone. */
export async function forgetDraftJobsOf(userId: string) {
  const owners = (await getJson<Owners>(OWNERS)) ?? {};
  // Jobs without a note count as theirs too, and go with the account.
  const isTheirs = (jobId: string) => (owners[jobId] ?? userId) === userId;
  // Jobs go before their notes. The other way round, a stop in between would leave jobs without an
  // owner, which the next user would see as their own.
  await changeJobs((jobs) => jobs.filter(({ jobId }) => !isTheirs(jobId)));
  const others = Object.entries(owners).filter(([jobId]) => !isTheirs(jobId));
  await updateJson<Owners>(OWNERS, () => (others.length ? Object.fromEntries(others) : null));
}

/**
 * A status that is not known here also counts as under way, so the job goes on being asked for.
 */
export const isUnderWay = ({ status }: Pick<GoalAiDraftPendingJob, 'status'>) =>
  status !== 'completed' && status !== 'failed';
