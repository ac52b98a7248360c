/**
 * Puts hours, spans and counts into words for either language. Clock words look up the hour modulo
 * 12 and add the part of the day; count words read the same tables by plain index, so the order of
 * the entries must not change. Index 0 is twelve o'clock here, which is why countWords replaces
 * the first two entries.
 */
const CHINESE_HOURS = ['十二', '一', '两', '三', '四', '五', '六', '七', '八', '九', '十', '十一'];
const NUMBERS = 'zero one two three four five six seven eight nine ten eleven twelve'.split(' ');

/** "晚上九点多", "around nine in the evening" */
export function clockWords(hour: number, chinese: boolean) {
  if (chinese) return `${chinesePart(hour)}${CHINESE_HOURS[hour % 12]}点多`;
  if (hour === 0) return 'around midnight';
  if (hour === 12) return 'around noon';
  const part = hour < 12 ? 'in the morning' : hour < 18 ? 'in the afternoon' : 'in the evening';
  // From 22 on “at night” wins over the part: 21 is “around nine in the evening”, 22 “around ten
  // at night”.
  return `around ${NUMBERS[hour % 12]} ${hour >= 22 ? 'at night' : part}`;
}

function chinesePart(hour: number) {
  // Night wraps around midnight, so 23 and 4 both land here, and the tests below only meet 5 to
  // 22.
  if (hour < 5 || hour >= 23) return '夜里';
  if (hour < 9) return '早上';
  if (hour < 12) return '上午';
  if (hour === 12) return '中午';
  return hour < 18 ? '下午' : '晚上';
}

/** "75 minutes", from two hours on "2 hours and 5 minutes" */
export function spanWords(minutes: number, chinese: boolean) {
  const [hours, rest] = [Math.floor(minutes / 60), minutes % 60];
  if (chinese) {
    // A zero part is falsy and drops out, so 120 gives “2 小时”; 0 minutes still gives “0 分钟”
    // instead of nothing.
    return [hours && `${hours} 小时`, (rest || !hours) && `${rest} 分钟`].filter(Boolean).join(' ');
  }
  if (hours < 2) return `${minutes} ${minutes === 1 ? 'minute' : 'minutes'}`;
  return `${hours} hours${rest ? ` and ${rest} ${rest === 1 ? 'minute' : 'minutes'}` : ''}`;
}

/** "两", "two" */
export const countWords = (count: number, chinese: boolean) =>
  (chinese ? ['零', '一', ...CHINESE_HOURS.slice(2)] : NUMBERS)[count] ?? String(count);

/** "twice" */
export const timesWords = (count: number) =>
  count === 2 ? 'twice' : `${countWords(count, false)} times`;
