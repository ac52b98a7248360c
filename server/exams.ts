/*
 * Lets a person begin an exam on a material, follow it while it is made, hand in answers and list
 * what was missed. The questions lie as JSON in the exam's row, while the state of their making
 * comes from the job joined to it, and both are turned into one answer. A row starts with null
 * questions, the job fills them, and a submission writes them back with a review for each. Exams
 * are looked up together with the person's id, so somebody else's answers like one that doesn't
 * exist.
 */
import { z } from 'zod';
import type { LectureExam, LectureExamQuestion } from '@/core/api/exams';
import { wrongForm } from './body';
import { iso, MINUTE, now, SECOND } from './clock';
import { examJob } from './exam-making';
import { type Caller, post, postInSteps } from './http';
import { id } from './input';
import { endOfJob, type Job } from './jobs';
import type { Material } from './material';
import { refuse } from './refusal';
import { all, insert, one, own, transaction, update } from './store';
import type { Question } from './words/quiz';
import { hashOf, mark, type Review, wrongAnswers } from './wrong-answers';

/** One question of an exam, and since its submission what became of it. */
export interface ExamQuestion extends Question {
  /** Asked again, because it wasn't known: how it stood then. */
  again?: LectureExamQuestion['reviewStatusBefore'];
  /**
   * Set by the last submission that counted, and replaced by the next.
   */
  review?: Review;
}

interface Exam {
  id: number;
  material_id: number;
  /** Null until it has been made. */
  questions: string | null;
  answers: string | null;
  score: number | null;
  submitted_at: number | null;
  created_at: number;
}

const byMaterial = z.object({ materialId: id });
const byExam = z.object({ examId: id });

export const exams = [
  post('/zorbel/lecture/material/exam/list', byMaterial, (who, { materialId }) => {
    own<Material>('material', who.id, materialId);
    return {
      exams: all<Row>(`${ROWS} and material.id = ? order by exam.id desc`, who.id, materialId).map(
        told,
      ),
    };
  }),
  postInSteps('/zorbel/lecture/material/exam/start', byMaterial, async (who, { materialId }) => {
    const { examId, job } = beginExam(who, materialId);
    await endOfJob(who, job.id, WORTH_WAITING);
    // Read anew, as the job may have stored the questions during the wait; if it hasn't, the
    // status tells how things stand.
    return { exam: told(examOf(who, examId)) };
  }),
  post('/zorbel/lecture/material/exam/status', byExam, (who, { examId }) => ({
    exam: told(examOf(who, examId)),
  })),
  post(
    '/zorbel/lecture/material/exam/submit',
    byExam.extend({ answers: z.array(z.int().nonnegative()).max(100) }),
    submitExam,
  ),
  post(
    '/zorbel/lecture/material/wrong/list',
    byMaterial.extend({
      status: z.enum(['NEEDS_REVIEW', 'REINFORCING', 'MASTERED']).catch('NEEDS_REVIEW'),
    }),
    (who, { materialId, status }) => {
      own<Material>('material', who.id, materialId);
      return { questions: wrongAnswers(materialId, status) };
    },
  ),
];

/** Seconds: without a model an exam is made by then, and whoever asked can begin at once. */
const WORTH_WAITING = 2;
const ASKED_AGAIN = 10 * SECOND;

/**
 * The one that is being made goes on, and one that failed is tried again: neither leaves a heap. Nor
 * does a browser that got no answer and asks again by itself.
 */
const beginExam = transaction((who: Caller, materialId: number) => {
  const material = own<Material>('material', who.id, materialId);
  if (!material.blocks)
    refuse(409, '请先完成素材解析', 'Please finish analyzing the material first');
  // Two kinds are taken up again: an exam without questions, whatever its age, and a finished one
  // that is unsubmitted and younger than 10 seconds. One begun 9 seconds ago is returned, one
  // begun 11 seconds ago is left alone and a new one is made.
  const begun = one<{ id: number }>(
    `select id from exam where material_id = ?
       and (questions is null or (submitted_at is null and created_at > ?))`,
    materialId,
    now() - ASKED_AGAIN,
  );
  const examId = begun?.id ?? insert('exam', { material_id: materialId, created_at: now() });
  return { examId, job: examJob(who.id, String(examId), { examId }) };
});

