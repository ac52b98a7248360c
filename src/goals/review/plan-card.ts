import type { PlanDraft } from '@/core/api/goals';
import { textOf } from '@/core/foreign-values';

/** A plan of the draft while it is looked at; all of it can be typed over. */
export interface EditablePlanDraft {
  localId: string;
  /** 0 focus task, 1 to-do, 2 reminder */
  type: number;
  target: string;
  remindSubject: string;
  date: string;
  /** "20:00" */
  time: string;
  repeatingPattern: number;
  dayOfWeek: string;
}

export const REMINDER = 2;

const todayInUtc = () => new Date().toISOString().slice(0, 10);

export function normalizeDateValue(value: unknown) {
  const text = textOf(value);
  return /^\d{4}-\d{2}-\d{2}$/.test(text) ? text : todayInUtc();
}

export function normalizeTimeValue(value: unknown) {
  const text = textOf(value);
  if (/^\d{2}:\d{2}:\d{2}$/.test(text)) return text;
  return /^\d{2}:\d{2}$/.test(text) ? `${text}:00` : '20:00:00';
}

/** "3, 1, 9, 3" becomes "1,3". */
export function normalizeDayOfWeekValue(value: unknown) {
  const days = textOf(value)
    .split(',')
    .filter((day) => day.trim() !== '')
    .map(Number)
    .filter((day) => Number.isInteger(day) && day >= 1 && day <= 7);
  return [...new Set(days)].sort().join(',');
}

/** 1 is Monday; the same in every time zone. */
const weekDayIndex = (date: string) => new Date(`${date}T00:00Z`).getUTCDay() || 7;

export const fromGoalPlanDraft = (draft: PlanDraft, position: number): EditablePlanDraft => ({
  localId: `p-${Date.now()}-${position}`,
  type: Number(draft.type ?? 1),
  target: textOf(draft.target),
  remindSubject: textOf(draft.remindSubject),
  date: normalizeDateValue(draft.date),
  time: normalizeTimeValue(draft.time).slice(0, 5),
  repeatingPattern: Number(draft.repeatingPattern ?? 0),
  dayOfWeek: normalizeDayOfWeekValue(draft.dayOfWeek),
});

export const createEmptyPlanDraft = (): EditablePlanDraft => ({
  localId: `p-${Date.now()}-${Math.random().toString(36).slice(2, 8)}`,
  type: 1,
  target: '',
  remindSubject: '',
  date: todayInUtc(),
  time: '20:00',
  repeatingPattern: 0,
  dayOfWeek: '',
});

/** What it says; a card without words is left out. */
export const wordsOf = ({ type, target, remindSubject }: EditablePlanDraft) =>
  (type === REMINDER ? remindSubject : target).trim();

/** No calendar has a 31st of February, no clock 25:00: such a plan could never come. */
export function canCome({ date, time, repeatingPattern }: EditablePlanDraft) {
  const day = normalizeDateValue(date);
  const [year, month, ofMonth] = day.split('-').map(Number) as [number, number, number];
  const isDay = new Date(Date.UTC(year, month - 1, ofMonth)).toISOString().startsWith(day);
  const isTime = /^([01]\d|2[0-3])(:[0-5]\d){2}$/.test(normalizeTimeValue(time));
  return isDay && isTime && [0, 1, 2, 3, 4].includes(repeatingPattern);
}

/** The days on which a weekly plan comes: those that were named, else that of its first day. */
export function weekdaysOf({ repeatingPattern, dayOfWeek, date }: EditablePlanDraft) {
  if (repeatingPattern !== 1 && repeatingPattern !== 2) return undefined;
  return normalizeDayOfWeekValue(dayOfWeek) || String(weekDayIndex(normalizeDateValue(date)));
}
