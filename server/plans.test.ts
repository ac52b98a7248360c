/*
 * Drives the plan endpoints as a signed-in person and checks how one rule becomes dated entries,
 * how steps and focus sessions move an entry's progress, and what the detail page makes of it. A
 * test first creates a rule, then lists the week to get at an entry's id, then acts on that id.
 * The clock is shared state: moving it turns an entry from today's into a past one, so the order
 * of listing, clock move and rule change decides what is being tested. In the answers, result 0
 * means done and 2 means pending.
 */
import type { PlanDetailResult, PlanLog, PlanProgressResult, PlanRule } from '@/core/api/plans';
import { DAY, MINUTE, now, setClock } from './clock';
import { person } from './testing/person';

// A Monday morning in Shanghai; time passes only where a test says so.
const monday = Date.parse('2026-03-02T02:00:00Z');
jest.spyOn(Date, 'now').mockReturnValue(monday);
// A test that moves the clock leaves it moved. The dates written out below hold because each test
// starts again on 2 March.
beforeEach(() => setClock(monday));

type Person = Awaited<ReturnType<typeof person>>;

/**
 * A rule needs a companion and a target, so the first companion listed is taken and a target is
 * created beforehand. What is passed in "more" is spread last and therefore wins over the
 * defaults; the answer is the saved rule.
 */
async function plans(who: Person, more: object = {}) {
  const { data } = await who.asks<{ data: { id: number }[] }>('/zorbel/soul/list');
  const { id: targetId } = await who.asks<{ id: number }>('/zorbel/target/create', {
    target: 'Read',
  });
  return who.asks<PlanRule>('/zorbel/plan/rule/create', {
    id: '',
    type: 1,
    soulId: data[0]!.id,
    targetId,
    time: '09:00:00',
    date: '2026-03-02',
    repeatingPattern: 1,
    ...more,
  });
}
/**
 * The first day counts: seven days from 2 March end on 8 March, so each weekday occurs once.
 */
const listed = (who: Person, date = '2026-03-02', days = 7) =>
  who.asks<PlanLog[]>('/zorbel/plan/list', { date, days });

test.each([
  [0, { progressMode: 'duration', targetValue: 30, progressUnit: 'minute', stepValue: 30 }],
  [1, { progressMode: 'once' }],
  [2, { progressMode: 'none' }],
])('a plan of type %i that says nothing of progress gets the usual one', async (type, progress) => {
  const rule = await plans(await person(), { type });
  expect(rule).toMatchObject(progress);
});

test('each day of a rule is one plan, also for six calls at once', async () => {
  const who = await person();
  await plans(who, { dayOfWeek: '1,3' });
  // The answers are compared whole, ids included, so a second set of entries made by a
  // simultaneous call would show up as a difference.
  const [first, ...others] = await Promise.all(Array.from({ length: 6 }, () => listed(who)));
  expect(first!.map(({ createTime }) => createTime)).toEqual([
    '2026-03-02 09:00:00',
    '2026-03-04 09:00:00',
  ]);
  for (const other of others) expect(other).toEqual(first);
});

test('a plan whose answer got lost is saved again as the same one', async () => {
  const who = await person();
  // The id is taken off, because a client that never got the answer cannot send it. The rest goes
  // out again just as the server gave it.
  const { id, ...plan } = await plans(who);
  const saves = async (more = {}) =>
    (await who.asks<PlanRule>('/zorbel/plan/rule/create', { ...plan, ...more })).id;
  expect(await saves()).toBe(id);
  // Another time makes it another plan, so from here on two rules have entries and the one to
  // complete is picked by its ruleId.
  expect(await saves({ time: '10:00' })).not.toBe(id);
  const done = (await listed(who)).find(({ ruleId }) => ruleId === id)!;
  await who.asks('/zorbel/plan/completeUserDefinedTask', { id: done.id });
  // Once the entry is done, the same content means a new plan. Repeating that call finds the new
  // one again.
  const another = await saves();
  expect(another).not.toBe(id);
  expect(await saves()).toBe(another);
  setClock(monday + DAY);
  expect(await saves()).not.toBe(id);
});

