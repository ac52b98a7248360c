/*
 * Turns a repetition number and a comma-separated weekday list into one translated line: before
 * translation, pattern 1 with "1,3" reads 每周 · 一 · 三.
 */
import type { Translate } from '@/core/texts';

const REPEATS = ['不重复', '每周', '每两周', '每月', '每年'] as const;

/** Nobody should have to know what "0" and "1,3" mean. */
export function repetitionInWords(pattern: number, dayOfWeek: string | undefined, t: Translate) {
  const weekdays = dayOfWeek ? dayOfWeek.split(',').map(Number) : [];
  if (weekdays.length === 7 && pattern === 1) return t('每天');
  const names = [t('一'), t('二'), t('三'), t('四'), t('五'), t('六'), t('热力图周日')];
  // A number outside 0 to 4 finds nothing here and is filtered out below.
  const repeat = REPEATS[pattern];
  return [repeat && t(repeat), ...weekdays.map((day) => names[day - 1])]
    .filter(Boolean)
    .join(' · ');
}
