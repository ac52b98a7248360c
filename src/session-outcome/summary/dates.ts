/*
 * Does calendar arithmetic on local dates for the four periods. Shifts go through `midnight`,
 * where the Date constructor carries days and months that overflow, so day 32 of one month becomes
 * a day of the next. The labels are put together from the parts of formatDate's text.
 */
import { formatDate } from '@/core/dates';
import type { Translate } from '@/core/texts';

export type SummaryPeriod = 'day' | 'week' | 'month' | 'year';
export const periods = ['day', 'week', 'month', 'year'] as const;

/** Built by the calendar: a day on which the clocks change has no 24 hours. */
const midnight = (year: number, month: number, day: number) => new Date(year, month, day);

export const addDays = (date: Date, days: number) =>
  midnight(date.getFullYear(), date.getMonth(), date.getDate() + days);
/**
 * Lands on the first of the month whatever the day was: 31 January and one month give 1 February,
 * not a day in March.
 */
const addMonths = (date: Date, months: number) =>
  midnight(date.getFullYear(), date.getMonth() + months, 1);
const addYears = (date: Date, years: number) => midnight(date.getFullYear() + years, 0, 1);

export const startOf: Record<SummaryPeriod, (date: Date) => Date> = {
  day: (date) => addDays(date, 0),
  // Makes Monday 0 and Sunday 6. For Sunday, 9 March 2025, (0 + 6) % 7 = 6 days are taken off,
  // which gives Monday the 3rd.
  week: (date) => addDays(date, -((date.getDay() + 6) % 7)),
  month: (date) => addMonths(date, 0),
  year: (date) => addYears(date, 0),
};

/** The period so many before or after. */
export const step: Record<SummaryPeriod, (date: Date, count: number) => Date> = {
  day: addDays,
  week: (date, weeks) => addDays(date, 7 * weeks),
  month: addMonths,
  year: addYears,
};

export const isSameDay = (one: Date, other: Date) => formatDate(one) === formatDate(other);

/**
 * Rounding evens out the hour a clock change adds or takes: 23 hours between two midnights still
 * count as 1 day.
 */
export const daysBetween = (from: Date, to: Date) =>
  Math.round((to.getTime() - from.getTime()) / 86_400_000);

/**
 * Needs the first of the month: from 10 March on it would count 22.
 */
export const daysIn = (month: Date) => daysBetween(month, addMonths(month, 1));

export function formatDateCN(t: Translate, date: Date) {
  const [var0, var1, var2] = formatDate(date).split('-') as [string, string, string];
  return t('{{var0}}年{{var1}}月{{var2}}日', { var0, var1, var2 });
}

export function rangeLabel(t: Translate, period: SummaryPeriod, first: Date) {
  const [var0, var1] = formatDate(first).split('-') as [string, string];
  if (period === 'year') return t('{{var0}}年', { var0 });
  if (period === 'month') return t('{{var0}}年{{var1}}月', { var0, var1 });
  const day = formatDateCN(t, first);
  return period === 'day' ? day : `${day}-${formatDateCN(t, addDays(first, 6))}`;
}
