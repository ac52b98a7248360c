/*
 * Writes the titles of plan steps by putting what is known of the goal into the braces of a
 * template. titleOf gathers the words from the brief, portionOf works out how much falls on one
 * sitting or one month, and filled replaces the braces and mends articles or spacing to suit the
 * tongue. A word that is undefined gives way to the text after the bar, or to nothing.
 */
import type { Brief } from './brief';
import { daysBetween } from './days';
import type { Step } from './ground';
import type { Tongue } from './knowledge';

/** "{piece|your song}": what stands after the bar if nobody knows it. */
const BRACES = /\{(\w+)(?:\|([^}]*))?\}/g;

export type Words = Record<string, string | undefined>;

export function filled(text: string, words: Words, tongue: Tongue) {
  const said = text.replace(BRACES, (_, name: string, other = '') => words[name] ?? other);
  if (tongue === 'english') {
    const spelled = said.replace(/\b(a) (?=[aeio])/gi, '$1n ');
    return spelled.charAt(0).toUpperCase() + spelled.slice(1);
  }
  // Digits stand apart from Han characters on both sides: "读30页" becomes "读 30 页". The last step
  // squeezes doubled spaces, since a Chinese portion brings its own.
  return said
    .replace(/(\p{Script=Han})(?=\d)/gu, '$1 ')
    .replace(/(\d)(?=\p{Script=Han})/gu, '$1 ')
    .replace(/ +/g, ' ');
}

/** All that it needs is known. */
export const canFill = (text: string, words: Words) =>
  [...text.matchAll(BRACES)].every(([, name, other]) => words[name!] || other !== undefined);

/** "30 分钟", "2 hours" */
export function minutesName(minutes: number, tongue: Tongue) {
  const units = { chinese: ['小时', '分钟'], english: ['hours', 'minutes'] }[tongue];
  return minutes >= 120 ? `${minutes / 60} ${units[0]}` : `${minutes} ${units[1]}`;
}

export function titleOf(step: Step, brief: Brief, steps: Step[]) {
  const { tongue, thing, weak, piece, bed, wake } = brief;
  const minutes = step.minutes ? minutesName(step.minutes, tongue) : undefined;
  const words = { thing, weak, piece, bed, wake, minutes, each: portionOf(step, brief, steps) };
  return filled(step.plan[tongue], words, tongue);
}

/** The amount per sitting or per month, rounded up; left out where nobody could do so much. */
function portionOf(step: Step, brief: Brief, steps: Step[]) {
  const { kind, amounts, today, end, tongue } = brief;
  if (!kind.each) return;
  const { of, unit, aMinute = 0, round = 1, everySitting } = kind.each;
  const left = daysBetween(today, end);
  if (of === 'money') {
    const { money, monthly } = amounts;
    if (!money) return;
    // 1000 over 100 days makes three whole months of 333.3, which rounds up to 340. With less than
    // 30 days left the divisor is 1 instead of 0.
    const amount = monthly?.amount ?? money.amount / Math.max(1, Math.floor(left / 30));
    const sum = upTo(amount, amount > 1000 ? 100 : 10);
    return `${money.sign}${sum}${tongue === 'chinese' ? ' 元' : ''}`;
  }
  const sittings = everySitting
    ? steps
        .filter(({ plan }) => plan.type === 0)
        .reduce((sum, one) => sum + sittingsOf(one, left), 0)
    : step.weekdays
      ? sittingsOf(step, left)
      : 1;
  const amount = amounts[of];
  if (!amount || !sittings || !step.minutes) return;
  // 300 pages on three weekdays over 70 days are 30 sittings of 10 pages each.
  const portion = upTo(amount / sittings, round);
  const slower = tongue === 'english' && of === 'words' ? 0.7 : 1;
  // Where a kind sets no aMinute the limit is 0, so no portion is named. At 20 words a minute, 30
  // minutes allow 600 words in Chinese and 420 in English.
  if (portion > aMinute * step.minutes * slower) return;
  const count = tongue === 'chinese' ? ` ${portion} ` : of === 'pages' ? `, ${portion}` : portion;
  return `${count}${unit?.[tongue]}`;
}

const upTo = (amount: number, step: number) => Math.ceil(amount / step) * step;
const sittingsOf = ({ weekdays = [], minutes }: Step, left: number) =>
  minutes ? (weekdays.length * left) / 7 : 0;
