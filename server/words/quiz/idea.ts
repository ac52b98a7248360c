import { isChinese, overlapOf, sizeOf, wordsOf } from '../from-text';
import { type Chance, shuffled } from './chance';

export type Form =
  | 'term'
  | 'meaning'
  | 'attribute'
  | 'whose'
  | 'trait'
  | 'step'
  | 'most'
  | 'cell'
  | 'year'
  | 'amount'
  | 'name'
  | 'agrees';

export interface Question {
  form: Form | 'written';
  /** What one has to know for it: another question about the same fact asks for it again. */
  fact: string;
  question: string;
  options: string[];
  answerIndex: number;
  /** What the text itself says. */
  explanation: string;
  /** What the text says of other options, for those who take one of them. */
  others?: Record<string, string>;
}

/** Something worth asking, before anybody has thought of wrong answers. */
export interface Idea extends Omit<Question, 'options' | 'answerIndex'> {
  form: Form;
  right: string;
  /** Where wrong answers come from: all of the right one's kind, and none of them right. */
  pool: string[];
  /** With fewer wrong answers than this it is no question. */
  fewest?: number;
  /** How much two options may share, from 0 to 1. */
  alike?: number;
  /** The block that it comes from. */
  at: number;
  /** From 0 to 1. */
  worth: number;
}

const MOST_WRONG = 3;
const FEWEST_WRONG = 2;
const ALIKE = 0.34;
/** In so many words a number no longer gives itself away. */
const SENTENCE = 7;

export const bare = (text: string) => text.toLowerCase().replace(/[\s\p{P}]/gu, '');

/** Chinese words are short and cut in many ways: their pairs of signs say more. */
function partsOf(text: string) {
  if (!isChinese(text)) return wordsOf(text);
  const signs = bare(text);
  return signs.length < 2 ? [signs] : Array.from(signs.slice(1), (sign, i) => signs[i] + sign);
}

/** How much two texts have in common, from 0 to 1. */
export const likeness = (one: string, other: string) => overlapOf(partsOf(one), partsOf(other));

const numbersIn = (text: string): string[] => text.match(/\d{2,}/g) ?? [];
const hasNumber = (text: string) => /\d/.test(text);

/** Options that could both be right, or of which one gives itself away, don't stand side by side. */
function goTogether(one: string, other: string, alike: number) {
  const [a, b] = [bare(one), bare(other)];
  const isName = isChinese(one) && sizeOf(one) <= 2;
  return (
    b !== '' &&
    !a.includes(b) &&
    !b.includes(a) &&
    (hasNumber(one) === hasNumber(other) || sizeOf(one) > SENTENCE) &&
    !numbersIn(one).some((number) => numbersIn(other).includes(number)) &&
    (isName || likeness(one, other) <= alike)
  );
}

const TRIES = 4;

/** The question with its options in any order, or nothing if the text has too few wrong answers. */
export function questionFrom(idea: Idea, chance: Chance): Question | undefined {
  const { form, fact, question, explanation, right, others = {}, fewest = FEWEST_WRONG } = idea;
  if (bare(question).includes(bare(right))) return;
  let options: string[] = [];
  // One that is taken early may shut out two others.
  for (let tries = 0; tries < TRIES && options.length <= MOST_WRONG; tries++) {
    const found = optionsFor(idea, chance);
    if (found.length > options.length) options = found;
  }
  if (options.length <= fewest) return;
  const told = options.flatMap((option) => (others[option] ? [[option, others[option]]] : []));
  return {
    form,
    fact,
    question,
    explanation,
    others: Object.fromEntries(told),
    ...mixed(options, 0, chance),
  };
}

/** The right answer first, and those wrong ones that are most like it in length. */
function optionsFor({ right, pool, alike = ALIKE }: Idea, chance: Chance) {
  const size = sizeOf(right);
  const difference = (text: string) => Math.round(Math.abs(sizeOf(text) - size) / 4);
  const fitting = shuffled([...new Set(pool)], chance)
    .filter((text) => sizeOf(text) < 3 * size + 3 && size < 3 * sizeOf(text) + 3)
    .sort((a, b) => difference(a) - difference(b));
  const options = [right];
  for (const text of fitting) {
    if (options.length > MOST_WRONG) break;
    if (options.every((option) => goTogether(option, text, alike))) options.push(text);
  }
  return options;
}

/** The same options in another order. */
export function mixed(options: string[], answerIndex: number, chance: Chance) {
  const order = shuffled([...options.keys()], chance);
  return { options: order.map((i) => options[i]!), answerIndex: order.indexOf(answerIndex) };
}
