/*
 * Tests what confirming the editor sends and what follows from it. An editor with its lists
 * already in place is changed through choose, confirmed, and then judged by the calls that its
 * mocked server, push, alert and leave received. The cases cover new plans and edited ones, the
 * companion's word after saving, and tries that fail and are repeated.
 */
import type { PlanRule } from '@/core/api/plans';
import type { EditedPlan, EditorParams, PlanForm } from './form';
import { choose } from './plan-editor';
import { confirm } from './save';
import { ada, reading, testEditor } from './test-editor';

/** An editor whose lists are there, with a task and a companion. */
function filled(params: EditorParams = { type: 1 }, form: Partial<PlanForm> = {}) {
  // The lists are set directly, so no load has to be awaited. Extra form values come last and win
  // over the task and companion given here.
  const editor = testEditor(params);
  editor.state.setState({ tasks: [reading], companions: [ada] });
  choose(editor, { targetId: 3, soulId: 7, ...form });
  return editor;
}

/**
 * The minutes appear twice, as target and as step: focus(25) expects 25 in both.
 */
const focus = (minutes: number) => ({
  type: 0,
  targetId: 3,
  progressMode: 'duration',
  targetValue: minutes,
  progressUnit: 'minute',
  stepValue: minutes,
});
/**
 * Expected for an emptied count, which falls back to 8.
 */
const glasses = { progressMode: 'quantity', targetValue: 8, progressUnit: 'count', stepValue: 1 };

test.each<[string, EditorParams, Partial<PlanForm>, object]>([
  ['a to-do', { type: 1 }, {}, { type: 1, targetId: 3, progressMode: 'once' }],
  [
    'a counted one of a goal',
    { type: 1, goalId: 9 },
    { todoCompletionMode: 'quantity', todoTargetCount: '' },
    { type: 1, targetId: 3, goalId: 9, ...glasses },
  ],
  ['a focus', { type: 1 }, { together: true, focusTargetMinutes: '25' }, focus(25)],
  ['one without minutes', { type: 0 }, { focusTargetMinutes: '' }, focus(30)],
  ['one with hardly any', { type: 0 }, { focusTargetMinutes: '0.4' }, focus(1)],
  [
    'a reminder',
    { type: 2 },
    { remindSubject: ' Tea ' },
    { type: 2, remindSubject: 'Tea', progressMode: 'none' },
  ],
])('%s is sent as the server knows it, and nothing more', async (_, params, form, expected) => {
  // The time is untidy on purpose: "8:5" must arrive as "08:05:00". Weekly from this Friday on
  // gives the day "5".
  const editor = filled(params, { date: '2025-03-07', time: '8:5', repeat: '每周', ...form });
  await confirm(editor);
  const [sent] = editor.server.createPlanRule.mock.calls[0]!;
  // The round trip through JSON leaves what would travel: undefined properties, such as the goalId
  // of a plan without a goal, drop out.
  expect(JSON.parse(JSON.stringify(sent))).toEqual({
    id: '',
    soulId: 7,
    date: '2025-03-07',
    time: '08:05:00',
    repeatingPattern: 1,
    dayOfWeek: '5',
    ...expected,
  });
});

/**
 * Date and day disagree: the date is a Friday, the rule repeats on Wednesdays ("3"). That shows
 * whether the day was kept or computed anew from the date.
 */
const plan: EditedPlan = {
  type: 1,
  ruleId: 42,
  soulId: 7,
  targetId: 3,
  date: '2025-03-07', // a Friday
  time: '09:00:00',
  repeatingPattern: 1,
  dayOfWeek: '3',
};

// Only the first change leaves date and repetition alone and so keeps "3". The 10th is a Monday,
// which gives "1", and the weekend brings its own "6,7".
test.each<[string, Partial<PlanForm>, string]>([
  ['another time keeps its Wednesday', { time: '10:00' }, '3'],
  ['another date moves it', { date: '2025-03-10' }, '1'],
  ['another repetition counts', { repeat: '周末' }, '6,7'],
])('of a plan for Wednesdays, %s', async (_, change, dayOfWeek) => {
  const editor = filled({ type: 1, plan }, change);
  await confirm(editor);
  expect(editor.server.updatePlanRule).toHaveBeenCalledWith(
    expect.objectContaining({ id: 42, repeatingPattern: 1, dayOfWeek }),
  );
  // The id of the local reminder is built from the rule's id, so the two have to match.
  expect(editor.push.cancelLocalNotification).toHaveBeenCalledWith('plan_reminder_42');
  expect(editor.changed).toHaveBeenCalledWith(
    expect.objectContaining({ action: 'update', ruleId: 42 }),
  );
});

test('the companion has a word, and only without one the editor closes by itself', async () => {
  const editor = filled();
  // Not awaited yet, so that the second call comes while the first is still saving.
  const first = confirm(editor);
  void confirm(editor); // a double tap
  await first;
  expect(editor.server.createPlanRule).toHaveBeenCalledTimes(1);
  expect(editor.server.poke).toHaveBeenCalledWith(
    expect.objectContaining({ interactionType: 801, planRuleId: 42, hideToast: 1, timeout: 8 }),
  );
  expect(editor.state.getState()).toMatchObject({ tip: 'Noted.', saving: false });
  expect(editor.leave).not.toHaveBeenCalled();

  const silent = filled();
  // The plan is saved by then; a companion that does not answer must neither hold the editor open
  // nor close it twice.
  silent.server.poke.mockRejectedValue(new Error('late'));
  await confirm(silent);
  expect(silent.leave).toHaveBeenCalledTimes(1);
});

test('a count that the server lost is told, and the next try makes no second plan', async () => {
  const editor = filled({ type: 1 }, { todoCompletionMode: 'quantity' });
  // The answer has an id but neither mode nor target, so the count that was sent is not confirmed.
  editor.server.createPlanRule.mockResolvedValue({ id: 42 } as PlanRule);
  await confirm(editor);
  expect(editor.alert).toHaveBeenCalledWith('Save Failed', expect.any(String));
  // No change is announced until a try has gone through completely.
  expect(editor.changed).not.toHaveBeenCalled();
  await confirm(editor);
  expect(editor.server.createPlanRule).toHaveBeenCalledTimes(1);
  // The second try updates the rule 42 that the first one made, and creates nothing.
  expect(editor.server.updatePlanRule).toHaveBeenCalledWith(expect.objectContaining({ id: 42 }));
  expect(editor.changed).toHaveBeenCalledTimes(1);
});

test('a refused plan changes nothing, and a phone without push is told of', async () => {
  const editor = filled();
  // Refused once only; the confirm further down meets the usual answer again.
  editor.server.createPlanRule.mockRejectedValueOnce(new Error('no network'));
  await confirm(editor);
  expect(editor.alert).toHaveBeenCalledWith('Save Failed');
  // A selection is remembered only after the server has taken the plan.
  expect(editor.lastSelection.keep).not.toHaveBeenCalled();

  // A push token that cannot be bound is no failure of the plan: there is a notice, and the
  // selection is kept all the same.
  editor.push.bindPushTokenWithRetry.mockResolvedValue(false);
  await confirm(editor);
  expect(editor.alert).toHaveBeenLastCalledWith('Reminder saved', expect.any(String));
  // Count and minutes are kept as the form's texts, even though this to-do used neither.
  expect(editor.lastSelection.keep).toHaveBeenCalledWith({
    soulId: 7,
    targetId: 3,
    todoCompletionMode: 'once',
    todoTargetCount: '8',
    focusTargetMinutes: '30',
  });
});
