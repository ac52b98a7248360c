import { randomUUID } from 'node:crypto';
import { EventEmitter } from 'node:events';
import { z } from 'zod';
import type { AsyncJob } from '@/core/api/jobs';
import { MINUTE, now, SECOND, sleepUntil } from './clock';
import { type Caller, get, getInSteps } from './http';
import { Refusal } from './refusal';
import { all, insert, one, own, run, transaction, update, whenKept } from './store';

export interface Job {
  id: string;
  user_id: number;
  kind: string;
  key: string | null;
  status: AsyncJob['status'];
  progress: number;
  input: string;
  result: string | null;
  error: string | null;
  tries: number;
  run_at: number;
  created_at: number;
  updated_at: number;
}

interface Running {
  id: string;
  userId: number;
  /** 0 to 100 */
  progress: (percent: number) => void;
}

/**
 * The slow part may be cut off at any moment and then runs again. What it changes belongs into
 * the function that it answers: that runs once, together with the job's end.
 */
type Work = (input: never, job: Running) => Promise<() => unknown>;

const kinds = new Map<string, Work>();
const RETRY_AFTER = [2 * SECOND, 10 * SECOND];
const FINAL = ['succeeded', 'failed', 'canceled', 'superseded'];

const byJobId = z.object({ id: z.string() });

export const jobs = [
  get('/zorbel/jobs/v2/:id', byJobId, (who, { id }) => asyncJob(own('job', who.id, id))),
  getInSteps(
    '/zorbel/jobs/v2/:id/wait',
    byJobId.extend({ timeoutSeconds: z.coerce.number().min(1).max(15).catch(15) }),
    async (who, { id, timeoutSeconds }) => asyncJob(await endOfJob(who, id, timeoutSeconds)),
  ),
];

/** Tells how work of this kind is done; answers the function that asks for it. */
export function jobKind<Input>(
  kind: string,
  work: (input: Input, job: Running) => Promise<() => unknown>,
) {
  kinds.set(kind, work as Work);

  /**
   * Asked for again under its key, the job is the same one; only a failed one starts over. It may be
   * put off to a later time.
   */
  return transaction((userId: number, key: string | null, input: Input, at?: number): Job => {
    const time = now();
    const fresh = {
      status: 'queued',
      input: JSON.stringify(input),
      progress: 0,
      tries: 0,
      error: null,
      run_at: at ?? time,
      updated_at: time,
    };
    const known = one<Job>(
      'select * from job where user_id = ? and kind = ? and key = ?',
      userId,
      kind,
      key,
    );
    const id = known?.id ?? randomUUID();
    if (!known) insert('job', { id, user_id: userId, kind, key, created_at: time, ...fresh });
    else if (FINAL.includes(known.status) && known.status !== 'succeeded') update('job', id, fresh);
    startDueJobs();
    return own('job', userId, id);
  });
}

const ends = new EventEmitter().setMaxListeners(0);

/** Held until the job has ended, the time is over or the caller has gone. */
export async function endOfJob(who: Caller, id: string, seconds: number): Promise<Job> {
  if (FINAL.includes(own<Job>('job', who.id, id).status)) return own('job', who.id, id);
  const ended = new AbortController();
  const end = () => ended.abort();
  ends.once(id, end);
  await sleepUntil(now() + seconds * SECOND, AbortSignal.any([ended.signal, who.gone()]));
  ends.off(id, end);
  return own('job', who.id, id);
}

export const asyncJob = ({ id, status, result, error }: Job): AsyncJob => ({
  jobId: id,
  status,
  result: result ? JSON.parse(result) : undefined,
  errorMessage: error ?? undefined,
});

/** What of a job's rows is still to be done. */
export const OPEN = "status in ('queued', 'running', 'retry_wait')";

/** For whoever waits for one whose time has just come. */
export const startDueJobs = () => whenKept(() => setImmediate(untilDone, runDueJobs));

let held = false;
/** Tests look at jobs while they wait. */
export function holdJobs(hold: boolean) {
  held = hold;
  untilDone(runDueJobs);
}

/** One after another, so that calls get in between: at midnight hundreds of letters are due. */
export function runDueJobs() {
  if (held) return;
  const [job] = all<Job>(
    `update job set status = 'running', tries = tries + 1 where id =
       (select id from job where status in ('queued', 'retry_wait') and run_at <= ?
          order by run_at limit 1) returning *`,
    now(),
  );
  if (!job) return;
  runJob(job);
  setImmediate(untilDone, runDueJobs);
}

async function runJob(job: Job) {
  const progress = (percent: number) => void update('job', job.id, { progress: percent });
  try {
    const work = kinds.get(job.kind);
    if (!work) throw new Error(`Nobody does jobs of the kind ${job.kind}`);
    const effect = await work(JSON.parse(job.input) as never, {
      id: job.id,
      userId: job.user_id,
      progress,
    });
    finish(job, 'succeeded', effect);
  } catch (error) {
    untilDone(() => retryOrFail(job, error));
  }
}

/** A job that was withdrawn meanwhile changes nothing any more. */
const finish = transaction((job: Job, status: Job['status'], effect: () => unknown) => {
  const current = one<Job>("select * from job where id = ? and status = 'running'", job.id);
  if (!current) return;
  end(job.id, status, { result: JSON.stringify(effect() ?? true), progress: 100 });
});

export function end(id: string, status: Job['status'], rest: Partial<Job> = {}) {
  update('job', id, { ...rest, status, updated_at: now() });
  whenKept(() => ends.emit(id));
}

function retryOrFail(job: Job, error: unknown) {
  if (!one("select 1 from job where id = ? and status = 'running'", job.id)) return;
  const wait = RETRY_AFTER[job.tries - 1];
  if (error instanceof Refusal || wait === undefined) {
    if (!(error instanceof Refusal)) console.error(error);
    const user = one<{ locale: string | null }>(
      'select locale from user where id = ?',
      job.user_id,
    );
    const told = error instanceof Refusal ? error.in(user?.locale ?? '') : null;
    end(job.id, 'failed', { error: told });
    return;
  }
  const runAt = now() + wait;
  update('job', job.id, { status: 'retry_wait', run_at: runAt });
  sleepUntil(runAt).then(() => untilDone(runDueJobs));
}

/** For work that nobody waits for: what fails, as everything does at a full disk, is done again. */
export async function untilDone(work: () => unknown) {
  for (;;) {
    try {
      return void work();
    } catch (error) {
      console.error(error);
      await sleepUntil(now() + 10 * SECOND);
    }
  }
}

/** At once, and then at the beginning of each minute. */
export async function everyMinute(work: () => unknown) {
  for (;;) {
    await untilDone(work);
    await sleepUntil((Math.floor(now() / MINUTE) + 1) * MINUTE);
  }
}

/**
 * What a stopped server had begun or put off goes on when it starts again; what was put off to
 * another day begins within a minute of its time.
 */
export async function resumeJobs() {
  run(
    "update job set status = 'queued', run_at = ? where status in ('running', 'retry_wait')",
    now(),
  );
  await everyMinute(runDueJobs);
}
