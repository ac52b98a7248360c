import { z } from 'zod';
import type { PlanLog, PlanProgressResult } from '@/core/api/plans';
import { wholeMinutes } from '@/rules/minutes';
import { addDays, localTime, now } from './clock';
import type { Soul } from './companions';
import { nameIn } from './default-companion';
import { type Caller, post, postInSteps } from './http';
import { byId, day, id } from './input';
import { isDone, type Log, logsOf, progressOf, type Rule, ruleOf, rulesOf } from './plan-rules';
import { refuse } from './refusal';
import { insert, one, transaction, update } from './store';
import type { Task } from './tasks';
import { say } from './words';

interface Step {
  id: number;
  answer: string | null;
}

const step = z.object({
  id,
  deltaValue: z.coerce.number().min(-100_000).max(100_000),
  sourceType: z.string().max(40).catch('manual'),
  idempotencyKey: z.string().min(1).max(200),
});

export const plans = [
  post(
    '/zorbel/plan/list',
    z.object({ date: day, days: z.coerce.number().int().min(1).max(42) }),
    (who, { date, days }) => plansOf(who, date, addDays(date, days - 1)),
  ),
  postInSteps('/zorbel/plan/completeUserDefinedTask', byId, (who, { id }) =>
    takeStep(who, { id, key: 'once', source: 'manual', deltaValue: 'done' }),
  ),
  postInSteps('/zorbel/plan/progress/record', step, (who, input) =>
    takeStep(who, { ...input, key: input.idempotencyKey, source: input.sourceType }),
  ),
];

/** In the order of their time, so that a day reads from morning to night. */
function plansOf(who: Caller, from: string, to: string): PlanLog[] {
  const rules = new Map(rulesOf(who.id).map((rule) => [rule.id, rule]));
  return logsOf([...rules.values()], from, to).map((log) =>
    planLog(who, rules.get(log.rule_id)!, log),
  );
}

/**
 * All but the progress is the rule's as it stands now: the editor fills its form from here. Field by
 * field, because people have thousands of them, and a spread takes a hundred times as long.
 */
export const planLog = (who: Caller, rule: Rule, log: Log): PlanLog => ({
  id: log.id,
  ruleId: rule.id,
  type: rule.type,
  soulId: rule.soul_id,
  soulNickname: nameIn(who.language, rule.soul_id, rule.soul_nickname),
  soulAvatar: rule.soul_avatar ?? '',
  targetId: rule.target_id ?? undefined,
  target: rule.target ?? undefined,
  remindSubject: rule.remind_subject ?? undefined,
  time: rule.time,
  date: rule.date,
  repeatingPattern: rule.repeating_pattern,
  dayOfWeek: rule.day_of_week ?? undefined,
  goalId: rule.goal_id ?? undefined,
  progressMode: log.progress_mode,
  targetValue: log.target_value ?? undefined,
  progressUnit: log.progress_unit ?? undefined,
  stepValue: log.step_value ?? undefined,
  result: log.result,
  currentValue: log.current_value,
  // Its own day, whenever it was made: by this the app knows where it belongs.
  createTime: `${log.date} ${rule.time}`,
  completedAt: log.completed_at === null ? null : localTime(log.completed_at, who.zone),
  updateTime: localTime(log.updated_at, who.zone),
  chatText: log.chat_text ?? undefined,
});

export function logOf(userId: number, logId: number) {
  const log = one<Log>('select * from plan_log where id = ?', logId);
  if (!log) refuse(404, '计划不存在', 'This plan does not exist');
  return { log, rule: ruleOf(userId, log.rule_id) };
}

interface NewStep {
  id: number;
  key: string;
  source: string;
  /** "done" is whatever is missing. */
  deltaValue: number | 'done';
}

async function takeStep(who: Caller, input: NewStep): Promise<PlanProgressResult> {
  const { completed, stepId } = recordStep(who.id, input);
  if (completed) {
    const { rule, log } = logOf(who.id, input.id);
    const soul = one<Soul>('select * from soul where id = ?', rule.soul_id)!;
    const target = rule.target ?? undefined;
    const { text } = await say(
      { occasion: 'planDone', soul, language: who.language, target },
      3000,
    );
    update('plan_step', stepId, { answer: text });
    update('plan_log', log.id, { chat_text: text });
  }
  const { rule, log } = logOf(who.id, input.id);
  const told = one<Step>('select * from plan_step where id = ?', stepId)?.answer;
  return {
    ...planLog(who, rule, log),
    chatText: told ?? undefined,
    completionFeedbackTriggered: Boolean(told),
  };
}

/** One key counts once; progress never falls below nothing. */
const recordStep = transaction((userId: number, { id, key, source, deltaValue }: NewStep) => {
  const { rule, log } = logOf(userId, id);
  const known = one<Step>('select * from plan_step where plan_log_id = ? and key = ?', id, key);
  if (known) return { completed: false, stepId: known.id };

  // Its rule may have learnt to count since this day was planned.
  const counts = log.progress_mode === 'once' && rule.progress_mode === 'quantity';
  const progress = progressOf(counts ? rule : log);
  const missing = Math.max(0, (progress.target_value || 1) - log.current_value);
  const delta = deltaValue === 'done' ? missing : deltaValue;
  const value = Math.max(0, log.current_value + delta);
  const done = isDone(progress, value);
  const time = now();
  update('plan_log', id, {
    ...progress,
    current_value: value,
    result: done ? 0 : 2,
    completed_at: done ? (log.completed_at ?? time) : null,
    updated_at: time,
  });
  const stepId = insert('plan_step', {
    plan_log_id: id,
    key,
    source,
    delta: value - log.current_value,
    value_after: value,
    created_at: time,
  });
  return { completed: done && log.result !== 0, stepId };
});

/** The minutes of a successful session count for the plan that it was started from. */
export function creditFocus({ id, user_id, plan_log_id }: Task, seconds: number) {
  const minutes = wholeMinutes(seconds);
  // A plan that was deleted meanwhile must not hold up the session's end.
  const log = one<Log>(
    `select plan_log.* from plan_log join plan_rule on plan_rule.id = rule_id
       where plan_log.id = ? and deleted_at is null`,
    plan_log_id,
  );
  if (log?.progress_mode !== 'duration' || minutes === 0) return;
  recordStep(user_id, { id: log.id, key: `task:${id}`, source: 'focus', deltaValue: minutes });
}
