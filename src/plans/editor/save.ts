/*
 * Turns the filled-in plan form into a saved rule and then shows a tip or closes the editor.
 * `confirm` drives it: the checks for missing fields come first, then, each awaited before the
 * next, the push binding, the create or update, the check of a counted goal, the remembered
 * selection, the news for the rest of the app and the tip. The steps share the editor's state,
 * where `saving` keeps a second tap out and `madeRuleId` holds a rule that an earlier attempt
 * created.
 */
import type { Id } from '@/core/api';
import type { PlanRule } from '@/core/api/plans';
import { isRecord } from '@/core/foreign-values';
import { t } from '@/core/texts';
import { REMINDER, TODO } from '../display';
import { countOf, minutesOf, type PlanForm, ruleOf, typeOf } from './form';
import { type ChosenCompanion, chosenCompanion, chosenTask, type PlanEditor } from './plan-editor';

/**
 * Saving waits for this binding, so its timeout also bounds how long the button can stay busy
 * before the rule is sent.
 */
const BIND = { timeoutMs: 12_000, intervalMs: 800 };
const TIP_SECONDS = 8;

/** The button "添加": what the form says now becomes a plan. */
export async function confirm(editor: PlanEditor) {
  const { state, params, alert } = editor;
  const now = state.getState();
  const { form } = now;
  // Nothing is awaited between this check and setting the flag, so two quick taps cannot both get
  // through.
  if (now.saving) return;

  const type = typeOf(params, form);
  const task = chosenTask(editor, now);
  const companion = chosenCompanion(editor, now);
  if (type !== REMINDER && !task) return alert(t('请选择任务'));
  if (type === REMINDER && !form.remindSubject.trim()) return alert(t('请输入提醒'));
  if (!companion) return alert(t('请选择角色'));
  if (!form.date) return alert(t('请选择开始日期'));
  if (!form.time) return alert(t('请选择时间'));

  state.setState({ saving: true });
  try {
    const isBound = await editor.push.bindPushTokenWithRetry(BIND);
    const rule = ruleOf(params, form, companion.id, task?.id ?? null);
    const saved = await keepRule(editor, rule);
    // Becomes 0 when neither the answer nor the editor knows an id; the later steps use only ids
    // above 0.
    const ruleId = Number(saved?.id ?? ruleIdOf(editor) ?? 0);
    // The editor stays open after this alert. If the create answered with an id, the next attempt
    // updates that rule.
    if (type === TODO && !(await hasKeptCount(editor, form, saved, ruleId))) {
      return alert(t('保存失败'), t('累计次数没有保存成功，请重试'));
    }
    if (type !== REMINDER) await rememberSelection(editor, form, companion, task?.id ?? null);
    await tellOthers(editor, ruleId, isBound);
    await endWithTip(editor, type, companion, saved, ruleId);
  } catch {
    alert(t('保存失败'));
  } finally {
    // Also runs after the early return above, so the form can be sent again.
    state.setState({ saving: false });
  }
}

/**
 * The plan being edited comes before a rule made here; null means that there is nothing to update
 * yet.
 */
const ruleIdOf = ({ params, state }: PlanEditor) =>
  params.plan?.ruleId ?? state.getState().madeRuleId;

async function keepRule(editor: PlanEditor, rule: ReturnType<typeof ruleOf>) {
  const id = ruleIdOf(editor);
  if (id !== null) return editor.server.updatePlanRule({ ...rule, id });
  const made = await editor.server.createPlanRule({ ...rule, id: '' });
  // Kept before the later steps can fail, so that a retry does not create a second rule.
  editor.state.setState({ madeRuleId: made?.id ?? null });
  return made;
}

async function hasKeptCount(
  { server }: PlanEditor,
  form: PlanForm,
  saved: PlanRule | null,
  id: number,
) {
  if (form.todoCompletionMode === 'once') return true;
  const count = Number(countOf(form));
  // The rule is read again only if the answer to the save doesn't show the count; a failed read
  // counts as not kept.
  if (isSavedProgressMatching(saved, count)) return true;
  return (
    id > 0 && isSavedProgressMatching(await server.getPlanRule({ id }).catch(() => null), count)
  );
}

const isSavedProgressMatching = (rule: PlanRule | null, count: number) =>
  rule?.progressMode?.trim() === 'quantity' && Number(rule.targetValue ?? 0) === count;

const rememberSelection = (
  { lastSelection }: PlanEditor,
  form: PlanForm,
  companion: ChosenCompanion,
  targetId: Id | null,
) =>
  lastSelection
    .keep({
      soulId: companion.id,
      targetId,
      todoCompletionMode: form.todoCompletionMode,
      todoTargetCount: countOf(form),
      focusTargetMinutes: minutesOf(form),
    })
    .catch(() => {});

async function tellOthers(editor: PlanEditor, ruleId: number, isBound: boolean) {
  const { params, push, changed, alert } = editor;
  // Only an opened plan counts as edited, so a retry that updates `madeRuleId` is still announced
  // as a create.
  const editedId = Number(params.plan?.ruleId ?? 0);
  if (editedId > 0) await push.cancelLocalNotification(`plan_reminder_${editedId}`);
  const token = await push.getPushDeviceToken();
  changed({
    action: editedId > 0 ? 'update' : 'create',
    at: Date.now(),
    ...(ruleId > 0 && { ruleId }),
  });
  if (!token || !isBound) {
    alert(t('提醒已保存'), t('当前推送通道未就绪，建议在设置里开启消息推送后重试。'));
  }
}

async function endWithTip(
  { state, server, leave }: PlanEditor,
  type: number,
  { id: soulId }: ChosenCompanion,
  saved: PlanRule | null,
  ruleId: number,
) {
  const ask = () =>
    server
      .poke({
        soulId,
        interactionType: 800 + type,
        planRuleId: ruleId > 0 ? ruleId : undefined,
        hideToast: 1,
        timeout: TIP_SECONDS,
      })
      .catch(() => null);
  // The server is asked only if the saved rule brings no text. A failed request gives null, hence
  // no tip, and the editor closes.
  const tip = extractPlanTipText(saved) || extractPlanTipText(await ask());
  if (tip) state.setState({ tip });
  else leave();
}

function extractPlanTipText(answer: unknown) {
  if (!isRecord(answer)) return '';
  const { chatText, chat_text, text } = answer;
  const found = [chatText, chat_text, text].find((words) => typeof words === 'string' && words);
  return typeof found === 'string' ? found.trim() : '';
}
