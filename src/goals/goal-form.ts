import type { Goal, GoalFields } from '@/core/api/goals';
import type { Id } from '@/core/api/wire';

/** Texts hold exactly what was typed. */
export interface GoalForm {
  /** null for a new one. */
  id: Id | null;
  title: string;
  description: string;
  targetDate: string;
  currentStatus: string;
  allowBarrage: boolean;
}

export const emptyForm: GoalForm = {
  id: null,
  title: '',
  description: '',
  targetDate: '',
  currentStatus: '',
  allowBarrage: true,
};

export const formOf = (goal: Partial<Goal>): GoalForm => ({
  id: goal.id ?? null,
  title: goal.title ?? '',
  description: goal.description ?? '',
  targetDate: goal.targetDate ?? '',
  currentStatus: goal.currentStatus ?? '',
  allowBarrage: Boolean(goal.allowBarrage),
});

/** As they are sent: what is empty is cleared. */
export const fieldsOf = (form: GoalForm): GoalFields => ({
  title: form.title.trim(),
  description: form.description.trim() || null,
  targetDate: form.targetDate.trim() || null,
  currentStatus: form.currentStatus.trim() || null,
});
