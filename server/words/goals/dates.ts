/*
 * Finds the one day that a text names and gives it as "YYYY-MM-DD", with the words that told it.
 * dateIn first takes out habits, then tries the patterns of dateReadings in their order; the `is`
 * of a pattern that matches picks the function in `readings` that works out the day. Where none
 * gives a day, chrono-node has a try. Days without a year are mostly moved forward from today, and
 * since they are ISO strings, plain < compares them.
 */
import * as english from 'chrono-node/en';
import * as chinese from 'chrono-node/zh';
import { addDays, addMonths, dayAt, firstDay, lastOfMonth, partsOf, weekdayOf } from './days';
import { type DateReading, dateReadings, patternOf, reading, type Tongue } from './knowledge';
import { numberIn, weekdaySign } from './numbers';

interface FoundDate {
  day: string;
  /** Only a month was said: `day` is its last one, and this its first. */
  first?: string;
  /** The words that told it. */
  said: string;
}

/**
 * A pattern that matched, with all that its function in `readings` needs to work out the day.
 */
interface Heard extends DateReading {
  /**
   * Groups that took no part are dropped, so positions can shift; weekday and month therefore take
   * their name from the end.
   */
  groups: string[];
  today: string;
  /** "Before" a day is the day before it. */
  before: boolean;
  tongue: Tongue;
}

/** The day that somebody names; our own list first, for a calendar's parser misses half of it. */
export function dateIn(told: string, today: string, tongue: Tongue): FoundDate | undefined {
  // Must go before any pattern is tried, or the Sunday in "every Sunday" would count as a date.
  const text = told.replace(HABIT, ' ');
  for (const one of dateReadings) {
    const match = one.heard[tongue] && patternOf(one.heard[tongue]).exec(text);
    if (!match) continue;
    const heard = {
      ...one,
      groups: match.slice(1).filter((group) => group !== undefined),
      today,
      before: isBefore(text, match, tongue),
      tongue,
    };
    // A function that returns undefined refuses the match, and the next pattern gets its turn.
    const found = readings[one.is]?.(heard);
    if (typeof found === 'string') return { day: found, said: match[0] };
    if (found) return { ...found, said: match[0] };
  }
  // Noon without a zone is local time, and the day is read back below with local getters, so both
  // agree in whatever zone the server runs.
  const noon = new Date(`${today}T12:00`);
  const parser = tongue === 'chinese' ? chinese.hans : english;
  const [parsed] = parser.parse(text, noon, { forwardDate: true });
  // A result where the day was merely implied, as with a bare month, is turned down.
  if (!parsed?.start.isCertain('day') || NO_DAY.test(parsed.text)) return;
  const date = parsed.start.date();
  return {
    day: dayAt(date.getFullYear(), date.getMonth() + 1, date.getDate()),
    said: parsed.text,
  };
}

/** "15 minutes" from now is no day to plan for, and the night in "熬夜" is any night. */
const NO_DAY = /\b(?:min|hour|hr)|分钟|小时|^[早晨晚夜]$/i;

/** "Every Sunday", "Sunday evenings" and "twice a week" are no dates. */
export const HABIT =
  /(?:每|一)(?:周|个?星期|个?礼拜)(?:\d+|[一二两三四五六七])[天次]|\b\w+day (?:morning|afternoon|evening|night)s\b|每(?:个|到)?(?:周|星期|礼拜)[一二三四五六日天末]?|\bevery (?:other )?\w+|(?<!\b(?:in|within|for|about)) (?:a|per|each) (?:day|week|month)\b/gi;

/**
 * Chinese puts the word behind the date, English in front of it. An English pattern may have taken
 * "before " into its own match, so that beginning is added to the text ahead of it.
 */
function isBefore(text: string, match: RegExpExecArray, tongue: Tongue) {
  const { before } = reading.dateWords;
  if (tongue === 'chinese') {
    return patternOf(before.chinese).test(text.slice(match.index + match[0].length));
  }
  const own = /^(in|by|before|until|next) /i.exec(match[0])?.[0] ?? '';
  return patternOf(before.english).test(text.slice(0, match.index) + own);
}

