/*
 * Checks how loading deals with late answers and failed weeks, with a mocked server whose answers
 * the tests hold back or refuse.
 */
import { isExpecting, isLost, loadPlans } from './loading';
import { plan, testTab } from './test-tab';
import { shiftMonth } from './visit';

/**
 * A real timer of 0 lets all promises that are ready run first.
 */
const soon = () => new Promise((resolve) => setTimeout(resolve));

test('after two quick swipes the newest month is shown, whichever answers last', async () => {
  const tab = testTab();
  // Each request leaves its answer here, to be given later in an order of the test's choice.
  const answers: (() => void)[] = [];
  tab.server.planList.mockImplementation(
    ({ date }) =>
      new Promise((resolve) => answers.push(() => resolve([plan(1, { target: date })]))),
  );
  shiftMonth(tab, 1);
  await soon();
  shiftMonth(tab, 1);
  await soon();
  const [april, may] = ['2026-03-30', '2026-04-27'];
  // A month takes six requests, so the first six belong to April. May is answered first, and
  // April's late answers must not replace it.
  for (const answer of answers.slice(6)) answer();
  await soon();
  for (const answer of answers.slice(0, 6)) answer();
  await soon();

  const { plans, loadedFrom } = tab.state.getState();
  expect(loadedFrom).toBe(may);
  expect(plans.map(({ target }) => target)).not.toContain(april);
});

test('the weeks that answer are shown; only when none does, people are told, and once', async () => {
  const tab = testTab([plan(1)]);
  // Only one request fails; the others still answer.
  tab.server.planList.mockRejectedValueOnce(new Error('no network'));
  await loadPlans(tab);
  expect(tab.state.getState().plans).toHaveLength(1);
  expect(tab.alert).not.toHaveBeenCalled();

  tab.server.planList.mockRejectedValue(new Error('no network'));
  shiftMonth(tab, 1);
  expect(isExpecting(tab.state.getState())).toBe(true);
  await loadPlans(tab);
  // A second failure in a row must not alert again.
  await loadPlans(tab);
  expect(tab.alert).toHaveBeenCalledTimes(1);
  expect(tab.state.getState().plans).toHaveLength(1);
  expect(isLost(tab.state.getState())).toBe(true);
});
