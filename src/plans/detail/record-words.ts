/*
 * Turns a plan snapshot and one history record into the status, note and time line of a row.
 * Status and time look at the same things in the same order: an undo first, then a missed day,
 * then the result of the plan. Times go through resolveTimeText, which gives an empty string when
 * there is nothing to show, and the wording then does without the clock.
 */
import type { PlanLog, PlanRecord } from '@/core/api/plans';
import type { Translate } from '@/core/texts';
import {
  currentValueOf,
  DONE,
  FAILED,
  formatProgressNumber,
  normalizeProgressMode,
  unitOf,
} from '../display';

/** How a row of the history is worded: the plan as it stood then, and what happened. */

type Then = Partial<PlanLog>;
type Record = Partial<PlanRecord>;

const SEPARATOR = ' · ';

export function resolveRecordStatus(plan: Then, record: Record, t: Translate) {
  // An undo comes first, because a plan can still be done after a step was taken back.
  if ((record.deltaValue ?? 0) < 0) return t('撤销');
  if (record.state === 'miss' || plan.result === FAILED) return t('未完成');
  if (plan.result !== DONE) return t('待完成');
  const mode = normalizeProgressMode(plan);
  const target = plan.targetValue ?? 0;
  // Only a counted plan can exceed its target: 50 of 45 minutes is over, exactly 45 is just
  // complete.
  const counts = (mode === 'duration' || mode === 'quantity') && target > 0;
  return t(counts && currentValueOf(plan) > target ? '超额' : '完成');
}

export function resolveRecordNote(plan: Then, record: Record, t: Translate) {
  const note = (record.note || record.chatText || plan.chatText || '').trim();
  if (note) return note;
  if (record.state === 'miss') return t('已过期未完成。');
  return t(plan.result === DONE ? '当天已完成，暂无备注。' : '暂无备注。');
}

/** The clock as the server wrote it; only a text of another form is read as a moment. */
export function resolveTimeText(text?: string | null) {
  const written = (text ?? '').trim();
  // Finds 09:05 in "2024-05-06 09:05:00". In "2024-05-06T09:05:00Z" the T bars the hour and the
  // colon bars "05:00", so that text goes on to be read as a moment in local time.
  const clock = written.match(/(?<![\w:])(\d{2}:\d{2})(:\d{2})?\b/)?.[1];
  if (clock || !written) return clock ?? '';
  const moment = new Date(written.replace(' ', 'T'));
  if (Number.isNaN(moment.getTime())) return '';
  return [moment.getHours(), moment.getMinutes()]
    .map((part) => String(part).padStart(2, '0'))
    .join(':');
}

export function resolveRecordTime(plan: Then, record: Record, t: Translate) {
  const mode = normalizeProgressMode(plan);
  const delta = record.deltaValue ?? 0;
  const current = Math.max(0, record.currentValue ?? currentValueOf(plan));
  const made = record.createTime || record.completedAt;
  // The record's own time wins in both lines. After it, a completion prefers completedAt and a
  // mere step prefers updateTime, hence two values.
  const doneAt = resolveTimeText(made || plan.completedAt || plan.updateTime || plan.createTime);
  const lastAt = resolveTimeText(made || plan.updateTime || plan.completedAt || plan.createTime);
  const step = `+${formatProgressNumber(delta)} ${t('次')}`;

  // An undo without a known time falls through to the wording for the state of the plan.
  if (delta < 0 && lastAt) {
    const undone = `${formatProgressNumber(-delta)} ${unitOf(mode, t)}`;
    return `${t('撤销于')} ${lastAt}${SEPARATOR}${undone}`;
  }
  if (record.state === 'miss') return t('未完成');
  if (plan.result !== DONE) {
    // With no progress at all, or no time to tell it by, only the state is left to say.
    if ((current <= 0 && delta <= 0) || !lastAt) {
      return t(plan.result === FAILED ? '未完成' : '待完成');
    }
    return mode === 'quantity' && delta > 0
      ? `${t('记录于')} ${lastAt}${SEPARATOR}${step}`
      : `${t('最后记录于')} ${lastAt}`;
  }
  const head = doneAt ? `${t('完成于')} ${doneAt}` : t('完成时间未记录');
  if (mode === 'duration' && current > 0) {
    return `${head}${SEPARATOR}${t('专注')} ${formatProgressNumber(current)} ${t('分钟')}`;
  }
  // The step is added only beside a real time; "完成时间未记录" stands alone.
  return mode === 'quantity' && delta > 0 && doneAt ? `${head}${SEPARATOR}${step}` : head;
}
