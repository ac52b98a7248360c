/*
 * Makes questions whose right answer is a sentence of the text and whose wrong ones are other
 * sentences made false. Short sentences that stand on their own go through turned first; those
 * that could be turned then serve each other, each drawing its wrong options from the false
 * versions of the rest.
 */
import { sizeOf } from '../from-text';
import type { Idea } from './idea';
import { rivalsIn } from './kin';
import type { Matter } from './matter';
import { turned } from './turned';

const FEWEST_WRONG = 2;
/** Says something only together with its neighbours. */
const LEANS_INSIDE = /\b(?:(?:why|when|how(?: \w+)?) it|there|therefore|this|such|here)\b|这|因此/i;

/** One sentence as the text has it, among others of which each has one thing turned round. */
export function ideasFromStatements({ facts, chinese, text: all, sentences }: Matter): Idea[] {
  if (facts.isWordList) return [];
  const rivals = rivalsIn(all, chinese);
  const statements = sentences
    .filter(({ text }) => sizeOf(text) <= 32 && /[.。”]$/.test(text) && !LEANS_INSIDE.test(text))
    .flatMap((sentence) => {
      const wrong = turned(sentence.text, rivals, chinese);
      // A turned sentence that the text also contains would be true by the material, so its
      // statement is dropped.
      return wrong && !all.includes(wrong) ? [{ ...sentence, wrong }] : [];
    });
  // Each statement borrows from the others, so three are the least that leave two wrong options
  // for each.
  if (statements.length <= FEWEST_WRONG) return [];
  return statements.map(({ text, at, worth }) => ({
    form: 'agrees' as const,
    fact: text,
    question: chinese ? '下面哪一句与材料相符？' : 'Which statement agrees with the material?',
    right: text,
    pool: statements.filter((other) => other.text !== text).map(({ wrong }) => wrong),
    fewest: FEWEST_WRONG,
    others: Object.fromEntries(statements.map((other) => [other.wrong, other.text])),
    explanation: text,
    at,
    worth: 0.4 + 0.4 * worth,
  }));
}
