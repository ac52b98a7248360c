/*
 * Holds the state of one exam being answered and the steps that change it. Loading and submitting
 * both pass the server's exam through `apply`, which decides whether the answers come from the
 * server, stay as chosen or start empty. chooseOption fills them in, submitQuiz sends them only
 * when complete, and retakeQuiz clears answers and marks in the store alone, so loading again
 * before the next submission puts the server's exam back. followQuiz loads silently while the exam
 * is being made.
 */
import type { StoreApi } from 'zustand/vanilla';
import { createStore } from 'zustand/vanilla';
import type * as api from '@/core/api';
import type { LectureExam } from '@/core/api/exams';
import { reasonOf } from '@/core/reason';
import { t } from '@/core/texts';
import type { showAlert } from '@/ui';
import { askWhile } from '../ask-while';
import { normalizeId } from '../records';
import { POLL_MS } from './exam-list';
import { hasSubmitted, indexOf, isGenerating, listOf } from './records';

/** One for each question: which of its options, or none yet. */
type Answers = (number | null)[];

export interface QuizState {
  exam: LectureExam | null;
  /**
   * Lies parallel to the exam's questions, so both must have the same length before anything is
   * sent.
   */
  answers: Answers;
  loading: boolean;
  submitting: boolean;
  /** Somebody is just being told that it can't be loaded. */
  alerted: boolean;
}

export interface Quiz {
  state: StoreApi<QuizState>;
  server: Pick<typeof api, 'getLectureExamStatus' | 'submitLectureExam'>;
  alert: typeof showAlert;
  place: { userId?: string; examId: number | string };
}

export const createQuizState = () =>
  createStore<QuizState>(() => ({
    exam: null,
    answers: [],
    loading: true,
    submitting: false,
    alerted: false,
  }));

export const questionsOf = ({ exam }: Pick<QuizState, 'exam'>) => listOf(exam?.questions);

/** What somebody has chosen stays, unless the server has answers. */
function apply(exam: LectureExam | null | undefined) {
  // An id that normalises to an empty string or to 0 means there is no exam, and null is stored
  // instead.
  const isThere = !['', '0'].includes(normalizeId(exam?.id));
  // Returns an updater, so it sees the answers at the moment of storing and a choice made while
  // the request ran is not lost.
  return ({ answers }: QuizState): Partial<QuizState> => {
    const told = listOf(exam?.answers);
    // With two questions and no answers from the server, [0, null] stays as it is. If the exam now
    // has three questions, the lengths differ and it becomes three nulls.
    const { length } = listOf(exam?.questions);
    return {
      exam: isThere ? exam! : null,
      answers:
        told.length > 0 ? told.map(indexOf) : answers.length === length ? answers : none(length),
    };
  };
}

const none = (length: number): Answers => Array.from({ length }, () => null);

export async function loadQuiz(quiz: Quiz, { silent = false }: { silent?: boolean } = {}) {
  const { state, server, place } = quiz;
  // A silent load leaves this flag alone, so polling doesn't swap the page for the spinner.
  if (!silent) state.setState({ loading: true });
  try {
    const { exam } = await server.getLectureExamStatus(place);
    state.setState(apply(exam));
  } catch (error) {
    tellFailure(quiz, error);
  }
  if (!silent) state.setState({ loading: false });
}

/** Asked every few seconds without a network, it would leave a pile of alerts to close. */
function tellFailure({ state, alert }: Quiz, error: unknown) {
  if (state.getState().alerted) return;
  state.setState({ alerted: true });
  // Serves both the button and a dismissal without it; if either left the flag set, later failures
  // would never be shown.
  const read = () => state.setState({ alerted: false });
  alert(t('加载失败'), reasonOf(error), [{ text: t('确定'), onPress: read }], {
    cancelable: true,
    onDismiss: read,
  });
}

/** While it is being made. Answers the function that ends it. */
export const followQuiz = (quiz: Quiz) =>
  askWhile(
    quiz.state,
    ({ exam }) => isGenerating(exam),
    () => void loadQuiz(quiz, { silent: true }),
    POLL_MS,
  );

/**
 * Ignored while submitting, so the answers on screen stay those that were sent. A new array is
 * built, as subscribers notice a change by its reference.
 */
export const chooseOption = ({ state }: Quiz, question: number, option: number) =>
  state.setState(({ exam, answers, submitting }) =>
    submitting || hasSubmitted(exam)
      ? {}
      : { answers: answers.map((answer, i) => (i === question ? option : answer)) },
  );

export async function submitQuiz({ state, server, alert, place }: Quiz) {
  const { exam, answers, submitting } = state.getState();
  const { length } = questionsOf({ exam });
  if (!length || submitting || hasSubmitted(exam)) return;
  // Compared with null because option 0 is falsy but is still an answer.
  const given = answers.filter((answer) => answer !== null);
  // For two questions, [0, null] leaves one given answer, so nothing is sent and the user is told
  // to finish.
  if (answers.length !== length || given.length !== length) {
    return alert(t('请先完成所有题目'));
  }
  // Set with no await since the flag was read, so a second call can't slip in between and send the
  // answers twice.
  state.setState({ submitting: true });
  try {
    const answer = await server.submitLectureExam({ ...place, answers: given });
    // Reached only if the request succeeds; after a failure the chosen answers stay and can be
    // submitted again.
    state.setState(apply(answer.exam));
  } catch (error) {
    alert(t('提交失败'), reasonOf(error));
  }
  // Runs after success and failure alike, or the choices and the button would stay locked.
  state.setState({ submitting: false });
}

/** On this device alone, until it is submitted: the server keeps the marks of before. */
export const retakeQuiz = ({ state }: Quiz) =>
  state.setState(({ exam }) => ({
    answers: none(questionsOf({ exam }).length),
    exam: exam && {
      ...exam,
      answers: [],
      score: null,
      submittedAt: null,
      ...{ submitted_at: null },
    },
  }));
