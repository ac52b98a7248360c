/*
 * Runs check-ins against a real store and a server of mocks. Each test opens a page, which loads
 * once, then taps and looks at what the store shows before and after the answer. They hold the
 * promises of a check-in: it is seen at once, a refusal leaves no trace, a second tap does nothing
 * while the first is busy, and a past day takes none.
 */
import type { PlanDetailResult, PlanLog, PlanProgressResult } from '@/core/api';
import { formatDate } from '@/core/dates';
import { changeProgress, pressPrimaryButton } from './check-in';
import { createPlanDetailState, dayOfPlan, loadPlanDetail, type PlanDetail } from './plan-detail';

const today = formatDate(new Date());

const stats = {
  completedCount: 1,
  totalMinutes: 0,
  totalCount: 4,
  completionRate: 50,
  totalDays: 2,
};

/**
 * A to-do of today that is still open, unless the test says otherwise. It comes back with its
 * first load done, so a test starts from loaded statistics and not from null.
 */
async function pageOf(more: Partial<PlanLog>) {
  const plan = {
    id: 1,
    ruleId: 9,
    type: 1,
    result: 2,
    currentValue: 0,
    progressMode: 'once',
    soulNickname: 'Ada',
    createTime: `${today} 09:00:00`,
    ...more,
  } as PlanLog;
  const answer = (): PlanDetailResult => ({ plan, records: [], heatmap: [], stats });
  const page = {
    state: createPlanDetailState(plan),
    ownDay: dayOfPlan(plan),
    // The token must not be empty, or the load would skip the server and leave the detail null.
    account: () => ({ token: 'secret', userId: '10001' }),
    server: {
      planDetail: jest.fn(async () => answer()),
      completeUserDefinedTask: jest.fn(async () => ({}) as PlanLog),
      recordPlanProgress: jest.fn(async () => ({}) as PlanProgressResult),
      getTargetVideo: jest.fn(async () => ({ preview: '', video: '' })),
    },
    navigate: jest.fn(() => true),
    alert: jest.fn(),
    changed: jest.fn(),
  } satisfies PlanDetail;
  await loadPlanDetail(page);
  return page;
}

/**
 * Leaves out busy and the count of loads: the count stays raised after a refusal, so whole states
 * would not be equal.
 */
const shown = ({ state }: PlanDetail) => {
  const { plan, detail, rows } = state.getState();
  return { plan, detail, rows };
};

test('a tick is seen at once, and taken back when the server refuses it', async () => {
  const page = await pageOf({});
  const before = shown(page);
  page.server.completeUserDefinedTask.mockRejectedValue(new Error('no'));
  // Not awaited yet: the guess is written before the first wait, so it can be looked at while the
  // server still has to answer.
  const pressed = pressPrimaryButton(page);
  // With 2 days in all, one more completion makes 2 of 2, and the rate goes from 50 to 100.
  expect(page.state.getState()).toMatchObject({
    busy: true,
    plan: { result: 0, currentValue: 1 },
    rows: [{ date: today, record: { state: 'done', deltaValue: 1 } }],
    detail: { stats: { completedCount: 2, totalCount: 5, completionRate: 100 } },
  });
  await pressed;
  expect(shown(page)).toEqual(before);
  expect(page.alert).toHaveBeenCalledWith('Failed to complete');
  expect(page.changed).not.toHaveBeenCalled();
});

test('a counted to-do goes on past its goal, and an undo opens it again', async () => {
  const water = {
    progressMode: 'quantity',
    targetValue: 5,
    currentValue: 4,
    stepValue: 2,
  } as const;
  const page = await pageOf(water);
  // Without this the load after each check-in would bring back the value 4 and no rows, and hide
  // the predicted ones.
  page.server.planDetail.mockRejectedValue(new Error('no network')); // what is shown stays
  // One step of 2 takes 4 to 6, past the goal of 5, so the to-do is done and the total count grows
  // from 4 to 6.
  await pressPrimaryButton(page);
  expect(shown(page)).toMatchObject({
    plan: { currentValue: 6, result: 0 },
    detail: { stats: { completedCount: 2, totalCount: 6 } },
  });
  // Back from 6 to 4, below the goal: open again, one completion fewer, and a row of its own on
  // top of the first.
  await changeProgress(page, -1);
  expect(shown(page)).toMatchObject({
    plan: { currentValue: 4, result: 2, completedAt: null },
    rows: [{ record: { deltaValue: -2, state: 'open' } }, { record: { deltaValue: 2 } }],
    detail: { stats: { completedCount: 1, totalCount: 4 } },
  });
  expect(page.changed).toHaveBeenCalledTimes(2);
});

test('two taps are one step, and an earlier day is closed', async () => {
  const page = await pageOf({ progressMode: 'quantity', targetValue: 5 });
  // The first call marks the page busy before it waits, so the second finds it so and returns at
  // once.
  await Promise.all([pressPrimaryButton(page), pressPrimaryButton(page)]);
  expect(page.server.recordPlanProgress).toHaveBeenCalledTimes(1);

  const past = await pageOf({ createTime: '2024-05-06 09:00:00' });
  await pressPrimaryButton(past);
  expect(past.server.completeUserDefinedTask).not.toHaveBeenCalled();
  // The first load asked for the plan's own day, not for today.
  expect(past.server.planDetail).toHaveBeenCalledWith(
    expect.objectContaining({ date: '2024-05-06', days: 365 }),
  );
});
