/*
 * Words a companion's remark on the minutes spent together in a period, in Chinese for any
 * language starting with "zh" and otherwise in English.
 */
import type { SummaryMode } from '@/core/api/statistics';

interface Period {
  mode: SummaryMode;
  /** What the companion saw of it. */
  minutes: number;
  language: string;
}

/**
 * The mode is the index here, in the English list and among the thresholds, so all three must keep
 * the same order.
 */
const chinesePeriods = ['', '这一天', '这一周', '这个月', '这一年'];
const englishPeriods = ['', 'That day', 'That week', 'That month', 'That year'];

/** A companion's comment on a period: what was done counts, what wasn't is no one's fault. */
export function summaryWords({ mode, minutes, language }: Period) {
  const hours = Math.floor(minutes / 60);
  // Only whole hours count: in mode 1 the bar is 2, so 119 minutes gives 1 and the shorter praise,
  // 120 the longer.
  const long = hours >= [0, 2, 8, 30, 200][mode]!;
  if (language.startsWith('zh')) {
    const time = hours ? `${hours} 小时 ${minutes % 60} 分钟` : `${minutes} 分钟`;
    const period = chinesePeriods[mode];
    if (!minutes) return `${period}我们没碰上面，我把窗擦亮了，等你有空再来坐坐。`;
    return long
      ? `${period}我们一起待了 ${time}，藤蔓都爬过窗沿了。这么稳，也记得留一晚给自己。`
      : `${period}我们一起待了 ${time}。每一段都是你自己挤出来的，我都记着。`;
  }
  const time = hours ? `${hours} h ${minutes % 60} min` : `${minutes} min`;
  const period = englishPeriods[mode];
  if (!minutes) return `${period} we did not meet. The window is clean; come and sit when you can.`;
  return long
    ? `${period} we had ${time} together, and the vine has passed the sill. Keep an evening for yourself, too.`
    : `${period} we had ${time} together. You made room for every bit of it, and I remember them all.`;
}
