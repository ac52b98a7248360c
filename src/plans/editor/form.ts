/*
 * Defines the editor's form and the way in and out of it. formOf turns the params into what the
 * dialog begins with, and ruleOf turns the form into what is sent. In between, amounts and time
 * are plain text that may be empty or half typed; ruleOf brings them into shape and picks the
 * fields that belong to the type.
 */
import type { Id } from '@/core/api';
import type { NewPlanRule, PlanLog, PlanType } from '@/core/api/plans';
import { formatDate } from '@/core/dates';
import { REMINDER, TASK, TODO } from '../display';
import { patternOf, type Repetition, repetitionOf } from './repeat';

/** A plan of a day, or the rule of a goal's plan with its id as `ruleId`. */
export type EditedPlan = Partial<PlanLog>;

export interface EditorParams {
  type: PlanType;
  /** Without one a new plan is made. */
  plan?: EditedPlan;
  goalId?: Id;
}

/** Texts hold exactly what was typed. */
export interface PlanForm extends Repetition {
  /** A to-do that is worked on together with the companion is a focus task. */
  together: boolean;
  targetId: Id | null;
  soulId: Id | null;
  remindSubject: string;
  focusTargetMinutes: string;
  todoCompletionMode: 'once' | 'quantity';
  todoTargetCount: string;
  date: string;
  /** "08:00" */
  time: string;
}

/**
 * The plan's own type goes first. Type 0 counts too, because ?? passes over only null and
 * undefined.
 */
export const openingType = ({ type, plan }: EditorParams) => plan?.type ?? type;

/**
 * The switch moves a plan between focus and to-do, but a reminder stays one whatever `together`
 * says.
 */
export const typeOf = (params: EditorParams, { together }: PlanForm) =>
  openingType(params) === REMINDER ? REMINDER : together ? TASK : TODO;

export function formOf(params: EditorParams): PlanForm {
  const plan = params.plan ?? {};
  // One amount fills both texts: a plan with 12 shows 12 as minutes and as count. Zero or none
  // gives null, and the defaults 30 and 8 stand.
  const amount = plan.targetValue ? String(plan.targetValue) : null;
  return {
    together: openingType(params) === TASK,
    targetId: plan.targetId ?? null,
    soulId: plan.soulId ?? null,
    remindSubject: plan.remindSubject ?? '',
    focusTargetMinutes: amount ?? '30',
    todoCompletionMode: plan.progressMode === 'quantity' ? 'quantity' : 'once',
    todoTargetCount: amount ?? '8',
    date: plan.date || formatDate(new Date()),
    time: (plan.time ?? '').slice(0, 5) || '08:00',
    ...repetitionOf(plan),
  };
}

/** "0.4" becomes "1"; what is no number above 0 becomes the fallback. */
export function normalizePositiveIntegerText(value: unknown, fallback: number) {
  // An empty text becomes 0 and "abc" becomes NaN, so both end in the fallback, while "2.5"
  // becomes "3".
  const number = Number(value);
  return String(Number.isFinite(number) && number > 0 ? Math.max(1, Math.round(number)) : fallback);
}

export const minutesOf = ({ focusTargetMinutes }: PlanForm) =>
  normalizePositiveIntegerText(focusTargetMinutes, 30);
export const countOf = ({ todoTargetCount }: PlanForm) =>
  normalizePositiveIntegerText(todoTargetCount, 8);

/**
 * "8:5" gives 8 and 5; a part that is absent or no number gives 0, so "9" is read as 9:00.
 */
export const [hourOf, minuteOf] = [0, 1].map(
  (part) => (time: string) => Number(time.split(':')[part]) || 0,
) as [(time: string) => number, (time: string) => number];

export const timeText = (hour: number, minute: number) =>
  [hour, minute].map((part) => String(part).padStart(2, '0')).join(':');

/** What the server is to hold. */
export function ruleOf(params: EditorParams, form: PlanForm, soulId: Id, targetId: Id | null) {
  const { plan, goalId } = params;
  const type = typeOf(params, form);
  return {
    type,
    soulId,
    time: `${timeText(hourOf(form.time), minuteOf(form.time))}:00`,
    date: form.date,
    ...repetition(plan, form),
    goalId: plan?.goalId ?? goalId ?? undefined,
    ...(type === REMINDER
      ? { remindSubject: form.remindSubject.trim() }
      : { targetId: targetId ?? undefined }),
    ...progress(type, form),
  } satisfies NewPlanRule;
}

/** The dialog knows fewer repetitions than there are: what nobody touched stays as it was. */
function repetition(plan: EditedPlan | undefined, form: PlanForm) {
  if (plan) {
    // Custom days are compared as text, so the same days picked in another order count as a
    // change.
    const before = repetitionOf(plan);
    const isSame =
      form.date === plan.date &&
      form.repeat === before.repeat &&
      form.customDays.join() === before.customDays.join();
    // The date has to match as well, since a weekly pattern takes its day from it. A plan dated on
    // a Friday but repeating on "3" keeps its Wednesday when only the time changes; computed anew
    // it would become "5".
    if (isSame) {
      const { repeatingPattern = 0, dayOfWeek } = plan;
      return { repeatingPattern, dayOfWeek: dayOfWeek || undefined };
    }
  }
  return patternOf(form, form.date);
}

function progress(type: PlanType, form: PlanForm) {
  if (type === REMINDER) return { progressMode: 'none' } as const;
  if (type === TASK) {
    // minutesOf has already made this a whole number of at least 1. Target and step are equal, so
    // one step fills the whole target.
    const minutes = Number(minutesOf(form));
    return {
      progressMode: 'duration',
      targetValue: minutes,
      progressUnit: 'minute',
      stepValue: minutes,
    } as const;
  }
  // A count typed earlier stays in the form but is not sent.
  if (form.todoCompletionMode === 'once') return { progressMode: 'once' } as const;
  return {
    progressMode: 'quantity',
    targetValue: Number(countOf(form)),
    progressUnit: 'count',
    stepValue: 1,
  } as const;
}
