import { budgetIn, EVERY_DAY, hourIn, nightIn } from './budget';
import { dateIn } from './dates';
import { addDays, daysBetween, earlier } from './days';
import {
  type Care,
  care,
  happens,
  hears,
  type Kind,
  patternOf,
  reading,
  type Tongue,
  type Topic,
} from './knowledge';
import { amountIn } from './numbers';
import { kindOf, thingOf } from './thing';

/** What somebody said about it, in their own words. */
export type Said = { goal: string } & Partial<Record<Topic, string>>;

interface Money {
  amount: number;
  sign: string;
}

/** All that a plan is made from. */
export interface Brief {
  said: Said;
  tongue: Tongue;
  today: string;
  kind: Kind;
  thing: string;
  /** The last day. */
  end: string;
  /** The day that they named, which may be too near. */
  asked?: string;
  /** They named none that holds, so it is ours. */
  isOurDate: boolean;
  /** Too near for a body, and it can't be moved. */
  rushed: boolean;
  hasBegun: boolean;
  /** Minutes for each weekday that is free. */
  minutes: Map<number, number>;
  /** When they sit down to it, if they said so. */
  hour?: string;
  bed: string;
  wake: string;
  care?: Care;
  weak?: string;
  piece?: string;
  amounts: { words?: number; pages?: number; money?: Money; monthly?: Money };
}

export const MOST_MINUTES = 180;
const MOST_DAYS = 730; // nobody plans further than that, and every day of it is looked at

export function briefOf(said: Said, tongue: Tongue, today: string): Brief {
  const { goal, until, time = '', where = '' } = said;
  const everything = [goal, until, time, where]
    .filter(Boolean)
    .join(tongue === 'chinese' ? '，' : ', ');
  const kind = kindOf(goal, tongue);
  const thing = thingOf(kind, goal, tongue);
  const budget = budgetIn(time, tongue) ?? {};
  const minutes = budget.minutes ?? kind.usualMinutes;
  const days = budget.days ?? new Map(EVERY_DAY.map((day) => [day, null]));
  const levels = ['far', 'some', 'new'] as const;
  const level = levels.find((one) => hears(reading.level[one], where, tongue)) ?? 'new';
  const amounts = {
    words: countIn('words', everything, tongue),
    pages: countIn('pages', everything, tongue),
    money: moneyIn(`${goal} ${until ?? ''}`, tongue),
    monthly: hears(reading.monthly, where, tongue) ? moneyIn(where, tongue) : undefined,
  };
  const weak = patternOf(reading.weak[tongue]).exec(where);
  const perWeek = minutes * Math.min(kind.daysAWeek, budget.days?.size ?? 7);
  const isNight = kind.name === 'sleep';
  return {
    said,
    tongue,
    today,
    kind,
    thing,
    ...endOf(said, { kind, thing, tongue, today, isFar: level === 'far' }, () =>
      usualDays(kind, amounts, perWeek),
    ),
    hasBegun: level !== 'new',
    minutes: new Map([...days].map(([day, own]) => [day, Math.min(MOST_MINUTES, own ?? minutes)])),
    hour: isNight ? undefined : hourIn(time, tongue),
    ...nightIn(isNight ? time : ''),
    care: careIn(everything, kind, tongue),
    weak: weak?.[1] ?? weak?.[2],
    piece: patternOf(reading.piece[tongue]).exec(everything)?.[1],
    amounts,
  };
}

export const careIn = (text: string, kind: Kind, tongue: Tongue) =>
  care.find(
    ({ heard, kinds }) => hears(heard, text, tongue) && (kinds?.includes(kind.name) ?? true),
  );

/** The day that they named for it, in an answer or in the goal itself. */
export function dateOf({ goal, until }: Said, tongue: Tongue, today: string) {
  const found = (until && dateIn(until, today, tongue)) || dateIn(goal, today, tongue);
  if (!found) return;
  return happens(kindOf(goal, tongue)) && found.first ? { ...found, day: found.first } : found;
}

interface Ending {
  kind: Kind;
  thing: string;
  tongue: Tongue;
  today: string;
  isFar: boolean;
}

function endOf(said: Said, { kind, thing, tongue, today, isFar }: Ending, usual: () => number) {
  const asked = dateOf(said, tongue, today)?.day;
  const least = leastDays(kind, thing);
  const ours = (days: number) => ({
    asked,
    end: addDays(today, days),
    isOurDate: true,
    rushed: false,
  });
  if (!asked || asked <= today) return ours(Math.max(usual(), least));
  const isNear = daysBetween(today, asked) < least && !isFar;
  if (isNear && !kind.rushed) return ours(least);
  const end = earlier(asked, addDays(today, MOST_DAYS));
  return { asked, end, isOurDate: false, rushed: isNear };
}

/** A body needs its time. */
export const leastDays = ({ leastDays = [] }: Kind, thing: string) =>
  leastDays.find(([pattern]) => patternOf(pattern).test(thing))?.[1] ?? 0;

/** As long as the amount takes, else what is usual. */
function usualDays({ each, usualDays }: Kind, amounts: Brief['amounts'], perWeek: number) {
  const amount = each && each.of !== 'money' ? amounts[each.of] : undefined;
  if (!amount || !each?.aMinute) return usualDays;
  const weeks = Math.ceil(amount / each.aMinute / perWeek);
  return Math.min(365, Math.max(14, weeks * 7 + 7));
}

function countIn(name: 'words' | 'pages', text: string, tongue: Tongue) {
  const match = patternOf(reading.amounts[name][tongue]).exec(text);
  return match ? amountIn(match[1]!, match[2]) : undefined;
}

function moneyIn(text: string, tongue: Tongue): Money | undefined {
  const match = patternOf(reading.amounts.money[tongue]).exec(text);
  const amount = match && amountIn(match[1] ?? match[3] ?? '', match[2] ?? match[4]);
  if (!amount) return;
  const names = { $: /dollar|buck/i, '€': /euro/i, '£': /pound/i };
  const named = Object.entries(names).find(([, name]) => name.test(text))?.[0];
  return { amount, sign: /[$£€]/.exec(text)?.[0] ?? named ?? '' };
}
