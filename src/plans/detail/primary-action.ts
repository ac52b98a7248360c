import type { PlanLog } from '@/core/api/plans';
import type { Translate } from '@/core/texts';
import { DONE, FAILED, focusLabel, isCounted, PENDING, TASK, TODO } from '../display';

/** The one button of the page; `plan` is as it is shown, so what was left open has failed. */
export function primaryActionOf(plan: PlanLog, isPast: boolean, t: Translate) {
  const { type, result } = plan;
  if (result === FAILED) return { label: t('失败'), enabled: false };
  if (isCounted(plan)) return { label: '+1', enabled: !isPast };
  if (type === TASK && result === DONE) {
    return { label: t(isPast ? '已完成' : '继续专注'), enabled: !isPast };
  }
  if (result === DONE) return { label: t('已完成'), enabled: false };
  if (type === TASK) return { label: focusLabel(plan, t), enabled: !isPast };
  if (type === TODO) return { label: t('点击完成'), enabled: !isPast && result === PENDING };
  return { label: t('提醒'), enabled: false };
}
