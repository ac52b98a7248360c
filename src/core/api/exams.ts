/*
 * Calls for exams made from lecture material and for the questions that were answered wrongly.
 * Listing and starting go by the material, while status and submission go by the `examId` that
 * those answers bring. Generation is followed by asking for the status until it is READY or
 * FAILED, and the answers are submitted after that.
 */
import { request } from '../request';
import type { MaterialRequest } from './materials';
import type { ByUser, Id, Iso } from './wire';

export type LectureReviewStatus = 'NEEDS_REVIEW' | 'REINFORCING' | 'MASTERED';

export interface LectureExamQuestion {
  question: string;
  options: string[];
  answerIndex: number;
  explanation: string;
  reviewExplanation?: string;
  reviewStatusBefore?: LectureReviewStatus;
  reviewStatusAfter?: LectureReviewStatus;
  sourceQuestionHash?: string;
  isReviewVariant?: boolean;
}

export interface LectureExam {
  id: Id;
  status: 'PENDING' | 'GENERATING' | 'READY' | 'FAILED';
  progress: number;
  questions: LectureExamQuestion[];
  answers: number[] | null;
  /**
   * 0 is a real result, so test for null and not for falsiness to tell whether there is a score.
   */
  score: number | null;
  submittedAt: Iso | null;
  createdAt: Iso;
  errorMessage?: string;
}

export interface LectureWrongQuestion {
  id: Id;
  question: LectureExamQuestion;
  selectedIndex: number;
  correctIndex: number;
  wrongCount: number;
  correctCount: number;
  reviewExplanation?: string;
}

interface ExamRequest extends ByUser {
  examId: Id | string;
}

/**
 * Named like the option so that the calls can pass it in short form. It bounds one request, not
 * the making of an exam, which is followed over several.
 */
const timeoutMs = 10_000;

export const listLectureExams = (body: MaterialRequest) =>
  request<{ exams: LectureExam[] }>('/zorbel/lecture/material/exam/list', { body, timeoutMs });

export const startLectureExamGeneration = (body: MaterialRequest) =>
  request<{ exam: LectureExam }>('/zorbel/lecture/material/exam/start', { body, timeoutMs });

export const getLectureExamStatus = (body: ExamRequest) =>
  request<{ exam: LectureExam }>('/zorbel/lecture/material/exam/status', { body, timeoutMs });

export const submitLectureExam = (body: ExamRequest & { answers: number[] }) =>
  request<{ exam: LectureExam }>('/zorbel/lecture/material/exam/submit', { body, timeoutMs });

export const listLectureWrongQuestions = (
  body: MaterialRequest & { status?: LectureReviewStatus },
) =>
  request<{ questions: LectureWrongQuestion[] }>('/zorbel/lecture/material/wrong/list', {
    body,
    timeoutMs,
  });
