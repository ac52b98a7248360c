import type { PlanLog, PlanProgressResult } from '@/core/api/plans';
import type { Translate } from '@/core/texts';
import { isPastDateText } from './calendar';

/** How plans are worded, on their cards and on their own page. */

export const TASK = 0;
export const TODO = 1;
export const REMINDER = 2;

export const DONE = 0;
export const FAILED = 1;
export const PENDING = 2;

export const resolvePlanTitle = (plan: Partial<PlanLog>, t: Translate) =>
  plan.type === REMINDER ? plan.remindSubject || t('未命名标记') : plan.target || t('未命名任务');

export const normalizeProgressMode = ({ progressMode, type }: Partial<PlanLog>) =>
  progressMode || (type === REMINDER ? 'none' : 'once');

/** A to-do that is counted up instead of ticked off. */
export const isCounted = (plan: Partial<PlanLog>) =>
  plan.type === TODO && normalizeProgressMode(plan) === 'quantity';

export const currentValueOf = ({ currentValue }: Partial<PlanLog>) =>
  Math.max(0, Number(currentValue) || 0);

/** "1.3", and "2" for 1.96 */
export const formatProgressNumber = (value: number) => String(Math.round(value * 10) / 10);

/** What was not done on a day that is over counts as failed. Nobody tells the server. */
export const resolveDisplayPlan = <Plan extends Partial<PlanLog>>(
  plan: Plan,
  day: string,
  today: string,
): Plan =>
  (plan.type === TASK || plan.type === TODO) &&
  plan.result === PENDING &&
  isPastDateText(day, today)
    ? { ...plan, result: FAILED }
    : plan;

export const unitOf = (mode: string, t: Translate) => t(mode === 'duration' ? '分钟' : '次');

/** "25 / 60 分钟"; empty for what is not counted. */
export function resolveProgressText(plan: Partial<PlanLog>, t: Translate) {
  const mode = normalizeProgressMode(plan);
  const target = Number(plan.targetValue) || 0;
  if ((mode !== 'duration' && mode !== 'quantity') || target <= 0) return '';
  const [done, all] = [currentValueOf(plan), target].map(formatProgressNumber);
  return `${done} / ${all} ${unitOf(mode, t)}`;
}

/** The page of a plan also tells of those that are done by one tick. */
export const detailProgressText = (plan: Partial<PlanLog>, t: Translate) =>
  normalizeProgressMode(plan) === 'once'
    ? `${plan.result === DONE ? 1 : 0} / 1 ${t('次')}`
    : resolveProgressText(plan, t);

/** 0 to 1 */
export const progressOf = (plan: Partial<PlanLog>) => {
  const target = Number(plan.targetValue) || 0;
  return target > 0 ? Math.min(1, currentValueOf(plan) / target) : 0;
};

/** What starts a session: those who have begun go on. */
export const focusLabel = (plan: Partial<PlanLog>, t: Translate) =>
  t(normalizeProgressMode(plan) === 'duration' && currentValueOf(plan) > 0 ? '继续专注' : '去完成');

/** What a companion says to a step that completed something. */
export function resolvePlanCompletionFeedback(answer: Partial<PlanProgressResult> | null) {
  const text = answer?.completionFeedbackTriggered ? (answer.chatText ?? '').trim() : '';
  if (!text) return null;
  return {
    text,
    soulAvatar: answer?.soulAvatar || null,
    soulNickname: answer?.soulNickname || null,
  };
}
