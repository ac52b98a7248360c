/*
 * Finds the last day of a day, week, month or year, and the first day of the one before, from its
 * first day.
 */
import type { SummaryMode } from '@/core/api/statistics';
import { addDays } from './clock';

/** By its first day. */
export const lastDay: Record<SummaryMode, (first: string) => string> = {
  1: (first) => first,
  2: (first) => addDays(first, 6),
  // 31 days after the first is in the next month: 2026-02-01 gives 2026-03-04, then 2026-03-01,
  // and a day less is 2026-02-28.
  3: (first) => addDays(firstOfMonth(addDays(first, 31)), -1),
  4: (first) => `${first.slice(0, 4)}-12-31`,
};
const firstOfMonth = (date: string) => `${date.slice(0, 7)}-01`;

export function firstBefore(mode: SummaryMode, first: string) {
  // One day back reaches the month or year before, which is then cut to its first day.
  const before = addDays(first, mode === 2 ? -7 : -1);
  if (mode === 3) return firstOfMonth(before);
  return mode === 4 ? `${before.slice(0, 4)}-01-01` : before;
}
