/*
 * Runs the review functions against a real store and a fake server, from the draft to the calls
 * that create the goal and its plans. The tests cover what is sent, what stops the creation before
 * the first call, and what remains after a failure. The last one checks the normalizing of dates,
 * times and weekdays by itself.
 */
import type { PlanDraft } from '@/core/api/goals';
import {
  fromGoalPlanDraft,
  normalizeDateValue,
  normalizeDayOfWeekValue,
  normalizeTimeValue,
} from './plan-card';
import {
  adopt,
  changeGoal,
  changePlan,
  createReviewState,
  type Review,
  removePlan,
} from './review';

const monday = '2026-03-02';
/**
 * A valid plan except that it has no words, so a test that gives neither target nor remindSubject
 * gets a card that adopt leaves out.
 */
const draft = (fields: Partial<PlanDraft>): PlanDraft => ({
  type: 1,
  target: '',
  remindSubject: '',
  date: monday,
  time: '08:30',
  repeatingPattern: 0,
  dayOfWeek: '',
  ...fields,
});

/**
 * The fake server answers with fixed ids, 9 for the goal and 3 for a target, which the expected
 * plan rules repeat. With satisfies instead of a type annotation, the mock members stay visible to
 * the tests.
 */
function testReview(planDrafts: PlanDraft[]) {
  const goalDraft = {
    title: ' Read ',
    description: '',
    targetDate: '2026-04-01',
    currentStatus: '',
  };
  return {
    soulId: 5000,
    state: createReviewState(goalDraft, planDrafts),
    server: {
      createGoal: jest.fn(async () => ({ id: 9 }) as never),
      createTarget: jest.fn(async ({ target }: { target: string }) => ({ id: 3, target })),
      createPlanRule: jest.fn(async () => ({}) as never),
    },
    alert: jest.fn(),
    adopted: jest.fn(),
    openPlans: jest.fn(),
  } satisfies Review;
}

test('a draft becomes a goal and its plans; cards without words are left out', async () => {
  // Today must lie before the plans' first day, since openPlans gets the later of the two.
  jest.useFakeTimers({ now: Date.parse('2026-02-27T12:00:00Z') });
  const review = testReview([
    draft({ type: 0, target: ' Ten pages ', repeatingPattern: 1, dayOfWeek: '7,2,2,0' }),
    draft({ type: 2, remindSubject: 'Lamp on', repeatingPattern: 2, time: '8:30' }),
    draft({ type: 2, target: 'No reminder' }),
    draft({ target: 'Tell a friend', repeatingPattern: 3, dayOfWeek: '4' }),
  ]);
  await adopt(review);
  expect(review.server.createGoal).toHaveBeenCalledWith({
    title: 'Read',
    description: null,
    targetDate: '2026-04-01',
    currentStatus: null,
    allowBarrage: true,
  });
  const rule = { goalId: 9, soulId: 5000, date: monday };
  // "7,2,2,0" loses the 0 and the duplicate and is sorted to "2,7". "8:30" lacks a digit and falls
  // back to 20:00. The plan of every two weeks names no day and takes Monday from its date, while
  // the monthly one drops its "4". The third card is a reminder with only a target, so it has no
  // words.
  expect(review.server.createPlanRule.mock.calls.map(([body]: unknown[]) => body)).toEqual([
    { ...rule, type: 0, time: '08:30:00', repeatingPattern: 1, dayOfWeek: '2,7', targetId: 3 },
    {
      ...rule,
      type: 2,
      time: '20:00:00',
      repeatingPattern: 2,
      dayOfWeek: '1',
      remindSubject: 'Lamp on',
    },
    { ...rule, type: 1, time: '08:30:00', repeatingPattern: 3, targetId: 3 },
  ]);
  expect(review.adopted).toHaveBeenCalled();
  // openPlans waits for the button of the success alert, so the test presses it.
  review.alert.mock.calls[0]?.[2][0].onPress();
  expect(review.openPlans).toHaveBeenCalledWith(monday);
});

test('nothing is made of a draft without a name or without a plan', async () => {
  const review = testReview([draft({ target: 'Read' })]);
  changeGoal(review, { title: ' ' });
  await adopt(review);
  changeGoal(review, { title: 'Read' });
  // Removing the only card leaves a blank one in its place, which has no words and stops the
  // second adopt.
  removePlan(review, review.state.getState().plans[0]!.localId);
  expect(review.state.getState().plans).toMatchObject([{ type: 1, time: '20:00' }]);
  await adopt(review);
  expect(review.alert).toHaveBeenCalledTimes(2);
  expect(review.server.createGoal).not.toHaveBeenCalled();
});

test.each([
  ['a day', { date: '2026-02-31' }],
  ['an hour', { time: '25:00' }],
  ['a repetition', { repeatingPattern: 7 }],
])('%s that nobody knows is told of before anything is made', async (_, typed) => {
  // The wordless first card still counts in the number: the wrong plan is second among those
  // wanted but third on the screen.
  const review = testReview([draft({}), draft({ target: 'Read' }), draft({ target: 'Write' })]);
  changePlan(review, review.state.getState().plans[2]!.localId, typed);
  await adopt(review);
  expect(review.alert).toHaveBeenCalledWith(expect.stringMatching(/plan 3/));
  expect(review.server.createGoal).not.toHaveBeenCalled();
});

test('after a failure everything stands as it was, ready for another try', async () => {
  const review = testReview([draft({ target: 'Read' })]);
  const [card] = review.state.getState().plans;
  changePlan(review, card!.localId, { target: 'Read aloud' });
  // The goal and the target succeed before this call fails, so the failure comes in the middle of
  // the creation.
  review.server.createPlanRule.mockRejectedValueOnce(new Error('HTTP 502'));
  await adopt(review);
  expect(review.adopted).not.toHaveBeenCalled();
  expect(review.state.getState()).toMatchObject({ busy: false, plans: [{ target: 'Read aloud' }] });
});

test('dates, times and weekdays of another form take what is usual', () => {
  // Half an hour before midnight in UTC: the fallback date is the UTC day, whatever zone the
  // machine is in.
  jest.useFakeTimers({ now: Date.parse('2026-03-02T23:30:00Z') });
  // Only the form of a date is checked here, so 2026-13-40 passes; canCome is what refuses it.
  expect(['', 'tomorrow', ' 2026-13-40 '].map(normalizeDateValue)).toEqual([
    monday,
    monday,
    '2026-13-40',
  ]);
  expect(['8:30', '08:30', '07:00:15', ''].map(normalizeTimeValue)).toEqual([
    '20:00:00',
    '08:30:00',
    '07:00:15',
    '20:00:00',
  ]);
  expect(['3, 1, 9, 3', '', ' , '].map(normalizeDayOfWeekValue)).toEqual(['1,3', '', '']);
  const card = fromGoalPlanDraft({ target: ' Read ' } as PlanDraft, 0);
  expect(card).toMatchObject({ type: 1, target: 'Read', time: '20:00', repeatingPattern: 0 });
});
