import { type Block, matterOf } from '../from-text';
import { type Chance, chanceFrom, shuffled } from './chance';
import { ideasFromGaps } from './gaps';
import { type Idea, likeness, mixed, type Question, questionFrom } from './idea';
import { ideasFromKinds } from './kinds';
import { matterFor } from './matter';
import { ideasFromStatements } from './statements';
import { stretchesOf } from './stretches';
import { ideasFromTables } from './tables';
import { ideasFromTerms } from './terms';
import { ideasFromTraits } from './traits';

export type { Question } from './idea';

export interface QuizWish {
  blocks: Block[];
  /** The same seed asks the same questions. */
  seed: number;
  /** How many that are new. */
  count: number;
  /** Facts that were asked for before, each as often as it was. */
  asked: string[];
  /** What somebody didn't know, to be asked in another way. */
  missed: Question[];
}

const MOST_SIGNS = 60_000; // forty pages: more would take longer than anybody waits

/** Questions about a text, made from its own words; fewer rather than silly ones. */
export function quizFrom({ blocks, seed, count, asked, missed }: QuizWish) {
  const chance = chanceFrom(seed);
  const ideas = ideasIn(stretchesOf(matterOf(blocks), MOST_SIGNS, chance));
  return {
    again: missed.map((question) => variantOf(question, ideas, chance)),
    fresh: chosen(ideas, chance, { count, asked, missed }),
  };
}

export function ideasIn(matter: Block[]): Idea[] {
  const read = matterFor(matter);
  return [
    ideasFromTerms,
    ideasFromKinds,
    ideasFromTraits,
    ideasFromTables,
    ideasFromGaps,
    ideasFromStatements,
  ].flatMap((ideasFrom) => ideasFrom(read));
}

/** Another form of the same fact, else other wrong answers, else another order. */
function variantOf(missed: Question, ideas: Idea[], chance: Chance): Question {
  const same = ideas.filter(({ fact }) => fact === missed.fact);
  const isOther = ({ form }: Idea) => form !== missed.form;
  const ways = [...same.filter(isOther), ...same.filter((idea) => !isOther(idea))];
  for (const idea of ways) {
    const question = questionFrom(idea, chance);
    if (question) return question;
  }
  return { ...missed, ...mixed(missed.options, missed.answerIndex, chance) };
}

const TOLD_ALREADY = 0.5;

/** The worthiest first, kinds and sections mixed, and none that gives another one's answer. */
function chosen(
  ideas: Idea[],
  chance: Chance,
  { count, asked, missed }: Pick<QuizWish, 'count' | 'asked' | 'missed'>,
): Question[] {
  const taken: Idea[] = [];
  const questions: Question[] = [];
  const like = (idea: Idea, way: 'question' | 'form' | 'at') =>
    taken.filter((other) => other[way] === idea[way]).length;
  const worth = (idea: Idea) =>
    idea.worth -
    0.12 * (like(idea, 'question') + like(idea, 'form')) -
    0.08 * like(idea, 'at') -
    2 * asked.filter((fact) => fact === idea.fact).length;
  const tellsAnother = (idea: Idea) =>
    [...missed, ...taken].some(
      (other) =>
        other.fact === idea.fact || likeness(other.explanation, idea.explanation) > TOLD_ALREADY,
    );

  let left = shuffled(ideas, chance);
  while (questions.length < count && left.length > 0) {
    const next = left.reduce((best, idea) => (worth(idea) > worth(best) ? idea : best));
    left = left.filter((idea) => idea !== next);
    if (tellsAnother(next)) continue;
    const question = questionFrom(next, chance);
    if (!question) continue;
    taken.push(next);
    questions.push(question);
  }
  return questions;
}