type Row = Exam & Pick<Job, 'status' | 'progress' | 'error'>;

/**
 * A left join, so an exam stays readable when it has no job row. The text ends inside the where
 * clause: whoever uses it passes the person's id first and adds conditions with "and".
 */
const ROWS = `select exam.*, job.status, job.progress, job.error
  from exam join material on material.id = exam.material_id
    left join job on job.user_id = material.user_id and job.kind = 'exam' and job.key = cast(exam.id as text)
  where material.user_id = ?`;

const examOf = (who: Caller, examId: number) =>
  one<Row>(`${ROWS} and exam.id = ?`, who.id, examId) ??
  refuse(404, '内容不存在', 'This does not exist');

const questionsOf = ({ questions }: Exam): ExamQuestion[] => JSON.parse(questions ?? '[]');

const FIRST_STEP = 10; // percent: it has begun, even if nothing is done yet

function told(exam: Row): LectureExam {
  // Questions outrank the job's state: once they are stored the exam is READY at 100, whatever the
  // job says. Without a job row and without questions it counts as GENERATING.
  const isFailed = exam.status === 'failed';
  const isWaiting = exam.status === 'queued';
  return {
    id: exam.id,
    status: exam.questions ? 'READY' : isFailed ? 'FAILED' : isWaiting ? 'PENDING' : 'GENERATING',
    progress: exam.questions ? 100 : isFailed ? 0 : Math.max(FIRST_STEP, exam.progress ?? 0),
    questions: questionsOf(exam).map(toldQuestion),
    answers: exam.answers ? JSON.parse(exam.answers) : null,
    score: exam.score,
    submittedAt: exam.submitted_at ? iso(exam.submitted_at) : null,
    createdAt: iso(exam.created_at),
    ...(isFailed && { errorMessage: exam.error ?? undefined }),
  };
}

/**
 * Fields are picked by name so that the rest of a question, such as its fact, stays here; for a
 * repeated question a hash of the fact goes out.
 */
const toldQuestion = ({ again, review, ...asked }: ExamQuestion): LectureExamQuestion => ({
  question: asked.question,
  options: asked.options,
  answerIndex: asked.answerIndex,
  explanation: asked.explanation,
  ...(again && {
    isReviewVariant: true,
    sourceQuestionHash: hashOf(asked.fact),
    reviewStatusBefore: again,
  }),
  ...review,
});

/** Told twice it counts once; answered anew it counts again. */
function submitExam(who: Caller, { examId, answers }: { examId: number; answers: number[] }) {
  const exam = examOf(who, examId);
  const questions = questionsOf(exam);
  // An exam that isn't made yet has no questions, and "every" holds for an empty list, so without
  // the first check empty answers would pass.
  const isWhole =
    questions.length > 0 &&
    answers.length === questions.length &&
    questions.every(({ options }, i) => answers[i]! < options.length);
  if (!isWhole) refuse(...wrongForm);

  const given = JSON.stringify(answers);
  // Equal answers mean there was a submission, so submitted_at is set by the time it is read.
  const isRepeated = exam.answers === given && now() - exam.submitted_at! < MINUTE;
  if (!isRepeated) {
    const isRetake = exam.submitted_at !== null;
    const marked = questions.map((question, i) => ({
      ...question,
      review: mark(exam.material_id, question, answers[i]!, isRetake),
    }));
    // The score counts the positions where the answer is the right index: answers 0, 2, 1 against
    // 0, 2, 3 give 2.
    update('exam', examId, {
      questions: JSON.stringify(marked),
      answers: given,
      score: questions.filter(({ answerIndex }, i) => answerIndex === answers[i]).length,
      submitted_at: now(),
    });
  }
  return { exam: told(examOf(who, examId)) };
}
