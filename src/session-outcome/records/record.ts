/*
 * Turns raw session data into what lists show: a display time, minutes, a signed favor change and
 * a quality score. The functions that read a record cope with missing and textual values
 * themselves, because finishedRecord copies the fields unchanged and adds just displayTime. Null
 * from a minutes function means no usable length.
 */
import type { FocusTask } from '@/core/api/statistics';
import { shortDay } from '@/core/texts/short-day';
import { wholeMinutes } from '@/rules/minutes';
import { normalizeCompletionQualityScore } from '../quality/score';

/** A session that is over. Numbers may come as texts, and old records lack some. */
export type FocusRecord = Partial<FocusTask> & { displayTime: string };

/** Whatever has neither succeeded nor failed is not for a list. */
export const finishedRecord =
  (listTime: (time?: string | null) => string) =>
  (task: Partial<FocusTask>): FocusRecord | null =>
    task.result === 0 || task.result === 1
      ? { ...task, displayTime: listTime(task.createTime) }
      : null;

/**
 * An id of 0 still counts; the index is used just when both id and createTime are null or
 * undefined.
 */
export const recordKey = (record: { id?: unknown; createTime?: string }, index: number) =>
  String(record.id ?? record.createTime ?? index);

/** "2025/03/08 21:40:00" */
export const formatListTime = (time?: string | null) => shortDay(time ?? '');

function resolveMinutes(value: unknown) {
  // Number would turn null and an empty text into 0, so they are sorted out first.
  if (value === undefined || value === null || value === '') return null;
  const minutes = Number(value);
  return Number.isNaN(minutes) ? null : minutes;
}

const normalizeDurationMinutes = (minutes: number | null) =>
  minutes !== null && minutes > 0 ? Math.max(1, Math.round(minutes)) : null;

export type PlannedMinutes = Record<string, number>;

/** What this phone remembers of the lengths that were chosen. */
export function readPlannedMinutes(stored: unknown): PlannedMinutes {
  const planned: PlannedMinutes = {};
  for (const [id, value] of Object.entries(Object(stored))) {
    const minutes = normalizeDurationMinutes(resolveMinutes(value));
    // Unusable lengths get no entry, so the ?? in resolveDisplayDurationMinutes can fall through
    // to the record's duration.
    if (minutes !== null) planned[id] = minutes;
  }
  return planned;
}

export const resolveDisplayDurationMinutes = (record: FocusRecord, planned: PlannedMinutes) =>
  planned[String(record.id ?? '')] ?? normalizeDurationMinutes(resolveMinutes(record.duration));

/** Success and failure tell the same change with signs of their own. */
export function favorText({ result, favorChange }: FocusRecord) {
  const change = Number(favorChange) || 0;
  if (result === 0) return `+${change}`;
  // A cost may arrive as 3 or as -3, and both read "-3"; 0 stays without a sign.
  return change > 0 ? `-${change}` : String(change);
}

export const wasGood = ({ result, favorChange }: FocusRecord) =>
  result === 0 && Number(favorChange) > 0;

export const qualityOf = (record: FocusRecord) =>
  record.result === 0 ? normalizeCompletionQualityScore(record.completionQualityScore) : null;

export function resolveActualMinutes({ actualDurationSecond, actualDurationMinute }: FocusRecord) {
  // NaN stands for missing seconds, since Number(null) is 0 and would hide actualDurationMinute.
  const seconds = Number(actualDurationSecond ?? Number.NaN);
  return Number.isNaN(seconds) ? resolveMinutes(actualDurationMinute) : wholeMinutes(seconds);
}
