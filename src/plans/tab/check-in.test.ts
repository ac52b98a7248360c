/*
 * Checks what a tap on a plan's button or a step of its progress sends to the server, and what
 * then happens to the tab's state. Each test builds a tab with a mocked server and alert and reads
 * the state back.
 */
import { ApiError } from '@/core/request';
import { changeProgress, handlePlanAction } from './check-in';
import { plan, testTab } from './test-tab';

// The companion's words wait for a timer, so the tests decide when it runs.
beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

/**
 * Gives the very object in the state, so toBe proves that a plan was not even replaced by an equal
 * one.
 */
const held = ({ state }: ReturnType<typeof testTab>) => state.getState().plans[0];

test('a to-do is done when the server says so, and then the companion speaks', async () => {
  const todo = plan(1);
  const tab = testTab([todo]);
  tab.server.completeUserDefinedTask.mockResolvedValue({ ...todo, result: 0, chatText: ' Yes! ' });
  const ticked = handlePlanAction(tab, todo);
  // The first call has set busyId before it waits for anything, so this one returns without asking
  // the server.
  handlePlanAction(tab, todo); // a double tap
  expect(held(tab)).toBe(todo);
  expect(tab.state.getState().busyId).toBe(1);
  await ticked;
  expect(held(tab)).toMatchObject({ result: 0 });
  expect(tab.server.completeUserDefinedTask).toHaveBeenCalledTimes(1);
  // The plan is free again at once, but the tip is still waiting for its timer.
  expect(tab.state.getState()).toMatchObject({ busyId: null, tip: null });
  jest.runAllTimers();
  // The answer brings only a text, which is trimmed; the nickname is filled in from the plan.
  expect(tab.state.getState().tip).toMatchObject({ text: 'Yes!', soulNickname: 'Ada' });
});

test('a refused check-in changes nothing, and what is gone elsewhere goes here too', async () => {
  const todo = plan(1);
  const tab = testTab([todo]);
  // A plain Error is not an ApiError, so the list is not loaded again.
  tab.server.completeUserDefinedTask.mockRejectedValue(new Error('no network'));
  await handlePlanAction(tab, todo);
  expect(held(tab)).toBe(todo);
  expect(tab.alert).toHaveBeenCalledWith('Failed to complete');
  expect(tab.server.planList).not.toHaveBeenCalled();

  tab.server.completeUserDefinedTask.mockRejectedValue(new ApiError(404));
  tab.server.planList.mockResolvedValue([]);
  await handlePlanAction(tab, todo);
  // The reload after an ApiError is not awaited by the action, so its promises need a turn here.
  await jest.advanceTimersByTimeAsync(0);
  expect(tab.state.getState().plans).toEqual([]);
});

test('a to-do whose rule counts by now is counted', async () => {
  // The plan has a step of 1 but no progress mode; the rule's step of 3 has to win.
  const todo = plan(1, { stepValue: 1 });
  const tab = testTab([todo]);
  const rule = { progressMode: 'quantity', targetValue: 8, stepValue: 3 };
  tab.server.getPlanRule.mockResolvedValue(rule as never);
  await handlePlanAction(tab, todo);
  expect(tab.server.completeUserDefinedTask).not.toHaveBeenCalled();
  expect(tab.server.recordPlanProgress).toHaveBeenCalledWith(
    expect.objectContaining({ id: 1, deltaValue: 3 }),
  );
});

test.each([
  [3, 1, 3],
  [3, -1, -3],
  [0, 1, 1],
  [0.5, -1, -1],
  [undefined, 1, 1],
] as const)('a step of %s in direction %i records %i', async (stepValue, direction, delta) => {
  // Steps of 0, 0.5 and undefined all count as one. The value starts at 5, as a step back from 0
  // would send nothing.
  const water = plan(1, { progressMode: 'quantity', targetValue: 9, currentValue: 5, stepValue });
  const tab = testTab([water]);
  await changeProgress(tab, water, direction);
  expect(tab.server.recordPlanProgress).toHaveBeenCalledWith({
    id: 1,
    deltaValue: delta,
    sourceType: 'manual',
    idempotencyKey: expect.stringMatching(new RegExp(`^plan-progress:1:${direction}:\\d+:\\w+$`)),
  });
});

test('nothing can be taken back from nothing', async () => {
  // Without a currentValue the plan counts as being at 0.
  const water = plan(1, { progressMode: 'quantity', targetValue: 9 });
  const tab = testTab([water]);
  await changeProgress(tab, water, -1);
  expect(tab.server.recordPlanProgress).not.toHaveBeenCalled();
});
