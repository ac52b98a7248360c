import type { SummaryMode } from '@/core/api/statistics';

export type PeriodFact = 'together' | 'plenty' | 'absent';

/** A day, week, month or year that the user looks back on, and the focus they shared in it. */
export interface Period {
  mode: SummaryMode;
  minutes: number;
}

const names = {
  chinese: { 1: '这一天', 2: '这一周', 3: '这个月', 4: '这一年' },
  english: { 1: 'that day', 2: 'that week', 3: 'that month', 4: 'that year' },
};
const PLENTY = { 1: 120, 2: 480, 3: 1800, 4: 12_000 };

export function periodOf({ mode, minutes }: Period, chinese: boolean) {
  const facts: PeriodFact[] = minutes ? ['together'] : ['absent'];
  if (minutes >= PLENTY[mode]) facts.push('plenty');
  const [hours, rest] = [Math.floor(minutes / 60), minutes % 60];
  const parts = chinese
    ? [hours && `${hours} 小时`, rest && `${rest} 分钟`]
    : [hours && `${hours} h`, rest && `${rest} min`];
  return {
    facts,
    period: names[chinese ? 'chinese' : 'english'][mode],
    time: parts.filter(Boolean).join(' ') || undefined,
  };
}
