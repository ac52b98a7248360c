/*
 * Lays out a plan that runs over weeks as a list of steps, some dated once and some repeating.
 * shared first divides the user's weekdays between practice, a long sitting every other week and a
 * spared day. weeksOf then places the opening steps one after another, and the day after the last
 * of them is where practice begins. practice uses cast to deal the weekdays out among the weekly
 * plans. The later blocks read the steps already pushed, so their order matters.
 */
import { spread } from './budget';
import { addDays, dayAt, earlier, firstDay, minutesOf, partsOf, timeOf, weekdayOf } from './days';
import { daily, type Ground, inFives, minutesOn, once, type Step } from './ground';
import { happens, type StepPlan } from './knowledge';

/**
 * A plan of weeks. Rules never end, so practice keeps off the weekday of the last day, and of the
 * one before it, where enough days remain.
 */
export function weeksOf(ground: Ground): Step[] {
  const { brief, first, free, plansFor } = ground;
  const { kind, today, end } = brief;
  const { long, week, weekly, spared } = shared(ground);
  const steps: Step[] = long ? [long] : [];

  const eve = addDays(end, -1);
  let from = first;
  for (const plan of [...plansFor('first'), ...plansFor('next')]) {
    // The opening steps take free days in turn and keep off the first long sitting. When no free
    // day is left, the step falls on "from" or the eve of the end, whichever is earlier, and
    // becomes a reminder.
    const own = free.find((day) => day >= from && day !== long?.day);
    const day = own ?? earlier(from, eve);
    steps.push({ ...once(ground, plan, day), ...cost(ground, plan, day), isReminder: !own });
    from = addDays(day, 1);
  }
  steps.push(
    ...practice(ground, weekly, spread(week, Math.min(week.length, kind.daysAWeek)), from),
  );
  for (const plan of plansFor('daily')) steps.push(daily(ground, plan, earlier(from, eve)));
  for (const plan of plansFor('one day')) {
    const weekdays = [plan.weekday!];
    // Starts at least two days after the opening steps, and is left out if that reaches the last
    // day.
    const day = firstDay(addDays(from, 2), (one) => weekdayOf(one) === plan.weekday)!;
    if (day < end) steps.push({ ...once(ground, plan, day), weekdays, pattern: 1 });
  }
  for (const plan of plansFor('monthly')) {
    const [year, month] = partsOf(today);
    steps.push({ ...once(ground, plan, dayAt(year, month + 1, 1)), pattern: 3 });
  }
  for (const plan of plansFor('half')) {
    const middle = addDays(today, Math.round(ground.left / 2));
    const day = firstDay(middle, (one) => !spared || weekdayOf(one) === spared)!;
    // This needs practice and the long sitting to be in the list already. The halfway step turns
    // into a reminder if its weekday has timed work or no minutes of the user's.
    const isBusy = steps.some((step) => step.minutes && step.weekdays?.includes(weekdayOf(day)));
    const isReminder = isBusy || !brief.minutes.has(weekdayOf(day));
    steps.push({ ...once(ground, plan, day), ...cost(ground, plan, day), isReminder });
  }
  return steps;
}

/**
 * A plan of 25 minutes shrinks to 20 on a weekday that has 20. A weekday without minutes keeps the
 * plan's own length, which is 10 if it names none.
 */
const cost = ({ brief }: Ground, { minutes = 10 }: StepPlan, day: string) => ({
  minutes: Math.min(minutes, brief.minutes.get(weekdayOf(day)) ?? minutes),
});

/** Which weekdays are for practice, and which one for a long sitting every other week. */
function shared(ground: Ground) {
  const { brief, plansFor } = ground;
  const { kind, end, minutes } = brief;
  const days = [...minutes.keys()].sort();
  const last = weekdayOf(end);
  const weekly = plansFor('weekly');
  const hasEnough = days.length >= (happens(kind) ? 2 : 5);
  const spared = hasEnough && minutes.has(last) ? last : undefined;
  let week = days.filter((day) => day !== spared);
  // The weekday before the last one goes too, if more than three remain. With all seven free and
  // the end on a Sunday, practice keeps Monday to Friday.
  if (week.length > 3) week = week.filter((day) => day !== (last === 1 ? 7 : last - 1));

  const most = Math.max(...minutes.values());
  const long = plansFor('fortnight').find(({ least = 0 }) => most >= least);
  if (long && days.length > 1) {
    // Without a spared day the weekday with the most minutes takes the long sitting; on a tie the
    // later one wins.
    const day = spared ?? week.reduce((a, b) => (minutes.get(b)! >= minutes.get(a)! ? b : a));
    week = week.filter((one) => one !== day);
    // Legs rest on the day after.
    if (kind.name === 'race' && week.length > 3) week = week.filter((one) => one !== (day % 7) + 1);
    return { long: everyOtherWeek(ground, long, day, 5), week, weekly, spared: undefined };
  }
  const [, second] = weekly;
  // With few days and no fortnight plan, the second weekly plan moves to the spared day every
  // other week, and the other plans keep the rest.
  if (!long && spared && days.length <= 4 && second) {
    const rest = weekly.filter((plan) => plan !== second);
    return {
      long: everyOtherWeek(ground, second, spared, 1),
      week,
      weekly: rest,
      spared: undefined,
    };
  }
  return { long: undefined, week, weekly, spared };
}

