import { formatDate, parseDate } from '@/core/dates';

/** Days and months are texts, "2026-03-05" and "2026-03-01": they compare and stay what they are. */
const dayOf = (year: number, month: number, date: number) =>
  formatDate(new Date(year, month, date));

const partsOf = (day: string) => {
  const date = parseDate(day) ?? new Date();
  return [date.getFullYear(), date.getMonth(), date.getDate()] as const;
};

/** By the calendar and not by 24 hours: some days are shorter. */
export function addDays(day: string, days: number) {
  const [year, month, date] = partsOf(day);
  return dayOf(year, month, date + days);
}

export const startOfMonth = (day: string) => `${day.slice(0, 7)}-01`;

export function addMonths(month: string, months: number) {
  const [year, index] = partsOf(month);
  return dayOf(year, index + months, 1);
}

/** The same day of another month, or its last one. */
export function sameDayIn(month: string, day: string) {
  const last = addDays(addMonths(month, 1), -1);
  const same = `${month.slice(0, 7)}-${day.slice(8, 10)}`;
  return same < last ? same : last;
}

export const CALENDAR_DAYS = 42;

/** Six weeks from the Monday on or before that day. */
export function buildMonthCalendarDays(first: string) {
  const weekday = (parseDate(first) ?? new Date()).getDay();
  const monday = addDays(first, -((weekday + 6) % 7));
  return Array.from({ length: CALENDAR_DAYS }, (_, i) => addDays(monday, i));
}

export const weeksOf = (days: string[]) =>
  Array.from({ length: days.length / 7 }, (_, week) => days.slice(week * 7, week * 7 + 7));

/** The week that holds a day, from those of its month. */
export const weekOf = (days: string[], day: string) =>
  weeksOf(days)[Math.max(0, Math.floor(days.indexOf(day) / 7))]!;

/** "2026/03" */
export const toMonthTitle = (month: string) => month.slice(0, 7).replace('-', '/');

export const isPastDateText = (day: string, today: string) => day !== '' && day < today;