test('a change of the rule moves what is to come and leaves what was', async () => {
  const who = await person();
  const rule = await plans(who, { dayOfWeek: '1,3,5' });
  const [doneOnMonday] = await listed(who);
  await who.asks('/zorbel/plan/completeUserDefinedTask', { id: doneOnMonday!.id });
  // Now it is Wednesday 4 March. Monday is past and done, while Wednesday and Friday were still
  // open under the old rule.
  setClock(monday + 2 * DAY);
  await who.asks('/zorbel/plan/rule/update', { ...rule, dayOfWeek: '4,5', time: '20:00' });

  const days = await listed(who);
  // Wednesday is gone, and Thursday and Friday follow the new weekdays. Monday shows 20:00 too,
  // because createTime joins the entry's own date to the rule's present time.
  expect(days.map(({ createTime, result }) => [createTime, result])).toEqual([
    ['2026-03-02 20:00:00', 0],
    ['2026-03-05 20:00:00', 2],
    ['2026-03-06 20:00:00', 2],
  ]);
  // The same id shows that the finished entry was kept, not made anew.
  expect(days[0]!.id).toBe(doneOnMonday!.id);

  await who.asks('/zorbel/plan/rule/delete', { id: rule.id });
  expect(await listed(who)).toEqual([]);
});

test.each([
  ['tomorrow', '2026-03-03'],
  ['yesterday', '2026-03-01'],
])('a plan that is moved to %s is there, also for who looks at it just then', async (_, date) => {
  const who = await person();
  const rule = await plans(who, { repeatingPattern: 0 });
  // This id is read before the move, as by somebody who has the list open while the rule changes.
  const [{ id }] = (await listed(who)) as [PlanLog];
  await who.asks('/zorbel/plan/rule/update', { ...rule, date });
  // The request still carries the old id and the old date. The detail has to answer with the plan
  // on its new day all the same.
  const page = { id, ruleId: rule.id, date: '2026-03-02' };
  const { plan } = await who.asks<PlanDetailResult>('/zorbel/plan/detail', page);
  expect(plan.createTime).toBe(`${date} 09:00:00`);
  // The week from 1 March covers the old day and both new ones, so a single id proves that nothing
  // stayed behind at the old date.
  expect((await listed(who, '2026-03-01')).map((log) => log.id)).toEqual([plan.id]);
});

test('a counted to-do is done at its goal, pending again below it, and never below nothing', async () => {
  const who = await person();
  await plans(who, { progressMode: 'quantity', targetValue: 2 });
  const [{ id }] = (await listed(who)) as [PlanLog];
  const counts = (deltaValue: number, idempotencyKey: string) =>
    who.asks<PlanProgressResult>('/zorbel/plan/progress/record', {
      id,
      deltaValue,
      idempotencyKey,
    });

  expect(await counts(1, 'a')).toMatchObject({ currentValue: 1, result: 2 });
  // The key "a" is known by now, so the step is not added again and the value stays at 1.
  expect(await counts(1, 'a')).toMatchObject({ currentValue: 1, result: 2 });
  // A new key counts: 1 + 1 reaches the goal of 2, and this change from pending to done is what
  // brings the praise.
  const done = await counts(1, 'b');
  expect(done).toMatchObject({ currentValue: 2, result: 0, completionFeedbackTriggered: true });
  expect(done.chatText).toBeTruthy();
  // 2 - 1 = 1 is below the goal, so the completion time is cleared as well.
  expect(await counts(-1, 'c')).toMatchObject({ currentValue: 1, result: 2, completedAt: null });
  // 1 - 9 would be -8; the value stops at 0.
  expect(await counts(-9, 'd')).toMatchObject({ currentValue: 0 });
});

test('a to-do learns to count when its rule did', async () => {
  const who = await person();
  const rule = await plans(who);
  // Monday's entry has to exist before the rule changes, since it is the entry's own mode that is
  // compared below.
  await listed(who);
  setClock(monday + DAY);
  await who.asks('/zorbel/plan/rule/update', { ...rule, progressMode: 'quantity', targetValue: 3 });
  const [before] = (await listed(who)) as [PlanLog];
  // The past entry keeps its old mode in the list. The step recorded next is what makes it take
  // over the rule's mode and goal, and 1 of 3 leaves it pending.
  expect(before.progressMode).toBe('once');
  const step = { id: before.id, deltaValue: 1, idempotencyKey: 'a' };
  expect(await who.asks('/zorbel/plan/progress/record', step)).toMatchObject({
    progressMode: 'quantity',
    currentValue: 1,
    result: 2,
  });
});