/** Its last time lies 7 to 13 days before the end, its first one some days from now. */
function everyOtherWeek(ground: Ground, plan: StepPlan, weekday: number, after: number) {
  const { brief, first } = ground;
  let day = addDays(brief.end, -7);
  while (weekdayOf(day) !== weekday) day = addDays(day, -1);
  // A day this early means there is no room: 14 days more lie past the end, so the check below
  // drops the step.
  if (day <= first) day = addDays(day, 14);
  // Steps back by fortnights while the earlier day is still more than "after" days past the first.
  // With first on day 1, after 5 and the last time on day 51, it goes 37, 23, 9 and stops.
  while (addDays(day, -14) > addDays(first, after)) day = addDays(day, -14);
  if (day >= brief.end) return;
  const minutes = minutesOn(ground, [weekday], plan.most);
  return { ...once(ground, plan, day), weekdays: [weekday], minutes, pattern: 2 } satisfies Step;
}

const LONGEST_SITTING = 90;
const BREAK = 15;
const LATEST = 19 * 60; // two sittings must end before the night

/** The weekly steps share the weekdays; who has two hours or more sits down twice, with a break. */
function practice(ground: Ground, weekly: StepPlan[], week: number[], from: string): Step[] {
  const { brief, time } = ground;
  const [main, ...others] = weekly;
  if (!main || week.length === 0) return [];
  const least = Math.min(...week.map((day) => brief.minutes.get(day)!));
  const isTwice = Boolean(brief.kind.twiceADay) && least >= 120 && others.length > 0;
  // Days from "from" to the next such weekday. If "from" is a Wednesday, Friday is 2 and Monday 5,
  // so the main plan opens on the nearest practice day.
  const passed = (weekday: number) => (weekday - weekdayOf(from) + 7) % 7;
  const inOrder = week.toSorted((one, other) => passed(one) - passed(other));

  return [...cast(weekly, inOrder, isTwice)].flatMap(([plan, weekdays]) => {
    const day = firstDay(from, (one) => weekdays.includes(weekdayOf(one)), 7);
    if (!day || day >= brief.end) return [];
    const all = Math.min(...weekdays.map((one) => brief.minutes.get(one)!));
    // 135 minutes leave (135 - 15) / 2 = 60 for each sitting; from 195 on, the cap of 90 holds.
    const half = Math.min(LONGEST_SITTING, inFives((all - BREAK) / 2));
    const minutes = isTwice
      ? Math.min(half, plan.most ?? half)
      : minutesOn(ground, weekdays, plan.most);
    // Starting at 19:00 with sittings of 90, the second one begins at 20:45 and ends at 22:15.
    const begins = Math.min(minutesOf(time), LATEST) + (plan === main ? 0 : half + BREAK);
    return {
      ...once(ground, plan, day),
      time: plan.time ?? (isTwice ? timeOf(begins) : time),
      weekdays: weekdays.toSorted(),
      minutes,
      pattern: 1,
    } satisfies Step;
  });
}

/** The first step of three comes every other day, the others in between. */
function cast(weekly: StepPlan[], week: number[], isTwice: boolean) {
  // A plan that is given no day never enters the map and so makes no step; practice can rely on at
  // least one weekday for each entry.
  const days = new Map<StepPlan, number[]>();
  const hasRoom = (plan: StepPlan) => (days.get(plan)?.length ?? 0) < (plan.days ?? 7);
  const give = (plan: StepPlan, day: number) => days.set(plan, [...(days.get(plan) ?? []), day]);
  const [main, ...others] = weekly as [StepPlan, ...StepPlan[]];
  // Positions in "weekly", one for each practice day, so seven cover a full week. Five days and
  // three plans give main, second, main, third, main.
  const turns = others.length > 1 ? [0, 1, 0, 2, 0, 1, 0] : [0, 1, 0, 1, 0, 1, 0];
  for (const [i, day] of week.entries()) {
    const other = others[i % others.length];
    if (isTwice) {
      give(main, day);
      if (other && hasRoom(other)) give(other, day);
    } else {
      const plan = weekly[turns[i]! % weekly.length]!;
      // A plan that has had its number of days passes the day to the main one, so no practice day
      // stays empty.
      give(hasRoom(plan) ? plan : main, day);
    }
  }
  return days;
}
