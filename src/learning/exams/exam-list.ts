/*
 * Keeps the exams of one material in a store, loads them, opens one and starts the making of a new
 * one. The functions share nothing but the ExamList passed to them, so a test can supply its own
 * server, alert and `opens`. generateExam goes to the exam already being made if the list has one;
 * otherwise it starts one, reloads the list and opens it. followExams reloads silently for as long
 * as such an exam is in the store.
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
import { isGenerating, listOf } from './records';

export interface ExamListState {
  exams: LectureExam[];
  loading: boolean;
  refreshing: boolean;
  starting: boolean;
}

export interface ExamList {
  state: StoreApi<ExamListState>;
  server: Pick<typeof api, 'listLectureExams' | 'startLectureExamGeneration'>;
  alert: typeof showAlert;
  opens: (examId: string) => void;
  material: { userId?: string; materialId: number | string };
}

export const createExamListState = () =>
  createStore<ExamListState>(() => ({
    exams: [],
    loading: true,
    refreshing: false,
    starting: false,
  }));

export const activeExam = ({ exams }: ExamListState) => exams.find(isGenerating);

export async function loadExams(
  { state, server, alert, material }: ExamList,
  mode: 'initial' | 'refresh' | 'silent' = 'initial',
) {
  // Each mode has its own flag, and 'silent' sets none, so a poll neither shows a spinner nor
  // clears one that another load put up.
  const shows = (is: boolean) =>
    state.setState({ initial: { loading: is }, refresh: { refreshing: is }, silent: {} }[mode]);
  shows(true);
  try {
    const { exams } = await server.listLectureExams(material);
    state.setState({ exams: listOf(exams) });
  } catch (error) {
    // A failed poll stays quiet, or it would raise an alert every few seconds.
    if (mode !== 'silent') alert(t('加载失败'), reasonOf(error));
  }
  // Reached after a failure too, since the error is caught above, so the spinner can't remain.
  shows(false);
}

export function openExam({ alert, opens }: ExamList, exam: LectureExam) {
  const id = normalizeId(exam.id);
  if (id) opens(id);
  else alert(t('测验还没准备好'));
}

/** The one that is being made is looked at; otherwise a new one begins. */
export async function generateExam(list: ExamList) {
  const { state, server, alert, opens, material } = list;
  const active = activeExam(state.getState());
  if (active) return openExam(list, active);
  // The flag is read from the store and set before the first await, so a second tap stops here
  // even if nothing has rendered in between.
  if (state.getState().starting) return;
  state.setState({ starting: true });
  try {
    const { exam } = await server.startLectureExamGeneration(material);
    // loadExams catches its own errors, so a list that can't be loaded still lets the new exam
    // open.
    await loadExams(list, 'refresh');
    const id = normalizeId(exam?.id);
    if (id) opens(id);
  } catch (error) {
    alert(t('生成小测失败'), reasonOf(error));
  }
  state.setState({ starting: false });
}

/**
 * In milliseconds; followQuiz polls at the same pace.
 */
export const POLL_MS = 2500;

/** Also while the exam lies above the list. Answers the function that ends it. */
export const followExams = (list: ExamList) =>
  askWhile(
    list.state,
    (now) => normalizeId(activeExam(now)?.id),
    () => void loadExams(list, 'silent'),
    POLL_MS,
  );
