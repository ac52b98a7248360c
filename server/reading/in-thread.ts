import { join } from 'node:path';
import { Worker } from 'node:worker_threads';
import { MINUTE, SECOND } from '../clock';
import type { Works } from './works';

type Input<Name extends keyof Works> = Parameters<Works[Name]>[0];
type Result<Name extends keyof Works> = Awaited<ReturnType<Works[Name]>>;

interface Limits {
  progress?: (percent: number) => void;
  ms?: number;
  megabytes?: number;
}

const MOST = 2;
/** Who asks a question doesn't stand behind somebody's books: each kind of work has its own queue. */
const queues = new Map<keyof Works, { running: number; waiting: (() => void)[] }>();

/** A book of 600 pages takes seconds to read: with this nobody else's call waits for it. */
export async function inThread<Name extends keyof Works>(
  work: Name,
  input: Input<Name>,
  limits: Limits = {},
): Promise<Result<Name>> {
  const queue = queues.get(work) ?? { running: 0, waiting: [] };
  queues.set(work, queue);
  if (queue.running >= MOST) await new Promise<void>((turn) => queue.waiting.push(turn));
  else queue.running += 1;
  try {
    return await resultOf(work, input, limits);
  } finally {
    const next = queue.waiting.shift();
    if (next) next();
    else queue.running -= 1;
  }
}

/** Starting one takes longer than most questions, so the last one waits a while for the next. */
let resting: Worker | undefined;
const REST = 30 * SECOND;

function threadFor(megabytes?: number) {
  const rested = resting;
  if (rested && !megabytes) {
    resting = undefined;
    rested.ref();
    return rested;
  }
  const thread = new Worker(join(__dirname, 'thread.mjs'), {
    execArgv: [], // it reads TypeScript by itself, and what the server does it with takes a second
    // The reader of pictures talks to itself, and nothing of people's texts belongs into the log.
    stdout: true,
    stderr: true,
    resourceLimits: { maxOldGenerationSizeMb: megabytes ?? 768 },
  });
  // Whoever waits for its work hears of its end; while it rests, nobody does.
  thread.on('error', () => {});
  thread.on('exit', () => {
    if (resting === thread) resting = undefined;
  });
  return thread;
}

function rest(thread: Worker) {
  if (resting) return void thread.terminate();
  resting = thread;
  thread.unref();
  setTimeout(() => {
    if (resting !== thread) return;
    resting = undefined;
    void thread.terminate();
  }, REST).unref();
}

function resultOf<Name extends keyof Works>(
  work: Name,
  input: Input<Name>,
  { progress, ms = 2 * MINUTE, megabytes }: Limits,
) {
  const thread = threadFor(megabytes);
  // It's the machine's time that it may take, whatever the server's clock says.
  const end = setTimeout(() => void thread.terminate(), ms);
  return new Promise<Result<Name>>((resolve, reject) => {
    const stop = () => reject(new Error(`${work} took too long`));
    const hear = (told: { percent: number } | { result: Result<Name> }) => {
      if ('percent' in told) return progress?.(told.percent);
      thread.off('message', hear).off('error', reject).off('exit', stop);
      if (megabytes) void thread.terminate();
      else rest(thread);
      resolve(told.result);
    };
    thread.on('message', hear).on('error', reject).on('exit', stop);
    thread.postMessage({ work, input });
  }).finally(() => clearTimeout(end));
}
