import { join } from 'node:path';
import { Worker } from 'node:worker_threads';

/** What makes one speaker sound unlike another. */
export interface Speaker {
  /** Hertz, in the middle of what was said. */
  pitch: number;
  syllablesPerSecond: number;
}

const LONGEST_MS = 60_000;

let before: Promise<unknown> = Promise.resolve();

/**
 * Listens to the beginning of a recording; null when nothing can be heard there. It takes a second
 * of a whole core, so it has a thread of its own, and one recording waits for another.
 */
export function hearSpeaker(file: string): Promise<Speaker | null> {
  const own = before.then(() => hear(file));
  before = own.catch(() => {});
  return own;
}

const hear = (file: string) =>
  new Promise<Speaker | null>((resolve, reject) => {
    const worker = new Worker(join(__dirname, 'listener.mjs'), { workerData: file });
    const giveUp = setTimeout(() => worker.terminate(), LONGEST_MS);
    worker.once('message', resolve);
    worker.once('error', reject);
    worker.once('exit', () => {
      clearTimeout(giveUp);
      reject(new Error('Nobody could listen to the recording to its end'));
    });
  });
