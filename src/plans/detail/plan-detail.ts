import { createStore, type StoreApi } from 'zustand/vanilla';
import type * as api from '@/core/api';
import type { PlanDetailResult, PlanLog, PlanRecord } from '@/core/api';
import type { AuthState } from '@/core/auth';
import { formatDate } from '@/core/dates';
import type { PlanChangedEvent } from '@/core/events';
import { t } from '@/core/texts';
import type { FocusStart } from '../start-focus';

/** One line of what happened with the plan. */
export interface PlanHistoryRow {
  date: string;
  plan: PlanLog;
  record: PlanRecord;
}

/** What a check-in changes at once, and what comes back if the server refuses it. */
export interface ShownPlan {
  plan: PlanLog;
  detail: PlanDetailResult | null;
  /** The newest first. */
  rows: PlanHistoryRow[];
}

export interface PlanDetailState extends ShownPlan {
  today: string;
  loading: boolean;
  refreshing: boolean;
  /** A check-in waits for its answer. */
  busy: boolean;
  /** Counts the loads; only the newest one's answer is shown. */
  loads: number;
}

/** All that the page of a plan touches; a test hands in small functions of its own. */
export interface PlanDetail extends FocusStart {
  state: StoreApi<PlanDetailState>;
  /** The day that the page was opened for, if the plan has one. */
  ownDay: string | null;
  account(): Pick<AuthState, 'token' | 'userId'>;
  server: FocusStart['server'] &
    Pick<typeof api, 'planDetail' | 'completeUserDefinedTask' | 'recordPlanProgress'>;
  changed(event: PlanChangedEvent): void;
}

export const createPlanDetailState = (plan: PlanLog) =>
  createStore<PlanDetailState>(() => ({
    plan,
    detail: null,
    rows: [],
    today: formatDate(new Date()),
    loading: true,
    refreshing: false,
    busy: false,
    loads: 0,
  }));

export const dayOfPlan = ({ createTime, date }: PlanLog) =>
  (createTime || date || '').trim().slice(0, 10) || null;

export const planDay = ({ ownDay, state }: Pick<PlanDetail, 'ownDay' | 'state'>) =>
  ownDay ?? state.getState().today;

export async function loadPlanDetail(page: PlanDetail) {
  const { state, account, server, alert } = page;
  const loads = state.getState().loads + 1;
  state.setState({ loads });
  const isLate = () => state.getState().loads !== loads;
  if (account().token) {
    const { id, ruleId } = state.getState().plan;
    const date = planDay(page);
    try {
      const answer = await server.planDetail({ id, ruleId, date, days: 365 });
      if (isLate()) return;
      state.setState(({ plan }) => shownBy(answer, plan, date));
    } catch {
      if (isLate()) return;
      alert(t('加载失败'), t('计划详情加载失败，请稍后重试。'));
    }
  }
  state.setState({ loading: false, refreshing: false });
}

function shownBy(answer: PlanDetailResult | null, before: PlanLog, day: string): ShownPlan {
  const plan = { ...before, ...answer?.plan };
  const rows = (answer?.records ?? []).map((record) => ({
    date: record.date || day,
    plan: { ...plan, ...record.plan },
    record,
  }));
  const timeOf = ({ record, date }: PlanHistoryRow) => record.createTime || date;
  return {
    plan,
    detail: answer,
    rows: rows.sort((one, other) => timeOf(other).localeCompare(timeOf(one))),
  };
}
