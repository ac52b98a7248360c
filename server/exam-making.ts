/*
 * Makes the questions of one exam as a job: it gathers the material, the questions to ask again
 * and the facts already asked, has a quiz made from them and hands back the step that stores it.
 */
import type { ExamQuestion } from './exams';
import { jobKind } from './jobs';
import { blocksIn, type Material } from './material';
import { inThread } from './reading/in-thread';
import { refuse } from './refusal';
import { all, one, update } from './store';
import { quizWithModel } from './words/quiz-with-model';
import { toAskAgain } from './wrong-answers';

/** Few enough to be done between two sessions. */
const QUESTIONS = 5;
const MOST_AGAIN = 5;
/**
 * With nothing to repeat 5 fresh questions are wished for, with 1 it is 4, and with 5 it is still
 * 3, which makes 8 in all.
 */
const FEWEST_FRESH = 3;

export const examJob = jobKind(
  'exam',
  async ({ examId }: { examId: number }, { userId, progress }) => {
    const material =
      one<Material>(
        `select material.* from material join exam on exam.material_id = material.id
          where exam.id = ? and user_id = ?`,
        examId,
        userId,
      ) ?? refuse(404, '内容不存在', 'This does not exist');
    const again = toAskAgain(material.id, MOST_AGAIN);
    const wish = {
      blocks: blocksIn(material),
      seed: examId,
      count: Math.max(FEWEST_FRESH, QUESTIONS - again.length),
      asked: factsAskedOf(material.id),
      missed: again.map(({ question }) => question),
    };
    progress(30);
    const quiz = (await quizWithModel(userId, wish)) ?? (await inThread('quiz', wish));
    // Matched by position: quiz.again must keep the order of the list it was given, or a question
    // gets another one's status.
    const questions: ExamQuestion[] = [
      ...quiz.again.map((question, i) => ({ ...question, again: again[i]!.status })),
      ...quiz.fresh,
    ];
    if (questions.length === 0) {
      refuse(
        422,
        '这份资料太短或太零散，出不了像样的题',
        'This material is too short or too loose for good questions',
      );
    }
    return () => void update('exam', examId, { questions: JSON.stringify(questions) });
  },
);

/**
 * Exams still without questions are skipped, the one being made among them.
 */
const factsAskedOf = (materialId: number) =>
  all<{ questions: string }>(
    'select questions from exam where material_id = ? and questions is not null',
    materialId,
  ).flatMap(({ questions }) => (JSON.parse(questions) as ExamQuestion[]).map(({ fact }) => fact));
