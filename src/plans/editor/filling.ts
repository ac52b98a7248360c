/*
 * Fills the lists and the form once the editor is open. Tasks and companions are loaded in either
 * case; a new plan also gets the last selection, and a plan with a rule id gets the stored rule's
 * progress. What is found for the form goes through fill, which passes over touched fields, so a
 * slow answer cannot undo a choice.
 */
import type { PlanRule } from '@/core/api/plans';
import { REMINDER, TASK, TODO } from '../display';
import { normalizePositiveIntegerText, openingType, type PlanForm } from './form';
import type { PlanEditor, PlanLastSelection } from './plan-editor';

const ALL = { pageIndex: 1, pageSize: 10_000 };

/** What the form begins with comes from several places; none waits for another. */
export function fillPlanEditor(editor: PlanEditor) {
  const { plan } = editor.params;
  // Here a failure just leaves the tasks as they were; saveTask awaits the same function and does
  // get the error.
  void loadTasks(editor).catch(() => {});
  void loadCompanions(editor);
  if (!plan) void loadLastSelection(editor);
  else if (plan.ruleId != null) void loadRule(editor, plan.ruleId);
}

export async function loadTasks({ state, server }: PlanEditor) {
  const taskLoads = state.getState().taskLoads + 1;
  state.setState({ taskLoads });
  const { data } = await server.targetList(ALL);
  const tasks = data ?? [];
  // Loads may overlap, for example the opening one and the one after a saved task. If load 1
  // answers after load 2 has begun, its list is not stored, though its caller still receives it.
  if (state.getState().taskLoads === taskLoads) state.setState({ tasks });
  return tasks;
}

async function loadCompanions({ state, server }: PlanEditor) {
  const answer = await server.soulList(ALL).catch(() => null);
  // After a failure the companions stay null; an answer without data makes them an empty list.
  if (answer) state.setState({ companions: answer.data ?? [] });
}

async function loadLastSelection(editor: PlanEditor) {
  const last = await editor.lastSelection.read().catch(() => null);
  if (last) fill(editor, rememberedOf(last, openingType(editor.params)));
}

/** What the editor was opened for decides, whatever the switch says later. */
function rememberedOf(last: PlanLastSelection, type: number): Partial<PlanForm> {
  const { todoCompletionMode: mode, todoTargetCount, focusTargetMinutes } = last;
  return {
    ...(last.soulId != null && { soulId: last.soulId }),
    ...(last.targetId != null && type !== REMINDER && { targetId: last.targetId }),
    ...(type === TASK &&
      focusTargetMinutes && {
        focusTargetMinutes: normalizePositiveIntegerText(focusTargetMinutes, 30),
      }),
    ...(type === TODO && (mode === 'once' || mode === 'quantity') && { todoCompletionMode: mode }),
    ...(type === TODO &&
      todoTargetCount && { todoTargetCount: normalizePositiveIntegerText(todoTargetCount, 8) }),
  };
}

/** A day's plan may be older than its rule. */
async function loadRule(editor: PlanEditor, id: PlanRule['id']) {
  const rule = await editor.server.getPlanRule({ id }).catch(() => null);
  if (rule) fill(editor, progressOf(rule));
}

function progressOf({ type, soulId, targetId, targetValue, progressMode }: PlanRule) {
  const found: Partial<PlanForm> = {};
  if (soulId != null) found.soulId = soulId;
  if (targetId != null) found.targetId = targetId;
  // A missing or zero target leaves the minutes in the form as they are.
  if (type === TASK && targetValue) {
    found.focusTargetMinutes = normalizePositiveIntegerText(targetValue, 30);
  }
  if (type === TODO) {
    // Whatever mode is not 'quantity' counts as 'once', and then no count is filled in.
    found.todoCompletionMode = progressMode === 'quantity' ? 'quantity' : 'once';
    if (progressMode === 'quantity') {
      found.todoTargetCount = normalizePositiveIntegerText(targetValue ?? 8, 8);
    }
  }
  return found;
}

const fill = ({ state }: PlanEditor, found: Partial<PlanForm>) =>
  state.setState(({ form, touched }) => {
    // touched is read inside the update, so it includes what was chosen while the request was
    // under way.
    const untouched = Object.entries(found).filter(
      ([name]) => !touched.includes(name as keyof PlanForm),
    );
    return { form: { ...form, ...Object.fromEntries(untouched) } };
  });
