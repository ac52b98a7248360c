/*
 * Tests how a freshly opened editor gets its form, and how a new task finds its way into it. The
 * loads are started with fillPlanEditor or saveTask against mocked server functions, and the
 * resulting state is then read from the store. Together the cases fix the order of precedence:
 * what somebody chose wins over the stored rule, which wins over the plan the editor was opened
 * with.
 */
import type { PlanRule } from '@/core/api/plans';
import { saveTask } from './choosing';
import { fillPlanEditor } from './filling';
import type { EditorParams } from './form';
import { choose, chosenCompanion, chosenTask } from './plan-editor';
import { ada, testEditor } from './test-editor';

/**
 * A timer fires after the promise callbacks that are already queued, so loads whose mocks answer
 * at once are done by then.
 */
const settled = () => new Promise((resolve) => setTimeout(resolve));

async function opened(editor: ReturnType<typeof testEditor>) {
  fillPlanEditor(editor);
  await settled();
  return editor.state.getState();
}

const last = {
  soulId: 7,
  targetId: 3,
  todoCompletionMode: 'quantity',
  todoTargetCount: '5',
  focusTargetMinutes: '45',
} as const;

// Only a focus (0) takes over the minutes, and only a to-do (1) the mode and the count. The '8'
// and '30' in the other rows are the form's own defaults, and a reminder (2) gets no task.
test.each([
  [0, { targetId: 3, focusTargetMinutes: '45', todoCompletionMode: 'once', todoTargetCount: '8' }],
  [
    1,
    { targetId: 3, focusTargetMinutes: '30', todoCompletionMode: 'quantity', todoTargetCount: '5' },
  ],
  [2, { targetId: null, focusTargetMinutes: '30', todoCompletionMode: 'once' }],
] as const)('a new plan of type %i begins like the last one', async (type, expected) => {
  const editor = testEditor({ type });
  editor.lastSelection.read.mockResolvedValue(last);
  expect((await opened(editor)).form).toMatchObject({ soulId: 7, ...expected });
});

test('an only companion is chosen already, one of several is not', async () => {
  const editor = testEditor();
  expect(chosenCompanion(editor, await opened(editor))).toBe(ada);
  const several = { ...editor.state.getState(), companions: [ada, { ...ada, id: 8 }] };
  expect(chosenCompanion(editor, several)).toBeNull();
});

test('the stored rule fills in what nobody has touched meanwhile', async () => {
  const plan = {
    type: 1,
    ruleId: 42,
    soulId: 5000,
    soulNickname: 'Zorbel',
    targetValue: 12,
  } as const;
  const editor = testEditor({ type: 1, plan } satisfies EditorParams);
  const rule = { type: 1, soulId: 5000, targetId: 3, progressMode: 'quantity', targetValue: 12 };
  editor.server.getPlanRule.mockResolvedValue(rule as PlanRule);
  fillPlanEditor(editor);
  // Chosen before the rule's answer can be handled, so the count is already touched when fill
  // runs.
  choose(editor, { todoTargetCount: '9' });
  await settled();
  // The plan's 12 first stands in both texts. The rule adds the task and the mode, its count of 12
  // gives way to the chosen '9', and the minutes keep the plan's '12', since a to-do's rule sets
  // none.
  const now = editor.state.getState();
  expect(now.form).toMatchObject({
    targetId: 3,
    todoCompletionMode: 'quantity',
    todoTargetCount: '9',
    focusTargetMinutes: '12',
  });
  // A goal's own companion is in nobody's list.
  expect(chosenCompanion(editor, now)).toMatchObject({ id: 5000, nickname: 'Zorbel' });
});

test('a new task is chosen, and a list that fails does not write it twice', async () => {
  const editor = testEditor();
  editor.state.setState({ sheet: 'taskText', writing: { id: null, text: ' Swim ' } });
  // Fails once only: the task has been created by then, but the list that should show it does not
  // come.
  editor.server.targetList.mockRejectedValueOnce(new Error('no network'));
  await saveTask(editor);
  expect(editor.alert).toHaveBeenCalledWith('Save Failed');
  expect(editor.state.getState().sheet).toBe('taskText');

  editor.server.targetList.mockResolvedValue({
    data: [{ id: 4, target: 'Swim' }],
    pageSize: 1,
    total: 1,
  });
  // The sheet and its text are still as they were, so this is the same save again and must reuse
  // the task already made.
  await saveTask(editor);
  expect(editor.server.createTarget).toHaveBeenCalledTimes(1);
  expect(chosenTask(editor, editor.state.getState())).toMatchObject({ id: 4, target: 'Swim' });
  expect(editor.state.getState().sheet).toBeNull();
});
