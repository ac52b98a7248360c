/*
 * Drives the hook through a creation event on fake timers, and checks when it gives a plan and
 * when null.
 */
import { act, renderHook } from '@testing-library/react-native';
import { emitPlanChanged } from '@/core/events';
import { useNewPlan } from './new-plan';
import { plan, TODAY, testTab } from './test-tab';

jest.useFakeTimers();

test('a new plan sails once, to a day in sight, when somebody looks', async () => {
  const tab = testTab();
  tab.state.setState({ inFront: false });
  const made = plan(1);
  const yesterday = '2026-03-04';
  const { result, rerender } = renderHook(
    (plans: (typeof made)[]) => useNewPlan(tab, new Map([[TODAY, plans]]), [yesterday, TODAY]),
    { initialProps: [plan(2)] },
  );

  act(() => emitPlanChanged({ action: 'create', at: 0, ruleId: made.ruleId }));
  // With inFront false the hook starts no timer, so the new plan is still remembered after a whole
  // minute.
  await act(() => jest.advanceTimersByTimeAsync(60_000)); // the editor still lies over the tab
  act(() => tab.state.setState({ inFront: true }));
  expect(result.current).toBeNull(); // the server is slow

  rerender([plan(2), made]);
  expect(result.current).toEqual({ day: TODAY, plan: made });
  // 900 ms is just past the 240 + 620 = 860 ms after which the hook forgets the plan.
  await act(() => jest.advanceTimersByTimeAsync(900));
  expect(result.current).toBeNull();

  act(() => emitPlanChanged({ action: 'update', at: 0, ruleId: made.ruleId }));
  expect(result.current).toBeNull();
});
