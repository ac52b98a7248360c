import { z } from 'zod';
import { SECOND } from '../clock';
import { matterOf, readable } from './from-text';
import type { Question, QuizWish } from './quiz';
import { chanceFrom, shuffled } from './quiz/chance';
import { bare, mixed } from './quiz/idea';
import { stretchesOf } from './quiz/stretches';
import { serviceFor } from './service';
import { askModel } from './with-model';

const written = z.object({
  questions: z.array(
    z.object({
      question: z
        .string()
        .describe('Understood without the material at hand, and not answered by itself'),
      right: z.string().describe('The right answer, a few words'),
      wrong: z
        .array(z.string())
        .min(2)
        .max(3)
        .describe('Three answers of the same kind and length that the material shows to be wrong'),
      quote: z
        .string()
        .describe('The sentence of the material that holds the answer, copied sign by sign'),
      missed: z
        .number()
        .nullish()
        .describe('If it asks for what one of "missed" asked for: which one, from 0'),
    }),
  ),
});
const solved = z.object({
  answers: z
    .array(z.array(z.string()))
    .describe('For each question, in order, all of its options that the material bears out'),
});

const WRITE =
  'Write a quiz about "material", in the language of the material: "count" new questions that somebody who understood it can answer and somebody who only skimmed it can’t. Ask for what matters in it, not for trifles. Besides, for each of "missed" write one question that asks for the same thing in another way. Don’t ask for anything in "asked" again.';
const SOLVE =
  'Answer the "questions" from "material" alone, as a strict teacher who looks for mistakes in a quiz.';
const MOST_SIGNS = 12_000;
const PATIENCE = 45 * SECOND;

/**
 * Questions that a language model wrote, each checked twice: its quote must stand in the text, and
 * whoever solves it from the text must come to this one answer. Null without a model, and where too
 * little of it was sound.
 */
export async function quizWithModel(userId: number, wish: QuizWish) {
  if (!serviceFor(userId)) return null;
  const chance = chanceFrom(wish.seed);
  const material = readable(stretchesOf(matterOf(wish.blocks), MOST_SIGNS, chance));
  const asking = {
    userId,
    language: /[\u3400-\u9fff]/.test(material) ? 'zh-CN' : 'en',
    urgency: 'later',
    patienceMs: PATIENCE,
  } as const;
  const missed = wish.missed.map(({ question, options, answerIndex }) => ({
    question,
    right: options[answerIndex],
  }));
  const quiz = await askModel({
    ...asking,
    moment: WRITE,
    data: { material, count: wish.count, missed, asked: wish.asked.slice(-40) },
    schema: written,
  });
  if (!quiz) return null;

  const text = bare(material);
  const sound = quiz.questions.flatMap(({ missed: of, right, wrong, quote, question }) => {
    const options = [right, ...wrong].map((option) => option.trim());
    const areApart = options.every((option, i) =>
      options.every((other, j) => i === j || bare(option) !== bare(other)),
    );
    const isQuoted = bare(quote).length > 5 && text.includes(bare(quote));
    if (!isQuoted || !areApart || !options.every(bare)) return [];
    const source = wish.missed[of ?? -1];
    const made: Question = {
      form: 'written',
      fact: source?.fact ?? quote,
      question: question.trim(),
      explanation: quote.trim(),
      ...mixed(options, 0, chance),
    };
    return [made];
  });
  const solution = await askModel({
    ...asking,
    moment: SOLVE,
    data: { material, questions: sound.map(({ question, options }) => ({ question, options })) },
    schema: solved,
  });
  const borne = sound.filter(({ options, answerIndex }, i) => {
    const answers = solution?.answers[i] ?? [];
    return answers.length === 1 && bare(answers[0]!) === bare(options[answerIndex]!);
  });

  const isNew = ({ fact }: Question) => !wish.missed.some((each) => each.fact === fact);
  const fresh = shuffled(borne.filter(isNew), chance).slice(0, wish.count);
  if (fresh.length < wish.count) return null;
  return {
    again: wish.missed.map(
      (each) =>
        borne.find(({ fact }) => fact === each.fact) ?? {
          ...each,
          ...mixed(each.options, each.answerIndex, chance),
        },
    ),
    fresh,
  };
}
