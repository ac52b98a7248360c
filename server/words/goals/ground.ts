import type { Brief } from './brief';
import { EVERY_DAY } from './budget';
import { addDays, daysBetween, minutesOf, timeOf, weekdayOf } from './days';
import type { StepPlan } from './knowledge';

/** One line of the plan, before it has its words. */
export interface Step {
  plan: StepPlan;
  day: string;
  time: string;
  /** What it takes; nothing for a reminder. */
  minutes?: number;
  weekdays?: number[];
  /** 0 once, 1 weekly, 2 every other week, 3 monthly */
  pattern: 0 | 1 | 2 | 3;
  /** On a full day, or on one that they didn't name, it costs no time. */
  isReminder?: boolean;
}

/** What all parts of a plan look at while it is laid out. */
export interface Ground {
  brief: Brief;
  time: string;
  /** The first day on which something can be done. */
  first: string;
  /** Their free days before the last one. */
  free: string[];
  left: number;
  plansFor: (when: string) => StepPlan[];
}

/** Minutes that anybody has before the first step. */
export const SOON = 30;

export function groundOf(brief: Brief, now: number): Ground {
  const { kind, today, end, hour, minutes, bed, wake } = brief;
  const time = hour ?? kind.time;
  const tomorrow = addDays(today, 1);
  const first = now > minutesOf(time) - SOON && tomorrow < end ? tomorrow : today;
  const left = daysBetween(today, end);
  const free: string[] = [];
  for (let day = first; day < end; day = addDays(day, 1)) {
    if (minutes.has(weekdayOf(day))) free.push(day);
  }
  const times: Record<string, string> = {
    'bed-60': timeOf(minutesOf(bed) - 60),
    wake,
    said: hour ?? '20:00',
  };
  const plans = kind.steps
    .filter(({ over = 0 }) => left >= over)
    .map((plan) => forThem(plan, brief))
    .map((plan) => (plan.time ? { ...plan, time: times[plan.time] ?? plan.time } : plan));
  const plansFor = (when: string) =>
    plans.filter((plan) => plan.when === when || plan.when.startsWith(`${when} `));
  return { brief, time, first, free, left, plansFor };
}

/** The first step may have to be another one, and who has begun begins elsewhere. */
function forThem(plan: StepPlan, { kind, care, rushed, hasBegun }: Brief): StepPlan {
  if (plan.when === 'first' && care) return { ...plan, ...care.first };
  if (plan.when === 'first' && rushed && kind.rushed) return kind.rushed;
  return hasBegun && plan.further ? { ...plan, ...plan.further } : plan;
}

/** The time of the busiest of these days, in steps of five minutes. */
export function minutesOn({ brief }: Ground, weekdays: number[], most = brief.kind.mostMinutes) {
  return inFives(Math.min(most, ...weekdays.map((day) => brief.minutes.get(day) ?? most)));
}

export const inFives = (minutes: number) => (minutes < 5 ? minutes : Math.floor(minutes / 5) * 5);

export const once = ({ time }: Ground, plan: StepPlan, day: string): Step => ({
  plan,
  day,
  time: plan.time ?? time,
  pattern: 0,
});

/** A reminder costs nothing and comes every day. */
export function daily(ground: Ground, plan: StepPlan, day: string): Step {
  const weekdays = plan.type === 2 ? EVERY_DAY : [...ground.brief.minutes.keys()].sort();
  const minutes = plan.type === 2 ? undefined : minutesOn(ground, weekdays, plan.most);
  return { ...once(ground, plan, day), weekdays, minutes, pattern: 1 };
}
