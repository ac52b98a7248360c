/*
 * Turns the time entries of a reply into complete, evenly spaced series for drawing, and minutes
 * into words. Each builder lays out its keys first and then looks up the minutes for them, so the
 * order and gaps of the entries don't matter.
 */
import type { FocusSummaryReply } from '@/core/api/statistics';
import { formatDate } from '@/core/dates';
import { getCurrentT } from '@/core/texts';
import { addDays } from './dates';

/** Focus minutes in the order in which they are drawn. */
export interface Series {
  values: number[];
  labels: string[];
}

type Entries<Name extends keyof FocusSummaryReply> = Partial<FocusSummaryReply>[Name];

/**
 * A key without an entry counts 0. When two entries share a key, the later one wins, as it
 * overwrites the other in the Map.
 */
const series = (keys: (string | number)[], labels: string[], minutes: Map<unknown, number>) => ({
  values: keys.map((key) => minutes.get(key) ?? 0),
  labels,
});
const upTo = (count: number, first: number) => Array.from({ length: count }, (_, i) => first + i);

export function buildHourValues(entries: Entries<'taskHourTime'>): Series {
  const hours = upTo(24, 0);
  // Hours become numbers before they are keys, because a Map holds "9" and 9 apart.
  const minutes = (entries ?? []).map(
    (each) => [numberOf(each.hour), numberOf(each.minute)] as const,
  );
  return series(hours, hours.map(String), new Map(minutes));
}

export function buildDateValues(
  entries: Entries<'taskDateTime'>,
  start: Date,
  count: number,
): Series {
  // Entries are found by text, so their dates must be written as formatDate writes them. Seven
  // days from 2025-03-03 give keys up to 2025-03-09, under the labels 1 to 7.
  const days = upTo(count, 0).map((i) => formatDate(addDays(start, i)));
  const minutes = (entries ?? []).map(({ date, minute }) => [date, numberOf(minute)] as const);
  return series(days, upTo(count, 1).map(String), new Map(minutes));
}

export function buildMonthValues(entries: Entries<'taskMonthTime'>): Series {
  const months = upTo(12, 1);
  const minutes = (entries ?? []).map(
    (each) => [numberOf(each.month), numberOf(each.minute)] as const,
  );
  return series(months, months.map(String), new Map(minutes));
}

/** The wire may write numbers as texts. */
export const numberOf = (value: unknown) => Number(value) || 0;

/** "1小时20分钟"; a view hands in its own `t`. */
export function formatFocusDuration(minutes: number, t = getCurrentT()) {
  // Rounded before it is split: 59.6 becomes one hour, not 60 minutes.
  const whole = Math.max(0, Math.round(minutes));
  const [hours, rest] = [Math.floor(whole / 60), whole % 60];
  if (hours === 0) return t('{{count}}分钟', { count: whole });
  return rest === 0
    ? t('{{count}}小时', { count: hours })
    : t('{{hours}}小时{{minutes}}分钟', { hours, minutes: rest });
}

/** With many values only every so many labels are read, and always the last. */
export function isLabelShown(index: number, count: number) {
  // 30 values give a step of 5: the indexes 0, 5, 10, 15, 20 and 25 are labelled, and 29 as the
  // last.
  const every = count > 12 ? Math.ceil(count / 6) : 1;
  return index % every === 0 || index === count - 1;
}
