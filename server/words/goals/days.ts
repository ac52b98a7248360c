import { addDays, DAY } from '../../clock';
import type { Tongue } from './knowledge';

export { addDays };

/** Out of range it goes on into the next month, or back. */
export const dayAt = (year: number, month: number, day: number) =>
  new Date(Date.UTC(year, month - 1, day)).toISOString().slice(0, 10);

export const lastOfMonth = (year: number, month: number) => dayAt(year, month + 1, 0);

export const daysBetween = (from: string, to: string) =>
  Math.round((Date.parse(to) - Date.parse(from)) / DAY);

/** 1 is Monday. */
export const weekdayOf = (day: string) => new Date(day).getUTCDay() || 7;

export const partsOf = (day: string) => day.split('-').map(Number) as [number, number, number];

export const earlier = (one: string, other: string) => [one, other].sort()[0]!;

/** Ends with the month where it is shorter. */
export function addMonths(day: string, months: number) {
  const [year, month, ofMonth] = partsOf(day);
  return earlier(dayAt(year, month + months, ofMonth), lastOfMonth(year, month + months));
}

/** The first day from `from` on for which it is true. */
export function firstDay(from: string, isRight: (day: string) => boolean, within = 400) {
  for (let i = 0, day = from; i < within; i++, day = addDays(day, 1)) if (isRight(day)) return day;
  return undefined;
}

const english = new Intl.DateTimeFormat('en', { month: 'long', timeZone: 'UTC' });

export const monthName = (day: string, tongue: Tongue) =>
  tongue === 'chinese' ? `${partsOf(day)[1]} 月` : english.format(Date.parse(day));

/** "6 月 14 日", "June 14"; with its year when another one comes before it. */
export function dayName(day: string, tongue: Tongue, today: string) {
  const [year, , ofMonth] = partsOf(day);
  const isFar = daysBetween(today, day) > 365;
  const name = `${monthName(day, tongue)} ${ofMonth}`;
  if (tongue === 'chinese') return `${isFar ? `${year} 年 ` : ''}${name} 日`;
  return isFar ? `${name}, ${year}` : name;
}

/** "9 天", "3 months" */
export function spanName(days: number, tongue: Tongue) {
  const [count, unit] =
    days < 21
      ? [days, 0]
      : days < 60
        ? [Math.floor(days / 7), 1]
        : ([Math.floor(days / 30), 2] as const);
  if (tongue === 'chinese') return `${count} ${['天', '周', '个月'][unit]}`;
  return `${count} ${['day', 'week', 'month'][unit]}${count === 1 ? '' : 's'}`;
}

/** "07:30" as minutes, and back; past midnight it begins anew. */
export const minutesOf = (time: string) => {
  const [hour = 0, minute = 0] = time.split(':').map(Number);
  return hour * 60 + minute;
};
export const timeOf = (minutes: number) => {
  const ofDay = (minutes + 1440) % 1440;
  return [Math.floor(ofDay / 60), ofDay % 60]
    .map((part) => String(part).padStart(2, '0'))
    .join(':');
};
