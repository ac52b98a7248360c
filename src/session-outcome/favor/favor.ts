import { type FocusRecord, formatListTime as formatWholeTime } from '../records/record';

/** What the sessions with one companion won and lost: a loss reads as one even when it was nothing. */
export function favorText({ result, favorChange }: FocusRecord) {
  const change = Number(favorChange) || 0;
  if (result === 0) return `+${change}`;
  return change < 0 ? String(change) : `-${change}`;
}

/** "2025/03/08 21:40" */
export const formatListTime = (time?: string | null) =>
  formatWholeTime(time).replace(/:[^:]*$/, '');

/** Date and time on a line each. */
export const formatDetailTime = (time?: string | null) => formatListTime(time).replace(' ', '\n');
