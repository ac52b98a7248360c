import type { PlanLog, PlanProgressReport } from '@/core/api/plans';

/** What one tap on "+1", or on its undoing, tells the server. Each tap has a key of its own. */
export function progressReport(
  from: 'plan-progress' | 'plan-detail-progress',
  { id, stepValue }: PlanLog,
  direction: 1 | -1,
): PlanProgressReport {
  const chance = Math.random().toString(36).slice(2);
  return {
    id,
    deltaValue: direction * Math.max(1, Number(stepValue) || 1),
    sourceType: 'manual',
    idempotencyKey: [from, id, direction, Date.now(), chance].join(':'),
  };
}
