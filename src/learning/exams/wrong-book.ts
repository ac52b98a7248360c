/*
 * Keeps the wrongly answered questions in a small store and fills it from the server for one tab
 * at a time. Opening another tab stores the choice first and then starts a load, which reads the
 * tab back from the store. A load remembers the tab it began with and drops its entries, its alert
 * and its flags once the store shows another.
 */
import type { StoreApi } from 'zustand/vanilla';
import { createStore } from 'zustand/vanilla';
import type * as api from '@/core/api';
import type { LectureWrongQuestion } from '@/core/api/exams';
import { reasonOf } from '@/core/reason';
import { t } from '@/core/texts';
import type { showAlert } from '@/ui';
import { listOf } from './records';

export type WrongBookTab = 'NEEDS_REVIEW' | 'REINFORCING';

export interface WrongBookState {
  tab: WrongBookTab;
  entries: LectureWrongQuestion[];
  loading: boolean;
  refreshing: boolean;
}

export interface WrongBook {
  state: StoreApi<WrongBookState>;
  server: Pick<typeof api, 'listLectureWrongQuestions'>;
  alert: typeof showAlert;
  material: { userId?: string; materialId: number | string };
}

/**
 * Loading starts as true, so the state before the first answer differs from an answer without
 * entries.
 */
export const createWrongBookState = () =>
  createStore<WrongBookState>(() => ({
    tab: 'NEEDS_REVIEW',
    entries: [],
    loading: true,
    refreshing: false,
  }));

/** An answer for the other tab is too late: the tab has a load of its own. */
export async function loadWrongBook(
  { state, server, alert, material }: WrongBook,
  mode: 'initial' | 'refresh' = 'initial',
) {
  const { tab } = state.getState();
  const isCurrent = () => state.getState().tab === tab;
  state.setState(mode === 'refresh' ? { refreshing: true } : { loading: true });
  try {
    const { questions } = await server.listLectureWrongQuestions({ ...material, status: tab });
    if (isCurrent()) state.setState({ entries: listOf(questions) });
  } catch (error) {
    if (isCurrent()) alert(t('加载失败'), reasonOf(error));
  }
  // Both flags go down whatever the mode: a refresh overtaken by a change of tab leaves its flag
  // for the new tab's load to clear.
  if (isCurrent()) state.setState({ loading: false, refreshing: false });
}

export function openTab(book: WrongBook, tab: WrongBookTab) {
  if (book.state.getState().tab === tab) return;
  book.state.setState({ tab });
  void loadWrongBook(book);
}
