/*
 * Makes the dated steps of a plan out of a brief. stepsOf takes nearSteps for less than eight days
 * and weeksOf for longer, then adds what belongs shortly before the end and on the last day
 * itself. Only then does notYetPast move what is too early today, and sorting comes last because
 * that move can change days and hours. A care that forbids planning skips all this and leaves a
 * single step.
 */
import type { Brief } from './brief';
import { spread } from './budget';
import { addDays, minutesOf, timeOf, weekdayOf } from './days';
import { daily, type Ground, groundOf, minutesOn, once, SOON, type Step } from './ground';
import { weeksOf } from './weeks';

/** Lays the kind's steps out between now and the last day. `now` is in minutes of the day. */
export function stepsOf(brief: Brief, now: number): Step[] {
  const { care, end, today } = brief;
  if (care?.plan === false) return [helpFirst(brief)];

  const ground = groundOf(brief, now);
  const steps = ground.left < 8 ? nearSteps(ground) : weeksOf(ground);
  const { plansFor } = ground;
  for (const plan of plansFor('before')) {
    // "before 7" with the end on the 20th gives the 13th. A step whose day would lie before today
    // is left out.
    const day = addDays(end, -Number(plan.when.slice('before '.length)));
    if (day >= today) steps.push(once(ground, plan, day));
  }
  for (const plan of plansFor('last')) {
    const weekday = weekdayOf(end);
    // A timed step on that weekday already uses up the day, so the last step becomes a mere
    // reminder, as it does on a weekday without free time. Steps of every other week don't count
    // here.
    const isFull = steps.some(
      ({ weekdays, minutes, pattern }) => weekdays?.includes(weekday) && minutes && pattern !== 2,
    );
    const isReminder = isFull || !brief.minutes.has(weekday);
    steps.push({ ...once(ground, plan, end), minutes: plan.minutes, isReminder });
  }
  return steps.map((step) => notYetPast(step, brief, now)).sort(byTime);
}

const byTime = (one: Step, other: Step) =>
  `${one.day} ${one.time}`.localeCompare(`${other.day} ${other.time}`);

const helpFirst = ({ care, today }: Brief): Step => ({
  plan: { when: 'first', type: 1, ...care!.first },
  day: addDays(today, 1),
  time: '10:00',
  pattern: 0,
});

/** Less than eight days: each step once, spread out, the most telling ones first. */
function nearSteps(ground: Ground): Step[] {
  const { brief, time, first, free, plansFor } = ground;
  const days = free.length ? free : [first];
  const before = [...plansFor('first'), ...plansFor('next')];
  // Weekly steps get the scarce days first, but the next line puts the chosen ones back in their
  // natural order. With two days and one plan each for first, next and weekly, "next" drops out
  // and "first" comes before "weekly".
  const wanted = [...plansFor('weekly'), ...before].slice(0, days.length);
  const inOrder = [...before, ...plansFor('weekly')].filter((plan) => wanted.includes(plan));
  const on = spread(days, inOrder.length);
  const steps = inOrder.map((plan, i): Step => {
    const day = on[i]!;
    const isFree = free.length > 0;
    // Without any free day, steps are kept as reminders of at most 15 minutes.
    const all = isFree ? minutesOn(ground, [weekdayOf(day)], plan.most) : 15;
    return {
      ...once(ground, plan, day),
      minutes: Math.min(plan.minutes ?? all, all),
      isReminder: !isFree,
    };
  });

  for (const plan of plansFor('daily')) {
    // The habit starts the day after the latest step so far, or on the first day if there is none.
    const next = steps.length
      ? addDays(
          steps
            .map(({ day }) => day)
            .sort()
            .at(-1)!,
          1,
        )
      : first;
    const hasRoom = next < brief.end;
    // The days belong to the habit; what prepares it comes half an hour before, and costs no time.
    if (!hasRoom) {
      for (const step of steps) {
        Object.assign(step, { isReminder: true, day: first, time: timeOf(minutesOf(time) - SOON) });
      }
    }
    steps.push(daily(ground, plan, hasRoom ? next : first));
  }
  return steps;
}

/** Nothing today at an hour that has passed. */
function notYetPast(step: Step, { today, end }: Brief, now: number): Step {
  if (step.day !== today || minutesOf(step.time) >= now + SOON) return step;
  const tomorrow = addDays(today, 1);
  // Tomorrow is taken only if it comes before the last day. Otherwise the step stays today at the
  // next quarter of an hour: 16:40 becomes 16:45, and nothing goes beyond 23:55.
  if (tomorrow < end) return { ...step, day: tomorrow };
  const quarter = Math.ceil((now + SOON) / 15) * 15;
  return { ...step, time: timeOf(Math.min(quarter, 23 * 60 + 55)) };
}
