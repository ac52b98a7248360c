import { sizeOf } from '../from-text';
import type { Form, Idea } from './idea';
import { likeness } from './idea';
import { kinIn } from './kin';
import type { Matter } from './matter';

const YEAR = {
  english: /(?<![\d,.$])(?:1\d{3}|20[0-4]\d)(?![\d,%]|\.\d|s\b)/g,
  chinese: /(?<![\d.前~～-])(?:公元前|前)?\s?\d{2,4}\s?年(?!代|左右|前|后|的|来|间|級|级|[~—－-])/g,
};
const AMOUNT = {
  english:
    /(?<![\d.,])(\d+(?:,\d{3})*(?:\.\d+)?)(%| ?(?:percent|grams?|days?|hours?|minutes?|weeks?|months?|years|degrees|°C|°F|miles|metres|meters|km|people|households|million|billion|members|seats|times)\b)/g,
  chinese:
    /(?<![\d.])(\d+(?:\.\d+)?)(\s?(?:万年|亿两|万|亿|%|克|千克|毫升|小时|分钟|天|度|倍|米|公里|℃|°C))/g,
};
/** "元丰二年", "一百三十天": older texts write their numbers out. */
const REIGN =
  /(贞观|开元|天宝|元和|会昌|庆历|嘉祐|熙宁|元丰|元祐|绍圣|靖康|绍兴|淳熙|至元|洪武|永乐|嘉靖|万历|崇祯|顺治|康熙|雍正|乾隆|嘉庆|道光|咸丰|同治|光绪|民国)([二三四五六七八九])年/;
const WRITTEN =
  /(?<![一二三四五六七八九十百千万第])([一二三四五六七八九])([十百千万][一二三四五六七八九十百千万]*(?:天|岁|里|亩|人|卷|首|篇|吨|公里|米))/;
const DIGITS = [...'二三四五六七八九'];

/** Only roughly so, or one end of a span. */
const ROUGHLY = /(?:[~～—–-]|比如.{0,9}|\([^)]*|（[^）]*)$/;

type Gap = { hit: string; pool: string[]; form: Form; worth: number };

/** A year, an amount or a name left out of a sentence that matters. */
export function ideasFromGaps(matter: Matter): Idea[] {
  const { facts, chinese, text, sentences } = matter;
  if (facts.isWordList) return [];
  const language = chinese ? 'chinese' : 'english';
  const years = [...new Set(text.match(YEAR[language])?.map((year) => year.trim()))];
  const kin = kinIn(text, chinese);

  const gapsIn = (sentence: string): Gap[] => {
    const told = sentence.match(YEAR[language])?.map((year) => year.trim()) ?? [];
    const amounts = [...sentence.matchAll(AMOUNT[language])];
    const gaps: Gap[] = [];
    const [year] = told;
    if (year && told.length === 1 && years.length >= 4) {
      const value = (of: string) => Number(/\d+/.exec(of));
      const near = years
        .filter((other) => /前/.test(other) === /前/.test(year))
        .sort((a, b) => Math.abs(value(a) - value(year)) - Math.abs(value(b) - value(year)));
      gaps.push({ hit: year, pool: near.slice(0, 8), form: 'year', worth: 0.5 });
    }
    const [amount] = amounts;
    if (amount && amounts.length === 1 && !year && !ROUGHLY.test(sentence.slice(0, amount.index))) {
      gaps.push({ hit: amount[0], pool: otherAmounts(amount), form: 'amount', worth: 0.4 });
    }
    for (const [form, found] of [
      ['year', REIGN.exec(sentence)],
      ['amount', WRITTEN.exec(sentence)],
    ] as const) {
      if (found) gaps.push({ hit: found[0], pool: otherDigits(found, form), form, worth: 0.45 });
    }
    const name = [...kin.keys()]
      .filter((each) => sentence.includes(each))
      .sort((a, b) => b.length - a.length)[0];
    const others = name ? [...kin.get(name)!] : [];
    if (name && !others.some((other) => sentence.includes(other))) {
      gaps.push({ hit: name, pool: others, form: 'name', worth: 0.45 });
    }
    return gaps;
  };

  /** The text has it in a sentence much like this one, so it might be right too. */
  const mayFit = (answer: string, sentence: string) =>
    sentence.includes(answer) ||
    sentences.some(
      ({ text: other }) =>
        other !== sentence && other.includes(answer) && likeness(other, sentence) > 0.45,
    );

  return sentences.flatMap(({ text: sentence, at, worth }) =>
    gapsIn(sentence)
      .filter(({ hit, form }) => canBeLeftOut(hit, sentence, form === 'name' && !chinese))
      .map(({ hit, pool, form, worth: ofForm }) => ({
        form,
        fact: sentence,
        question: `${chinese ? '填空：' : 'Fill the gap: '}${sentence.replace(hit, '____')}`,
        right: hit,
        pool: pool.filter((answer) => !mayFit(answer, sentence)),
        fewest: 3,
        alike: form === 'amount' ? 1 : undefined,
        explanation: sentence,
        at,
        worth: ofForm + 0.4 * worth,
      })),
  );
}

/** What is left must say enough; and a first name beside the gap would betray the surname. */
function canBeLeftOut(hit: string, sentence: string, isEnglishName: boolean) {
  const [before = '', after = '', ...more] = sentence.split(hit);
  const isBetrayed =
    isEnglishName && (/[A-Z][\w’-]+ $/.test(before) || /^ (?:[A-Z]|\()/.test(after));
  return more.length === 0 && sizeOf(sentence) - sizeOf(hit) >= 6 && !isBetrayed;
}

/** The same with another digit: "元丰五年", "二百三十天". */
const otherDigits = ([whole, first, second]: RegExpExecArray, form: 'year' | 'amount') => {
  const own = form === 'year' ? second! : first!;
  return DIGITS.filter((digit) => digit !== own).map((digit) => whole.replace(own, digit));
};

function otherAmounts([, digits, unit]: RegExpMatchArray) {
  const amount = Number(digits!.replace(/,/g, ''));
  if (amount <= 1) return [];
  const isShare = /%|percent/.test(unit!);
  const others = [
    amount * 2,
    amount >= 4 ? Math.round(amount / 2) : amount + 1,
    amount >= 10 ? amount * 1.5 : amount + 3,
    amount * 3,
    ...(isShare && amount > 33 ? [Math.round(amount / 4), Math.round(amount * 0.75)] : []),
  ];
  const written = (value: number) =>
    /,/.test(digits!) ? value.toLocaleString('en') : String(Number(value.toPrecision(3)));
  return others.filter((value) => !isShare || value <= 100).map((value) => written(value) + unit);
}
