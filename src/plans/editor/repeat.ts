import type { PlanLog, RepeatingPattern } from '@/core/api/plans';
import { parseDate } from '@/core/dates';

/** As they stand in the dialog, and in the catalogue. */
export const REPEATS = [
  '不重复',
  '每天',
  '工作日',
  '周末',
  '每周',
  '每两周',
  '每月',
  '每年',
  '自定义',
] as const;
export type Repeat = (typeof REPEATS)[number];

const DAYS_OF = { 每天: '1,2,3,4,5,6,7', 工作日: '1,2,3,4,5', 周末: '6,7' } as const;

export interface Repetition {
  repeat: Repeat;
  /** For "自定义": 1 is Monday, in the order in which they were chosen. */
  customDays: number[];
}

type Pattern = Partial<Pick<PlanLog, 'repeatingPattern' | 'dayOfWeek'>>;

/** What the dialog calls the repetition of a plan. */
export function repetitionOf({ repeatingPattern, dayOfWeek = '' }: Pattern): Repetition {
  const pattern = Number(repeatingPattern ?? 0);
  const plain = (repeat: Repeat) => ({ repeat, customDays: [] });
  if (pattern !== 1) {
    return plain(({ 2: '每两周', 3: '每月', 4: '每年' } as const)[pattern] ?? '不重复');
  }
  for (const name of ['每天', '工作日', '周末'] as const) {
    if (dayOfWeek === DAYS_OF[name]) return plain(name);
  }
  return dayOfWeek.includes(',')
    ? { repeat: '自定义', customDays: dayOfWeek.split(',').map(Number) }
    : plain('每周');
}

/** 1 is Monday. */
const weekDayIndex = (date: string) => (parseDate(date) ?? new Date()).getDay() || 7;

/** What the server is to hold for a choice in the dialog. */
export function patternOf({ repeat, customDays }: Repetition, date: string) {
  const on = (repeatingPattern: RepeatingPattern, dayOfWeek?: string) => ({
    repeatingPattern,
    dayOfWeek: dayOfWeek || undefined,
  });
  switch (repeat) {
    case '不重复':
      return on(0);
    case '每周':
      return on(1, String(weekDayIndex(date)));
    case '每两周':
      return on(2, String(weekDayIndex(date)));
    case '每月':
      return on(3);
    case '每年':
      return on(4);
    case '自定义':
      return on(1, customDays.join(','));
    default:
      return on(1, DAYS_OF[repeat]);
  }
}
