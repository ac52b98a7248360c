import { STORAGE_KEYS } from '@/core/storage';
import type { FocusEngine } from './engine';

/** By task id, until when the server may still report it as running. */
type Marks = Record<string, number>;
type Marking = Pick<FocusEngine, 'storage' | 'now'>;

const KEY = STORAGE_KEYS.focusRecentlyFinishedTasks;
const textOf = (taskId: unknown) => (taskId ? String(taskId).trim() : '');
const failureOf = (id: string) => `failed:${id}`;

const validAt = (now: number, marks: Marks | null): Marks =>
  Object.fromEntries(Object.entries(marks ?? {}).filter(([, until]) => Number(until) > now));

/**
 * For a while nobody is asked about this task, nor kept from a start by it. With a full storage
 * somebody may be asked once too often.
 */
export async function markTaskRecentlyFinished(
  { storage, now }: Marking,
  taskId: unknown,
  { durationMs = 120_000, failed = false } = {},
) {
  const id = textOf(taskId);
  if (!id) return;
  const until = now() + Math.max(15_000, Math.floor(durationMs));
  await storage
    .updateJson<Marks>(KEY, (marks) => ({
      ...validAt(now(), marks),
      [id]: until,
      ...(failed && { [failureOf(id)]: until }),
    }))
    .catch(() => {});
}

export async function clearTaskRecentlyFinished({ storage, now }: Marking, taskId: unknown) {
  const id = textOf(taskId);
  if (!id) return;
  await storage
    .updateJson<Marks>(KEY, (stored) => {
      const { [id]: _, [failureOf(id)]: __, ...others } = validAt(now(), stored);
      return others;
    })
    .catch(() => {});
}

export async function isTaskRecentlyFinished({ storage, now }: Marking, taskId: unknown) {
  const id = textOf(taskId);
  return id !== '' && id in validAt(now(), await storage.getJson<Marks>(KEY));
}

/** A session that was given up must not be told as a success later. */
export const endedAsFailed = (engine: Marking, taskId: unknown) =>
  isTaskRecentlyFinished(engine, failureOf(textOf(taskId)));
