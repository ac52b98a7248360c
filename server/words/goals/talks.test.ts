import { briefOf } from './brief';
import { addDays } from './days';
import { draftOf } from './draft';
import type { Tongue } from './knowledge';
import { talkOf } from './talk';
import talks from './talks.json';

const TODAY = '2026-03-11'; // a Wednesday
const NOON = 12 * 60;

const kinds = ['focus', 'to-do', 'reminder'];
const repeated = (pattern: number, days: string) =>
  ['once', `weekly on ${days}`, `every other week on ${days}`, 'monthly'][pattern]!.replace(
    'weekly on 1,2,3,4,5,6,7',
    'daily',
  );

test.each(talks.map((talk) => [talk.talk.find(({ user }) => user)?.user, talk] as const))(
  '“%s” ends in its plan',
  (_, { language, talk, lastDay, steps }) => {
    const tongue = language as Tongue;
    const heard: string[] = [];
    for (const { user, says } of talk as { user?: string; says?: string }[]) {
      if (user) heard.push(user);
      else expect([heard, talkOf(heard, tongue, TODAY).says.join(' + ')]).toEqual([heard, says]);
    }
    const { said } = talkOf(heard, tongue, TODAY);
    const { goalDraft, planDrafts } = draftOf(briefOf(said!, tongue, TODAY), NOON, []);
    expect(goalDraft?.targetDate).toBe(addDays(TODAY, lastDay));
    const told = planDrafts!.map((plan) => [
      (Date.parse(plan.date) - Date.parse(TODAY)) / 86_400_000,
      plan.time,
      kinds[plan.type],
      repeated(plan.repeatingPattern, plan.dayOfWeek),
      plan.target || plan.remindSubject,
    ]);
    expect(told).toEqual(steps);
  },
);
