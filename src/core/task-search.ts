import type { Target } from './api/targets';
import { textOf } from './foreign-values';

export const normalizeTaskSearchText = (text: unknown) => textOf(text).toLowerCase();

/** The tasks that hold the searched text; all of them without one. */
export function foundTasks<Task extends Target>(tasks: Task[], search: string) {
  const wanted = normalizeTaskSearchText(search);
  return tasks.filter(({ target }) => normalizeTaskSearchText(target).includes(wanted));
}
