import { createHash } from 'node:crypto';
import type {
  LectureExamQuestion,
  LectureReviewStatus,
  LectureWrongQuestion,
} from '@/core/api/exams';
import { now } from './clock';
import { all, insert, one, update } from './store';
import type { Question } from './words/quiz';

interface WrongAnswer {
  id: number;
  /** Of the fact that wasn't known, however it is asked for. */
  hash: string;
  /** As it was answered wrongly the last time. */
  question: string;
  selected: number;
  wrong_count: number;
  correct_count: number;
  status: LectureReviewStatus;
}

export type Review = Pick<
  LectureExamQuestion,
  'reviewStatusBefore' | 'reviewStatusAfter' | 'reviewExplanation'
>;

export const hashOf = (fact: string) =>
  createHash('sha256').update(fact).digest('hex').slice(0, 16);

const entriesOf = (materialId: number, status: LectureReviewStatus) =>
  all<WrongAnswer>(
    'select * from wrong_question where material_id = ? and status = ? order by updated_at desc, id desc',
    materialId,
    status,
  );

/** What is to be asked again: first what was never known since, and what has waited longest. */
export const toAskAgain = (materialId: number, most: number) =>
  (['NEEDS_REVIEW', 'REINFORCING'] as const)
    .flatMap((status) => entriesOf(materialId, status).reverse())
    .slice(0, most)
    .map(({ question, status }) => ({ question: JSON.parse(question) as Question, status }));

export const wrongAnswers = (
  materialId: number,
  status: LectureReviewStatus,
): LectureWrongQuestion[] =>
  entriesOf(materialId, status).map((entry) => {
    const { question, options, answerIndex, explanation, others }: Question = JSON.parse(
      entry.question,
    );
    return {
      id: entry.id,
      question: { question, options, answerIndex, explanation },
      selectedIndex: entry.selected,
      correctIndex: answerIndex,
      wrongCount: entry.wrong_count,
      correctCount: entry.correct_count,
      reviewExplanation: explained(explanation, others?.[options[entry.selected]!]),
    };
  });

/** What is right, and what the text says of the answer that was taken for it. */
const explained = (right: string, taken = '') => [right, taken].filter(Boolean).join('\n\n');

/**
 * Keeps in the book what wasn't known. Known once it is to be reinforced, known twice it is
 * mastered; but who answers the same exam again has just read the answers.
 */
export function mark(
  materialId: number,
  question: Question,
  selected: number,
  isRetake: boolean,
): Review | undefined {
  const hash = hashOf(question.fact);
  const known = one<WrongAnswer>(
    'select * from wrong_question where material_id = ? and hash = ?',
    materialId,
    hash,
  );
  const isRight = selected === question.answerIndex;
  if (isRight && !known) return;
  const status = isRight ? statusAfterRight(known!.status, isRetake) : 'NEEDS_REVIEW';
  const change = {
    status,
    wrong_count: (known?.wrong_count ?? 0) + Number(!isRight),
    correct_count: (known?.correct_count ?? 0) + Number(isRight),
    updated_at: now(),
    ...(!isRight && { question: JSON.stringify(question), selected }),
  };
  if (known) update('wrong_question', known.id, change);
  else insert('wrong_question', { material_id: materialId, hash, ...change });
  return {
    reviewStatusBefore: known?.status,
    reviewStatusAfter: status,
    ...(!isRight && {
      reviewExplanation: explained(
        question.explanation,
        question.others?.[question.options[selected]!],
      ),
    }),
  };
}

const statusAfterRight = (before: LectureReviewStatus, isRetake: boolean): LectureReviewStatus =>
  before === 'NEEDS_REVIEW' || (before === 'REINFORCING' && isRetake) ? 'REINFORCING' : 'MASTERED';
