/*
 * Turns what somebody says about their time into minutes for each weekday, an hour to start at,
 * and a bed and wake time. budgetIn cuts the text into clauses, takes the weekdays and the length
 * from each, and joins them at the end. Weekdays run from 1 for Monday to 7 for Sunday. hourIn and
 * nightIn read the text on their own and give "HH:MM".
 */
import { weekdayIn } from './dates';
import { timeOf } from './days';
import { hears, patternOf, reading, type Tongue } from './knowledge';
import { numberIn, weekdaySign } from './numbers';

export const EVERY_DAY = [1, 2, 3, 4, 5, 6, 7];

/** How much time somebody has. */
interface Budget {
  /** Minutes of the weekdays that they named; null where only the day was said. */
  days?: Map<number, number | null>;
  /** Minutes that were said without a day. */
  minutes?: number;
}

/** "工作日半小时，周末两小时": what belongs together stands in one clause. */
export function budgetIn(text: string, tongue: Tongue): Budget | undefined {
  const days = new Map<number, number | null>();
  let minutes: number | undefined;
  // A dot before a digit doesn't split, so "1.5 hours" stays whole; "and" splits only ahead of a
  // length of time, so "Monday and Friday" stays one clause.
  for (const clause of text.split(/[，,；;。]|\.(?!\d)| but | and (?=\w+ hours?|\w+ min)/)) {
    const named = daysIn(clause, tongue);
    // 周六一小时 is not 61.
    const bare = clause.replace(patternOf(reading.days.named[tongue], 'gi'), ' ');
    const found = minutesIn(bare, tongue);
    // A clause without a length keeps what an earlier one gave the day, else null.
    for (const day of named ?? []) days.set(day, found ?? days.get(day) ?? null);
    if (!named && found) minutes = found;
  }
  if (days.size === 0) return minutes ? { minutes } : undefined;
  // In "Monday, 30 minutes" the length has its own clause, so Monday is null until here and then
  // gets 30.
  for (const [day, own] of days) days.set(day, own ?? minutes ?? null);
  return { days, minutes };
}

function minutesIn(text: string, tongue: Tongue): number | undefined {
  const { hours, minutes, quarter, halfMore, bit } = reading.minutes;
  if (hears(quarter, text, tongue)) return 15;
  const inHours = patternOf(hours[tongue]).exec(text);
  if (inHours) {
    // Either sign of a half adds it once: one and a half hours are (1 + 0.5) * 60 = 90.
    const half = inHours[2] || hears(halfMore, text, tongue) ? 0.5 : 0;
    return Math.round((numberIn(inHours[1]!) + half) * 60);
  }
  const inMinutes = patternOf(minutes[tongue]).exec(text);
  if (inMinutes) return numberIn(inMinutes[1]!);
  return hears(bit, text, tongue) ? 15 : undefined;
}

function daysIn(text: string, tongue: Tongue): number[] | undefined {
  const { days } = reading;
  const named = new Set(namedDays(text, tongue));
  if (hears(days.weekend, text, tongue)) named.add(6).add(7);
  // Has to come after the weekend was added: "except weekends" then leaves 1 to 5.
  if (hears(days.except, text, tongue)) return EVERY_DAY.filter((day) => !named.has(day));
  if (hears(days.weekdays, text, tongue)) return [1, 2, 3, 4, 5];
  if (hears(days.everyOther, text, tongue)) return [1, 3, 5, 7];
  const times = patternOf(days.times[tongue]).exec(text);
  // Three times a week picks indexes 1, 3 and 5: Tuesday, Thursday and Saturday.
  if (times) return spread(EVERY_DAY, numberIn(times[1]!));
  if (named.size > 0) return [...named].sort();
  return hears(days.daily, text, tongue) ? EVERY_DAY : undefined;
}

const namedDays = (text: string, tongue: Tongue) =>
  [...text.matchAll(patternOf(reading.days.named[tongue], 'gi'))].flatMap(([, name = '']) =>
    tongue === 'chinese'
      ? [...name.replace(/[^一二三四五六日天]/g, '')].map(weekdaySign)
      : [weekdayIn(name)],
  );

/** So many of them, as far from each other as they can be. */
export const spread = <Item>(items: Item[], count: number) =>
  count >= items.length
    ? items
    : Array.from(
        { length: count },
        (_, i) => items[Math.floor(((i + 0.5) * items.length) / count)]!,
      );

/** When they sit down to it: "at 7 pm", or what part of a day they named. */
export function hourIn(text: string, tongue: Tongue): string | undefined {
  const clock = patternOf(reading.clock[tongue]).exec(text)?.groups;
  if (!clock) return reading.hours.find(({ heard }) => hears(heard, text, tongue))?.time;
  const isLate = /晚|下午|夜|傍|pm|p\.m|evening|night|afternoon/i.test(text);
  const told = numberIn(clock.hour!);
  const hour = isLate && told > 0 && told < 12 ? told + 12 : told;
  return timeOf((hour % 24) * 60 + (clock.half ? 30 : Number(clock.minute ?? 0)));
}

/** "11点半睡，7点起": who says an early hour means the morning. */
export function nightIn(text: string) {
  const night = { bed: '23:00', wake: '07:00' };
  for (const [, number, minute] of text.matchAll(/(\d{1,2})(?:[:：点](\d{2}|半)?)?/g)) {
    const hour = Number(number) % 24;
    const past = minute === '半' ? 30 : Number(minute ?? 0);
    // In "11点半睡，7点起" the 11 lies between 8 and 12, so bed is 23:30, and 7 is for waking. 8 is for
    // waking only beside a word for getting up, else it means 20:00.
    const isMorning = hour >= 4 && hour < 8 && !/^\s*(pm|p\.m)/i.test(text);
    if (isMorning || (hour === 8 && /起|up|wake/i.test(text)))
      night.wake = timeOf(hour * 60 + past);
    else
      night.bed = timeOf((hour === 12 ? 0 : hour >= 8 && hour < 12 ? hour + 12 : hour) * 60 + past);
  }
  return night;
}
