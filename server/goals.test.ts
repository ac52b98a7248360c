/*
 * Checks over the routes how goals and their plan rules hang together: creating the same things
 * twice, counting and listing the plans of a goal, changing it and deleting it.
 */
import type { Goal } from '@/core/api/goals';
import type { PlanRule } from '@/core/api/plans';
import type { Target } from '@/core/api/targets';
import type { Page } from '@/core/api/wire';
import { person } from './testing/person';

test('a draft that was half taken over and is taken over again makes one goal', async () => {
  const who = await person();
  const adopts = async () => {
    const fields = { title: 'Speak Italian', description: 'Slowly', allowBarrage: true };
    const { id: goalId } = await who.asks<Goal>('/zorbel/goal/create', fields);
    for (const target of ['Ten words', 'One song']) {
      const { id: targetId } = await who.asks<Target>('/zorbel/target/create', { target });
      const times = { time: '20:00:00', date: '2026-03-02', repeatingPattern: 0 };
      const rule = { type: 1, soulId: 5000, goalId, targetId, ...times };
      await who.asks('/zorbel/plan/rule/create', rule);
    }
  };
  // Both rounds send the very same fields. The second must find what the first made, or there
  // would be two goals, or four plans instead of two.
  await adopts();
  await adopts();
  const { data } = await who.asks<Page<Goal>>('/zorbel/goal/list');
  expect(data).toMatchObject([{ title: 'Speak Italian', planCount: 2 }]);
});

test('a goal knows its plans; when it goes they stay', async () => {
  const who = await person();
  const { data } = await who.asks<{ data: { id: number }[] }>('/zorbel/soul/list');
  const goal = await who.asks<Goal>('/zorbel/goal/create', {
    title: 'Speak Italian',
    description: '',
    targetDate: 'before winter',
    currentStatus: null,
    allowBarrage: false,
  });
  const rule = await who.asks<PlanRule>('/zorbel/plan/rule/create', {
    type: 2,
    soulId: data[0]!.id,
    remindSubject: 'Ten words',
    time: '09:00',
    date: '2026-03-02',
    repeatingPattern: 1,
    goalId: goal.id,
  });
  // The date is not sent, so the update empties it: "before winter" becomes null. The barrage
  // setting is no part of an update and stays false.
  const renamed = { id: goal.id, title: 'Dream in Italian', description: 'Slowly' };
  expect(await who.asks('/zorbel/goal/update', renamed)).toEqual({
    ...renamed,
    targetDate: null,
    currentStatus: null,
    allowBarrage: false,
    planCount: 1,
  });
  // The plan has to look here just as it did when it was created.
  expect(await who.asks('/zorbel/goal/detail', { id: goal.id })).toMatchObject({ plans: [rule] });

  await who.asks('/zorbel/goal/delete', { id: goal.id });
  expect((await who.tries('/zorbel/goal/detail', { id: goal.id })).code).toBe(404);
  // The rule outlives its goal and loses only the link; toEqual takes an undefined goalId for a
  // missing one.
  expect(await who.asks('/zorbel/plan/rule', { id: rule.id })).toEqual({
    ...rule,
    goalId: undefined,
  });
});
