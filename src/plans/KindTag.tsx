/*
 * Picks the label and ground of a Tag by the plan's type: to-do and reminder are asked for by
 * name, and whatever is neither of them gets the task tag.
 */
import type { PlanType } from '@/core/api/plans';
import { useT } from '@/core/texts/use-texts';
import { UI_COLORS, UI_TINTS } from '@/ui';
import { REMINDER, TODO } from './display';
import { Tag } from './Tag';

const TASK_TINT = UI_COLORS.accentPale;
const REMINDER_TINT = '#DCEBE6';

/** A task, a to-do or a reminder. */
export function KindTag({ type }: { type: PlanType }) {
  const t = useT();
  if (type === TODO) return <Tag label={t('待办计划')} ground={UI_TINTS.gift} />;
  if (type === REMINDER) return <Tag label={t('标记计划')} ground={REMINDER_TINT} />;
  return <Tag label={t('任务计划')} ground={TASK_TINT} />;
}
