/**
 * Reads numbers the way people write them, with digits, English words or Chinese signs. numberIn
 * tries plain digits first, then the word table, then takes the text apart at 百 and 十; amountIn
 * multiplies its result by a unit. A sign's place in this row is its value, which digit and
 * weekdaySign both rely on.
 */
const DIGITS = '零一二三四五六七八九';

const WORDS: Record<string, number> = {
  ...{ a: 1, an: 1, once: 1, one: 1, twice: 2, two: 2, three: 3, four: 4, five: 5, six: 6 },
  ...{ seven: 7, eight: 8, nine: 9, ten: 10, twelve: 12, fifteen: 15, twenty: 20, thirty: 30 },
  ...{ forty: 40, fifty: 50, 'a couple of': 2, 'a few': 3 },
  ...{ half: 0.5, 'half a': 0.5, 'half an': 0.5, 半: 0.5, 两: 2 },
};

/** "2,400", "twenty" and "二十五" as people write them; 0 for what is none. */
export function numberIn(text: string): number {
  const word = text.toLowerCase().trim().replace(/,/g, '');
  if (/^[\d.]+$/.test(word)) return Number(word);
  if (word in WORDS) return WORDS[word]!;
  const [hundreds, rest] = word.includes('百') ? split(word, '百') : ['', word];
  const [tens, ones] = rest.includes('十') ? split(rest, '十') : ['零', rest];
  // An empty tens part means that 十 came first and counts as one ten: "十五" is 10 + 5. Without any
  // 十 the part is "零", which adds nothing.
  return digit(hundreds) * 100 + (tens ? digit(tens) : 1) * 10 + digit(ones);
}

const split = (text: string, sign: string) => text.split(sign) as [string, string];
/** "两三" is three at most. */
function digit(signs: string) {
  const sign = signs.at(-1);
  return sign === '两' ? 2 : sign ? Math.max(0, DIGITS.indexOf(sign)) : 0;
}

const THOUSANDS: Record<string, number> = { 万: 10_000, 千: 1000, k: 1000 };

/** "2" and "万" are 20,000. */
export const amountIn = (number: string, unit = '') =>
  numberIn(number) * (THOUSANDS[unit.toLowerCase()] ?? 1);

/** 1 is Monday; "天" and "日" both are Sunday. */
export const weekdaySign = (sign: string) => (/[天日]/.test(sign) ? 7 : DIGITS.indexOf(sign));
