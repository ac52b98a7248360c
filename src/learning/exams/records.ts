import type {
  LectureExam,
  LectureExamQuestion,
  LectureReviewStatus,
  LectureWrongQuestion,
} from '@/core/api/exams';
import { textOf } from '@/core/foreign-values';
import { t } from '@/core/texts';
import { clampPercent, getMaterialValue as fieldOf, normalizeStatus } from '../records';

// Read field by field, as materials are: any of them may be missing or named differently.

type Exam = Partial<LectureExam> | null | undefined;
type Question = Partial<LectureExamQuestion> | null | undefined;

export const listOf = <Item>(value: Item[] | null | undefined): Item[] =>
  Array.isArray(value) ? value : [];

/** A number, or a text that holds one. */
export function numberOf(value: unknown) {
  const number = typeof value === 'string' && value.trim() ? Number(value) : value;
  return typeof number === 'number' && Number.isFinite(number) ? number : undefined;
}

export function indexOf(value: unknown) {
  const index = numberOf(value);
  return index !== undefined && Number.isInteger(index) && index >= 0 ? index : null;
}

export const isGenerating = (exam: Exam) =>
  ['PENDING', 'GENERATING'].includes(normalizeStatus(exam));

export const isFailed = (exam: Exam) => normalizeStatus(exam) === 'FAILED';

export const hasSubmitted = (exam: Exam) =>
  Boolean(exam?.submittedAt || fieldOf(exam, 'submitted_at')) ||
  (exam?.score ?? null) !== null ||
  listOf(exam?.answers).length > 0;

/** How far its making has come; without a number as far as one may hope. */
export function percentOf(exam: Exam, hoped = 10) {
  const progress = numberOf(exam?.progress);
  return progress === undefined ? hoped : clampPercent(progress, hoped);
}

export function getStatusLabel(exam: Exam) {
  if (isGenerating(exam)) {
    const hoped = normalizeStatus(exam) === 'PENDING' ? 10 : 30;
    return t('生成中 {{var0}}%', { var0: percentOf(exam, hoped) });
  }
  if (isFailed(exam)) return t('生成失败');
  return hasSubmitted(exam) ? t('已提交') : t('未作答');
}

export const getFailure = (exam: Exam) =>
  textOf(exam?.errorMessage || fieldOf(exam, 'error_message')) || t('请稍后再试');

/** Counted as they are shown: an empty text is no option. */
export const normalizeOptions = (question: Question) =>
  listOf(question?.options)
    .map(textOf)
    .filter((option) => option);

export const getAnswerIndex = (question: Question) =>
  indexOf(fieldOf(question, 'answerIndex', 'answer_index'));

const reviewLabels: Record<LectureReviewStatus, () => string> = {
  NEEDS_REVIEW: () => t('待掌握'),
  REINFORCING: () => t('待巩固'),
  MASTERED: () => t('已掌握'),
};

/** Before the submission: that it comes back. After it: how it stands. */
export function getQuestionBadgeLabel(question: Question, submitted: boolean) {
  const before = textOf(fieldOf(question, 'reviewStatusBefore', 'review_status_before'));
  if (submitted) {
    const after = textOf(fieldOf(question, 'reviewStatusAfter', 'review_status_after'));
    const status = (after || before).toUpperCase() as LectureReviewStatus;
    return (
      textOf(fieldOf(question, 'reviewStatusLabel', 'review_status_label')) ||
      (Object.hasOwn(reviewLabels, status) ? reviewLabels[status]() : '')
    );
  }
  const comesBack =
    textOf(fieldOf(question, 'sourceQuestionHash', 'source_question_hash')) ||
    fieldOf(question, 'isReviewVariant', 'is_review_variant') === true ||
    before;
  return comesBack ? t('错题巩固') : '';
}

/** "你选的 B 不对：" — the marks say that already, and say it kindlier. */
const BLAME = /^你选的[\s\u0085]*[A-Z][\s\u0085]*不对[:：][\s\u0085]*/;

const explanationOf = (question: Question) =>
  textOf(
    question?.reviewExplanation || fieldOf(question, 'review_explanation') || question?.explanation,
  );

export const getQuestionExplanation = (question: Question) =>
  explanationOf(question).replace(BLAME, '');

export const getReviewExplanation = (entry: Partial<LectureWrongQuestion>) =>
  textOf(entry.reviewExplanation || fieldOf(entry, 'review_explanation')) ||
  explanationOf(entry.question);

/** Counted as received, empty texts included. */
export function getOptionLabel(question: Question, index: unknown) {
  const options = listOf(question?.options);
  const chosen = indexOf(index);
  return chosen !== null && chosen < options.length ? textOf(options[chosen]) : t('未选择');
}