test('a session started from a plan brings its minutes there, once', async () => {
  const who = await person();
  const { soulId, targetId } = await plans(who, { type: 0, targetValue: 40 });
  const [plan] = (await listed(who)) as [PlanLog];
  const task = {
    soulId,
    targetId,
    target: 'Read',
    duration: 25,
    timerMode: '1',
    planLogId: plan.id,
  };
  // The goal is 40 minutes: after the first session 25 leaves the plan pending, after the second
  // 50 completes it.
  for (const expected of [25, 50]) {
    const { id } = await who.asks<{ id: number }>('/zorbel/task/create', task);
    setClock(now() + 25 * MINUTE);
    // The end is reported twice, the second time with 1500 seconds, which are 25 minutes. The
    // step's key is built from the task's id, so one session cannot be credited twice.
    await who.asks('/zorbel/task/update', { id, result: 0 });
    await who.asks('/zorbel/task/update', { id, result: 0, actualDurationSecond: 1500 });
    const [after] = (await listed(who)) as [PlanLog];
    expect(after).toMatchObject({ currentValue: expected, result: expected >= 40 ? 0 : 2 });
  }
  const { stats, heatmap, records } = await who.asks<PlanDetailResult>('/zorbel/plan/detail', {
    id: plan.id,
    days: 365,
  });
  // Two sessions of 25 minutes lie on one day, and that day was completed: 1 of 1 is 100 percent.
  expect(stats).toEqual({
    completedCount: 1,
    totalMinutes: 50,
    totalCount: 2,
    completionRate: 100,
    totalDays: 1,
  });
  expect(heatmap).toHaveLength(365);
  // The last cell is today, and it reads "over" because 50 minutes exceed the goal of 40.
  expect(heatmap.at(-1)).toEqual({ date: '2026-03-02', state: 'over' });
  // Newest first, each with the state that the plan had after that step.
  expect(records.map(({ valueAfter, state }) => [valueAfter, state])).toEqual([
    [50, 'done'],
    [25, 'open'],
  ]);
});

test('a plan deleted during its session does not keep it from ending', async () => {
  const who = await person();
  const { id: ruleId, soulId } = await plans(who, { type: 0 });
  const [plan] = (await listed(who)) as [PlanLog];
  const task = { soulId, target: 'Read', duration: 25, timerMode: '1', planLogId: plan.id };
  const { id } = await who.asks<{ id: number }>('/zorbel/task/create', task);
  // The rule goes while the session still runs. Crediting the minutes then finds no entry whose
  // rule is undeleted and returns, so the session's end is answered as usual.
  await who.asks('/zorbel/plan/rule/delete', { id: ruleId });
  setClock(now() + 25 * MINUTE);
  const end = { id, result: 0, actualDurationSecond: 1500 };
  expect(await who.asks('/zorbel/task/update', end)).toMatchObject({ endorphinChange: 5 });
});

test('a day that passed undone is a miss', async () => {
  const who = await person();
  await plans(who);
  setClock(monday + DAY);
  // The rule repeats daily, so the second entry of the week is Tuesday, which is now today.
  const [, today] = await listed(who);
  const detail = await who.asks<PlanDetailResult>('/zorbel/plan/detail', { id: today!.id });
  // Monday is over and counts as missed; today can still be done and stays empty.
  expect(detail.heatmap.slice(-2).map(({ state }) => state)).toEqual(['miss', 'empty']);
  expect(detail.records).toMatchObject([{ state: 'miss', date: '2026-03-02' }]);
  // Both days count in the total, so the rate is 0 of 2.
  expect(detail.stats).toMatchObject({ completedCount: 0, totalDays: 2, completionRate: 0 });
});

test('praise for one day stands at no other', async () => {
  const who = await person();
  await plans(who, { progressMode: 'quantity', targetValue: 2 });
  setClock(monday + DAY);
  const [, today] = await listed(who);
  // Two steps reach the goal of 2, so the second one brings the praise, for Tuesday.
  for (const idempotencyKey of ['a', 'b']) {
    const step = { id: today!.id, deltaValue: 1, idempotencyKey };
    await who.asks('/zorbel/plan/progress/record', step);
  }
  const { plan, records } = await who.asks<PlanDetailResult>('/zorbel/plan/detail', {
    id: today!.id,
  });
  expect(plan!.chatText).toBeTruthy();
  // Each record's fields are laid over the page's plan. A record that left chatText out would
  // borrow today's praise, so those without any have to carry an empty text.
  const notes = records!.map((record) => ({ ...plan, ...record.plan }).chatText);
  // Newest first: the completing step, the step before it, then Monday's miss.
  expect(notes).toEqual([plan!.chatText, '', '']);
});
