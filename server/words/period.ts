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
  return {
    facts,
    period: names[chinese ? 'chinese' : 'english'][mode],
    time: spokenTime(minutes, chinese),
  };
}

/** "3 hours and 20 minutes", as one would say it. */
function spokenTime(minutes: number, chinese: boolean) {
  const count = (amount: number, [one, unit]: [string, string]) => {
    if (!amount) return [];
    return chinese ? `${amount} ${unit}` : `${amount} ${one}${amount === 1 ? '' : 's'}`;
  };
  const parts = [
    count(Math.floor(minutes / 60), ['hour', '小时']),
    count(minutes % 60, ['minute', '分钟']),
  ].flat();
  return parts.join(chinese ? ' ' : ' and ') || undefined;
}
