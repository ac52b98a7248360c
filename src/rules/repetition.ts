/** On which days something falls that is planned again and again. */
export interface Repeated {
  /** The first day, "2026-03-05". */
  date: string;
  /** 0 once, 1 weekly, 2 every other week, 3 monthly, 4 yearly */
  repeatingPattern: number;
  /** "1,3" is Monday and Wednesday; no list means every day. */
  dayOfWeek?: string | null;
}

const DAY_MS = 86_400_000;

/** Days are counted from 1970 on: what falls on them follows from arithmetic, in every time zone. */
const numberOf = (day: string) => Math.round(Date.parse(`${day}T00:00Z`) / DAY_MS);
const dayAt = (number: number) => new Date(number * DAY_MS).toISOString().slice(0, 10);

/** In order, and without a look at any other day. */
export function repeatedDays(repeated: Repeated, from: string, to: string): string[] {
  const { date, repeatingPattern } = repeated;
  const first = date > from ? date : from;
  if (first > to) return [];
  switch (repeatingPattern) {
    case 1:
      return weekly(repeated, first, to, 7);
    case 2:
      // Every other seven days, counted from the start and not from a Monday.
      return weekly(repeated, first, to, 14);
    case 3:
      return sameDates(date, first, to, 1);
    case 4:
      return sameDates(date, first, to, 12);
    default:
      return date >= from ? [date] : [];
  }
}

function weekly({ date, dayOfWeek }: Repeated, first: string, to: string, every: 7 | 14) {
  const start = numberOf(date);
  const begin = numberOf(first);
  const end = numberOf(to);
  const days: number[] = [];
  for (const weekday of weekdaysOf(dayOfWeek)) {
    // 1970 began on a Thursday.
    const own = start + ((weekday - 1 - ((start + 3) % 7) + 7) % 7);
    const passed = Math.max(0, Math.ceil((begin - own) / every));
    for (let day = own + passed * every; day <= end; day += every) days.push(day);
  }
  return days.sort((one, other) => one - other).map(dayAt);
}

const EVERY_DAY = [1, 2, 3, 4, 5, 6, 7];

/** What can't be read in a list is passed over. */
function weekdaysOf(list?: string | null) {
  const listed = (list ?? '')
    .split(',')
    .map(Number)
    .filter((weekday) => weekday > 0 && Number.isFinite(weekday));
  return listed.length === 0 ? EVERY_DAY : EVERY_DAY.filter((weekday) => listed.includes(weekday));
}

/** The date in other months or years; those that are too short for it are left out. */
function sameDates(date: string, first: string, to: string, months: 1 | 12) {
  const [year, month, ofMonth] = date.split('-').map(Number) as [number, number, number];
  const monthOf = (day: string) => Number(day.slice(0, 4)) * 12 + Number(day.slice(5, 7)) - 1;
  const start = year * 12 + month - 1;
  const passed = Math.ceil((monthOf(first) - start) / months);
  const days: string[] = [];
  for (let at = start + passed * months; at <= monthOf(to); at += months) {
    const last = new Date(Date.UTC(Math.floor(at / 12), (at % 12) + 1, 0)).getUTCDate();
    const day = `${yearMonth(at)}-${date.slice(8)}`;
    if (ofMonth <= last && day >= first && day <= to) days.push(day);
  }
  return days;
}

const yearMonth = (month: number) =>
  `${Math.floor(month / 12)}-${String((month % 12) + 1).padStart(2, '0')}`;