const readings: Record<string, (heard: Heard) => string | Omit<FoundDate, 'said'> | undefined> = {
  fullDate: ({ groups: [year, month, day] }) => dayAt(Number(year), Number(month), Number(day)),

  // "By 2027" lasts to 2027-12-31, "before 2027" to 2026-12-31.
  year: ({ groups: [year], before }) => dayAt(Number(year) - (before ? 1 : 0), 12, 31),

  // The Chinese pattern gives the month first, the English one the part. A part that is none of
  // early, middle or late means the end of the month.
  partOfMonth({ groups, today, tongue }) {
    const [name = '', part = ''] = tongue === 'chinese' ? groups : [groups[1], groups[0]];
    const month = monthIn(name);
    const year = yearOf(month, today);
    if (/初|上旬|early/i.test(part)) return dayAt(year, month, 5);
    if (/中|mid/i.test(part)) return dayAt(year, month, 15);
    return /下旬|late/i.test(part) ? dayAt(year, month, 25) : lastOfMonth(year, month);
  },

  // Numbers that can't be a month and a day, such as 13 and 40, give undefined, so that later
  // patterns can still read the text.
  monthAndDay({ groups: [name = '', number = ''], today }) {
    const [month, day] = [monthIn(name), numberIn(number)];
    if (month >= 1 && month <= 12 && day >= 1 && day <= 31) return coming(today, month, day);
  },

  // The month may run past 12: December plus 1 is month 13, which dayAt turns into January of the
  // next year.
  endOfMonth({ today, plus = 0 }) {
    const [year, month] = partsOf(today);
    return lastOfMonth(year, month + plus);
  },

  // On the 20th, "the 15th" has gone by and moves to the next month.
  dayOfMonth({ groups: [number = ''], today, plus = 0 }) {
    const [year, month] = partsOf(today);
    const day = dayAt(year, month + plus, numberIn(number));
    return day < today ? dayAt(year, month + 1, numberIn(number)) : day;
  },

  day: (heard) => cut(heard, coming(heard.today, heard.month!, heard.day!)),

  // "Next" adds a year only if the coming date is still in this one. In January and February it
  // adds none, so the season just ahead is meant.
  season(heard) {
    const { groups, today, month, day } = heard;
    const next = coming(today, month!, day!);
    const [year, thisMonth] = partsOf(today);
    const meansNextYear = /明年|来年|next/i.test(groups[0] ?? '') && partsOf(next)[0] === year;
    return cut(heard, meansNextYear && thisMonth > 2 ? dayAt(year + 1, month!, day!) : next);
  },

  // Tries day after day in the lunar calendar. firstDay stops after 400 days, which is longer than
  // even a lunar year with a leap month.
  moonDay(heard) {
    const found = firstDay(heard.today, (day) => {
      const parts = moon.formatToParts(Date.parse(day));
      const part = (type: string) => Number(parts.find((one) => one.type === type)?.value);
      return part('month') === heard.month && part('day') === heard.day;
    });
    return found && cut(heard, found);
  },

  // A count or unit fixed in the reading goes before the words that were heard. Months and years
  // go by the calendar, the rest by days: 1.5 years are 18 months, 1.5 weeks are 10.5 and so 11
  // days.
  in({ groups: [number = '', name = ''], today, count, unit }) {
    const times = count ?? numberIn(number);
    const size = UNITS[(unit ?? name).toLowerCase().replace(/s$/, '')] ?? 1;
    if (size === 'month') return addMonths(today, Math.round(times));
    return size === 'year'
      ? addMonths(today, Math.round(12 * times))
      : addDays(today, Math.round(times * size));
  },

  // Counts within the week that begins on Monday. On a Wednesday, "下周一" is 1 - 3 + 7 = 5 days
  // ahead; a plain "周一" is 2 days back and so moves on by 7, to the same day. Today's own weekday
  // gives today.
  weekday({ groups, today, tongue }) {
    const sign = groups.at(-1) ?? '';
    const which = groups.length > 1 ? groups[0]! : '';
    const weekday =
      tongue === 'chinese' ? (sign === '末' ? 6 : weekdaySign(sign)) : weekdayIn(sign);
    const weeks = which === '下下' ? 2 : /^(下|next )$/i.test(which) ? 1 : 0;
    const day = addDays(today, weekday - weekdayOf(today) + 7 * weeks);
    return day < today ? addDays(day, 7) : day;
  },

  // "Before June" ends on May 31, and said in June it means next year's. "Before January" asks for
  // month 0, which is December of the year before. Without "before" the whole month is given, and
  // the caller chooses between its first and last day.
  month({ groups, today, before }) {
    const month = monthIn(groups.at(-1) ?? '');
    const [year, thisMonth] = partsOf(today);
    const isNext =
      month < thisMonth || /明年/.test(groups[0] ?? '') || (before && month === thisMonth);
    const ofYear = isNext ? year + 1 : year;
    if (before) return lastOfMonth(ofYear, month - 1);
    return { day: lastOfMonth(ofYear, month), first: dayAt(ofYear, month, 1) };
  },
};

const cut = ({ before }: Heard, day: string) => (before ? addDays(day, -1) : day);

/** This year, or else the next. */
function coming(today: string, month: number, day: number) {
  const [year] = partsOf(today);
  const next = dayAt(year, month, day);
  return next < today ? dayAt(year + 1, month, day) : next;
}

const yearOf = (month: number, today: string) => {
  const [year, thisMonth] = partsOf(today);
  return month < thisMonth ? year + 1 : year;
};

/**
 * Date.parse reads a bare day as midnight in UTC, so this has to format in UTC too; a zone behind
 * it would show the day before.
 */
const moon = new Intl.DateTimeFormat('en-u-ca-chinese', {
  month: 'numeric',
  day: 'numeric',
  timeZone: 'UTC',
});

const MONTHS =
  'january february march april may june july august september october november december'.split(
    ' ',
  );
const WEEK = 'mon tue wed thu fri sat sun'.split(' ');

/**
 * A name that isn't in the list gives -1 + 1 = 0, which hands the text on to numberIn.
 */
const monthIn = (text: string) => MONTHS.indexOf(text.toLowerCase()) + 1 || numberIn(text);

/** A weekend begins on Saturday. */
export const weekdayIn = (text: string) =>
  /^weekend/i.test(text) ? 6 : WEEK.indexOf(text.slice(0, 3).toLowerCase()) + 1;

/**
 * Numbers are days. Months and years differ in length, so they stay words and go through
 * addMonths.
 */
const UNITS: Record<string, number | 'month' | 'year'> = {
  ...{
    天: 1,
    日: 1,
    day: 1,
    周: 7,
    星期: 7,
    礼拜: 7,
    个星期: 7,
    个礼拜: 7,
    week: 7,
    fortnight: 14,
  },
  ...{ 月: 'month', 个月: 'month', 个多月: 'month', month: 'month', 年: 'year', year: 'year' },
};
