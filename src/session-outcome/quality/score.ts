import { t } from '@/core/texts';

const COMPLETION_QUALITY_MIN = 1;
export const COMPLETION_QUALITY_MAX = 5;

export type QualityScore = 1 | 2 | 3 | 4 | 5;

/** How a session went, in the words of whoever lived it. */
export const buildQualityOptions = () =>
  [
    { score: 1, label: t('刚睡醒') },
    { score: 2, label: t('一般般吧') },
    { score: 3, label: t('还不错') },
    { score: 4, label: t('稳稳拿捏') },
    { score: 5, label: t('状态拉满') },
  ] as const;

/** Null for no rating, and for what is none. */
export function normalizeCompletionQualityScore(value: unknown): QualityScore | null {
  if (value === null || value === undefined || value === '') return null;
  const score = Math.trunc(Number(value));
  return score >= COMPLETION_QUALITY_MIN && score <= COMPLETION_QUALITY_MAX
    ? (score as QualityScore)
    : null;
}

export function getCompletionQualityLabel(value: unknown) {
  const score = normalizeCompletionQualityScore(value);
  return buildQualityOptions().find((option) => option.score === score)?.label ?? '';
}
