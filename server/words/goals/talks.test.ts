/*
 * Replays whole talks from talks.json and compares both the names of the lines said on the way and
 * the plan that comes out at the end. The smaller tables after it pin down single readings: dates,
 * minutes, titles, and a talk that goes on days later. All of them count from one fixed day, so
 * the results don't depend on when they run.
 */
import { briefOf, dateOf } from './brief';
import { budgetIn } from './budget';
import { dateIn } from './dates';
import { addDays } from './days';
import { draftOf } from './draft';
import type { Tongue } from './knowledge';
import { talkOf } from './talk';
import talks from './talks.json';

const TODAY = '2026-03-11'; // a Wednesday
const NOON = 12 * 60;

const kinds = ['focus', 'to-do', 'reminder'];
/**
 * The pattern number is the place in this list. Weekly on all seven days is told as "daily"; every
 * other week keeps its own words.
 */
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
      // talkOf starts from the beginning each time, so it gets all messages so far. They stand on
      // both sides to show in a failure where the talk went wrong.
      if (user) heard.push(user);
      else expect([heard, talkOf(heard, tongue, TODAY).says.join(' + ')]).toEqual([heard, says]);
    }
    const { said } = talkOf(heard, tongue, TODAY);
    const { goalDraft, planDrafts } = draftOf(briefOf(said!, tongue, TODAY), NOON, []);
    expect(goalDraft?.targetDate).toBe(addDays(TODAY, lastDay));
    // Both dates are read as midnight UTC, so the division gives whole days after TODAY.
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

test.each([
  ['下周五考雅思', '2026-03-20'],
  ['六月考雅思', '2026-06-01'],
])('“%s” means the same day when the talk goes on later', (goal, day) => {
  // The first message was written on Wednesday the 11th, the second on Monday the 16th. Read anew
  // on that Monday, "下周五" would be the 27th; it must stay the 20th.
  const { said } = talkOf([goal, '每天半小时'], 'chinese', '2026-03-16', [TODAY, '2026-03-16']);
  expect(dateOf(said!, 'chinese', '2026-03-16')?.day).toBe(day);
});

test.each([
  ['大概两三个月', '2026-06-11'],
  ['三个多月', '2026-06-11'],
  ['下下个月', '2026-05-11'],
])('“%s” is a date too', (text, day) => expect(dateIn(text, TODAY, 'chinese')?.day).toBe(day));

test.each([
  ['每天1.5小时', 'chinese', 90],
  ['1.5h daily', 'english', 90],
  ['每天30min', 'chinese', 30],
  ['一三五晚上1h', 'chinese', 60],
  ['周一三五半小时', 'chinese', 30],
] as const)('“%s” is no more than that', (text, tongue, minutes) => {
  // 1 is Monday, which each of these texts includes.
  expect(budgetIn(text, tongue)?.days?.get(1)).toBe(minutes);
});

// A year alone means its last day, while "by" a year means the day before it begins.
test.each([
  ['减少熬夜', 'chinese', undefined],
  ['2035年', 'chinese', '2035-12-31'],
  ['by 2030', 'english', '2029-12-31'],
] as const)('“%s” names no other day', (text, tongue, day) => {
  expect(dateIn(text, TODAY, tongue)?.day).toBe(day);
});

test.each([
  ['。。。', 'chinese', undefined],
  ['这周五', 'chinese', undefined],
  ['next friday', 'english', undefined],
  ['如何写好一份年终总结？', 'chinese', '写好一份年终总结'],
  ['怎么办？', 'chinese', undefined],
  ['How do I repair my old radio?', 'english', 'Repair my old radio'],
] as const)('“%s” as a goal', (text, tongue, title) => {
  // Where no goal was named, said is undefined and so is the title.
  const { said } = talkOf([text], tongue, TODAY);
  const draft = said && draftOf(briefOf(said, tongue, TODAY), NOON, []);
  expect(draft?.goalDraft?.title).toBe(title);
});

test('whoever tells of their time when asked for the day has not named one', () => {
  const { said } = talkOf(['跑马拉松', '11月', '一周4天'], 'chinese', TODAY);
  // "一周4天" has the shape of a day in the named month. Because it is read as a budget, it doesn't
  // become the 4th of November, and without minutes it isn't kept as time either.
  expect(said).toEqual({ goal: '跑马拉松', until: '11月' });
  expect(dateIn('15 min before bed', TODAY, 'english')).toBeUndefined();
});
