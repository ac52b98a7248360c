import type { SummaryMode } from '@/core/api/statistics';

export type PeriodFact = 'together' | 'plenty' | 'absent' | 'elsewhere' | 'more';

interface Part<Key> {
  key: Key;
  minute: number;
}

/** A day, week, month or year that the user looks back on, and the focus they shared in it. */
export interface Period {
  mode: SummaryMode;
  /** Today, or the week, month or year that it lies in. */
  current: boolean;
  minutes: number;
  /** In the period before; none where others had a part in either. */
  minutesBefore: number;
  /** On how many days they met. */
  days: number;
  /** The largest first, as the tasks. */
  hours: Part<number>[];
  tasks: Part<string>[];
  /** With whom else the user spent most. */
  other?: string;
}

/** The period and the one before it, as one says while it lasts, and later. */
const names = {
  chinese: {
    current: {
      1: ['今天', '昨天'],
      2: ['这周', '上周'],
      3: ['这个月', '上个月'],
      4: ['今年', '去年'],
    },
    past: {
      1: ['这一天', '前一天'],
      2: ['这一周', '前一周'],
      3: ['这个月', '前一个月'],
      4: ['这一年', '前一年'],
    },
  },
  english: {
    current: {
      1: ['today', 'yesterday'],
      2: ['this week', 'last week'],
      3: ['this month', 'last month'],
      4: ['this year', 'last year'],
    },
    past: {
      1: ['that day', 'the day before'],
      2: ['that week', 'the week before'],
      3: ['that month', 'the month before'],
      4: ['that year', 'the year before'],
    },
  },
} as const;
const namesOf = ({ mode, current }: Period, chinese: boolean) =>
  names[chinese ? 'chinese' : 'english'][current ? 'current' : 'past'][mode];

const PLENTY = { 1: 120, 2: 480, 3: 1800, 4: 12_000 };

export function periodOf(told: Period, chinese: boolean) {
  const { mode, minutes, other } = told;
  const than = comparison(told, chinese);
  const facts: PeriodFact[] = minutes ? ['together'] : ['absent'];
  if (minutes >= PLENTY[mode]) facts.push('plenty');
  if (!minutes && other) facts.push('elsewhere');
  if (than) facts.push('more');
  return {
    facts,
    period: namesOf(told, chinese)[0],
    time: spokenTime(minutes, chinese),
    when: whenMostly(told, chinese),
    than,
    // Half of the time at least, for the lines say so.
    mostly: told.tasks.find(({ key, minute }) => key && minute * 2 >= minutes)?.key,
    other,
  };
}

/** From this hour on. */
const dayParts = [
  [0, '深夜', 'late at night'],
  [5, '清早', 'early in the morning'],
  [9, '上午', 'in the morning'],
  [12, '中午', 'around noon'],
  [14, '下午', 'in the afternoon'],
  [18, '晚上', 'in the evening'],
  [22, '深夜', 'late at night'],
] as const;

/** "mostly in the evening", or the best hour of minutes that lie all over the day. */
function whenMostly({ hours, minutes }: Period, chinese: boolean) {
  const [best] = hours;
  if (!best) return;
  const partOf = (hour: number) => dayParts.findLast(([from]) => hour >= from)![chinese ? 1 : 2];
  const part = partOf(best.key);
  const inPart = hours
    .filter(({ key }) => partOf(key) === part)
    .reduce((sum, { minute }) => sum + minute, 0);
  if (inPart === minutes) return chinese ? `都在${part}` : `all of it ${part}`;
  if (inPart >= minutes * 0.6) return chinese ? `多半在${part}` : `mostly ${part}`;
  return chinese ? `${best.key} 点那会儿最多` : `most of it around ${clockHour(best.key)}`;
}

const clockHour = (hour: number) => `${hour % 12 || 12} ${hour < 12 ? 'am' : 'pm'}`;

/** Less than before is nobody's business. */
function comparison(told: Period, chinese: boolean) {
  const { minutes, minutesBefore } = told;
  if (!minutesBefore || minutes <= minutesBefore) return;
  const [, before] = namesOf(told, chinese);
  const times = minutes / minutesBefore;
  if (times >= 1.9 && times <= 2.2) {
    return chinese ? `差不多是${before}的两倍` : `about twice as long as ${before}`;
  }
  const more = spokenTime(minutes - minutesBefore, chinese);
  return chinese ? `比${before}多了 ${more}` : `${more} more than ${before}`;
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
