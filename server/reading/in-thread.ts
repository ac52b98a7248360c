import { join } from 'node:path';
import { Worker } from 'node:worker_threads';
import { MINUTE } from '../clock';
import type { Works } from './works';

type Input<Name extends keyof Works> = Parameters<Works[Name]>[0];
type Result<Name extends keyof Works> = Awaited<ReturnType<Works[Name]>>;

interface Limits {
  progress?: (percent: number) => void;
  ms?: number;
  megabytes?: number;
}

/** The work took more time or memory than it may, or it broke down. */
export class ThreadEnded extends Error {}

const MOST = 2;
let running = 0;
const waiting: (() => void)[] = [];

/** A book of 600 pages takes seconds to read: with this nobody else's call waits for it. */
export async function inThread<Name extends keyof Works>(
  work: Name,
  input: Input<Name>,
  limits: Limits = {},
): Promise<Result<Name>> {
  if (running >= MOST) await new Promise<void>((turn) => waiting.push(turn));
  else running += 1;
  try {
    return await resultOf(work, input, limits);
  } finally {
    const next = waiting.shift();
    if (next) next();
    else running -= 1;
  }
}

function resultOf<Name extends keyof Works>(
  work: Name,
  input: Input<Name>,
  { progress, ms = 2 * MINUTE, megabytes = 768 }: Limits,
) {
  const thread = new Worker(join(__dirname, 'thread.mjs'), {
    workerData: { work, input },
    resourceLimits: { maxOldGenerationSizeMb: megabytes },
  });
  // It's the machine's time that it may take, whatever the server's clock says.
  const end = setTimeout(() => void thread.terminate(), ms);
  return new Promise<Result<Name>>((resolve, reject) => {
    thread.on('message', (told: { percent: number } | { result: Result<Name> }) => {
      if ('percent' in told) return progress?.(told.percent);
      resolve(told.result);
      void thread.terminate();
    });
    thread.once('error', (error) => reject(new ThreadEnded(error.message)));
    thread.once('exit', () => reject(new ThreadEnded(`${work} took too long`)));
  }).finally(() => clearTimeout(end));
}
