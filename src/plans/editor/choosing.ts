/*
 * Moves choices between the sheets and the form. Opening a sheet copies the form's present values
 * into pending ones, picking changes just the pending id, and confirming hands the result to
 * choose, which also marks the field as touched. Saving a task writes it, reloads the list and
 * looks the new one up there, so that its id can go into the form.
 */
import type { Id, Target } from '@/core/api';
import { t } from '@/core/texts';
import { loadTasks } from './filling';
import { hourOf, minuteOf, timeText } from './form';
import {
  choose,
  chosenCompanion,
  chosenTask,
  type EditorSheet,
  type PlanEditor,
} from './plan-editor';

/** Each sheet begins with what the form says now. */
export function openSheet(editor: PlanEditor, sheet: EditorSheet) {
  const now = editor.state.getState();
  const { time } = now.form;
  // Sheets other than the companion's get the task's id, which confirmSheet then uses for 'task'
  // alone.
  const chosen = sheet === 'companion' ? chosenCompanion(editor, now) : chosenTask(editor, now);
  editor.state.setState({
    sheet,
    pendingId: chosen?.id ?? null,
    pendingTime: { hour: hourOf(time), minute: minuteOf(time) },
  });
}

export const closeSheet = ({ state }: PlanEditor) => state.setState({ sheet: null });

export const pick = ({ state }: PlanEditor, pendingId: Id) => state.setState({ pendingId });

/** What was picked in the open sheet is taken over. */
export function confirmSheet(editor: PlanEditor) {
  const { sheet, pendingId, pendingTime } = editor.state.getState();
  if (sheet === 'companion') choose(editor, { soulId: pendingId });
  if (sheet === 'task') choose(editor, { targetId: pendingId });
  if (sheet === 'time') choose(editor, { time: timeText(pendingTime.hour, pendingTime.minute) });
  closeSheet(editor);
}

/** Without a task it is a new one. */
export const openTargetEditor = ({ state }: PlanEditor, task?: Target) =>
  state.setState({
    sheet: 'taskText',
    writing: { id: task?.id ?? null, text: task?.target ?? '' },
  });

export const writeTask = ({ state }: PlanEditor, text: string) =>
  state.setState(({ writing }) => ({ writing: { ...writing, text } }));

export async function saveTask(editor: PlanEditor) {
  const { state, alert } = editor;
  const { writing, savingTask } = state.getState();
  const target = writing.text.trim();
  // A second tap while the first is still being written ends here, before any request.
  if (savingTask) return;
  if (!target) return alert(t('请输入任务'));
  state.setState({ savingTask: true });
  try {
    const id = await keepTask(editor, writing.id, target);
    const tasks = await loadTasks(editor);
    const now = state.getState();
    // Compared by identity: writeTask and openTargetEditor put in a new object, so one more
    // keystroke or a reopened sheet leaves form and sheet alone, though the task is already
    // written.
    if (now.sheet !== 'taskText' || now.writing !== writing) return; // they thought better of it
    // If the id finds nothing, the last task with the same text and an id is taken.
    const made = tasks.find((task) => task.id === id) ?? tasks.findLast(isCalled(target));
    if (writing.id === null && made) choose(editor, { targetId: made.id });
    closeSheet(editor);
  } catch {
    alert(t('保存失败'));
  } finally {
    state.setState({ savingTask: false });
  }
}

async function keepTask({ state, server }: PlanEditor, id: Id | null, target: string) {
  if (id !== null) return void (await server.updateTarget({ id, target }));
  // Should the list not come, the next try must not write the task a second time.
  const { madeTask } = state.getState();
  // If "Swim" was made and the list then failed, saving "Swim" again returns the kept id without
  // another createTarget.
  if (madeTask?.target === target) return madeTask.id;
  const made = await server.createTarget({ target });
  if (made?.id != null) state.setState({ madeTask: { id: made.id, target } });
  return made?.id;
}

const isCalled = (target: string) => (task: Target) => task.target === target && task.id != null;
