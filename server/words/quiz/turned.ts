import { defines } from '../from-text/candidates';
import { withOpposite } from './opposites';

const COMPARES =
  /越|最|更|比|快|慢|\b(?:than|most|least|more|less|especially|highest|lowest|largest|smallest)\b/;

/**
 * The same sentence with one thing turned round, so that it is false: its subject taken for that
 * one's rival, a word for its opposite, a number for another.
 */
export function turned(sentence: string, rivals: [string, string][], chinese: boolean) {
  return (
    withRival(sentence, rivals) ??
    withOpposite(sentence, chinese) ??
    withOtherNumber(sentence, chinese)
  );
}

/** Much is true of both; what defines one or sets it apart is not. */
function withRival(sentence: string, rivals: [string, string][]) {
  if (!defines(sentence) && !COMPARES.test(sentence)) return;
  const low = sentence.toLowerCase();
  for (const [name, rival] of [...rivals, ...rivals.map(([a, b]) => [b, a] as const)]) {
    const at = low.indexOf(name);
    if (at < 0 || at > 4 || low.includes(rival) || low.split(name).length !== 2) continue;
    const told = at === 0 ? rival.charAt(0).toUpperCase() + rival.slice(1) : rival;
    return sentence.slice(0, at) + told + sentence.slice(at + name.length);
  }
}

const NUMBER = {
  english: /(?<![\w.,(–-])\d+(?![\w.,–-]\d|\w)/g,
  chinese:
    /(?<![\d.,第（(～~—-])\d+(?=\s?(?:年(?!代|级)|万|亿|个|%|克|天|小时|分钟|℃|倍|米|公里))/g,
};

/** What is roughly so was roughly so before. */
const ROUGHLY =
  /大约|约|左右|只有|将近|\b(?:about|around|roughly|only|nearly|some|over|under|still)\b/i;

function withOtherNumber(sentence: string, chinese: boolean) {
  const numbers = [...sentence.matchAll(NUMBER[chinese ? 'chinese' : 'english'])];
  const [number] = numbers;
  const isAlone = numbers.length === 1 && sentence.match(/\d+/g)?.length === 1;
  if (!number || !isAlone || ROUGHLY.test(sentence)) return;
  const value = Number(number[0]);
  const isYear = value > 999 && value < 2100;
  const other = isYear ? value - 60 : value >= 4 ? Math.round(value / 2) : value + 3;
  const end = number.index + number[0].length;
  return sentence.slice(0, number.index) + other + sentence.slice(end);
}
