import { createStore, type StoreApi } from 'zustand/vanilla';
import type * as api from '@/core/api';
import type { AgentRecord, PlanLog } from '@/core/api';
import type { AuthState } from '@/core/auth';
import { formatDate } from '@/core/dates';
import type { navigate } from '@/core/navigation';
import type * as push from '@/core/push';
import type { desktopPetWidget } from '@/platform/desktop-pet-widget';
import type { showAlert } from '@/ui';
import { startOfMonth } from '../calendar';
import type { FocusStart } from '../start-focus';

/** What a companion says when something is done. */
export interface CompanionTip {
  text: string;
  soulAvatar?: string | null;
  soulNickname?: string | null;
}

export interface PlanTabState {
  today: string;
  /** The day on which somebody came to the tab. */
  visitedOn: string;
  selectedDate: string;
  visibleMonth: string;
  /** One week is shown in place of the month. */
  calendarCollapsed: boolean;
  searchText: string;
  plans: PlanLog[];
  /** The first day of the calendar that the plans were loaded for. */
  loadedFrom: string | null;
  /** Counts the loads; only the newest one's answer is shown. */
  loads: number;
  failed: boolean;
  companions: AgentRecord[];
  /** The plan that waits for the server's answer; no other can be ticked off meanwhile. */
  busyId: PlanLog['id'] | null;
  tip: CompanionTip | null;
  inFront: boolean;
}

/** All that the plan tab touches; a test hands in small functions of its own. */
export interface PlanTab extends FocusStart {
  state: StoreApi<PlanTabState>;
  account(): Pick<AuthState, 'token' | 'userId'>;
  server: FocusStart['server'] &
    Pick<
      typeof api,
      | 'planList'
      | 'soulList'
      | 'getPlanRule'
      | 'deletePlanRule'
      | 'completeUserDefinedTask'
      | 'recordPlanProgress'
    >;
  /** Only there where it shows plans. */
  widget: Pick<typeof desktopPetWidget, 'isAvailable' | 'addWidget'>;
  push: Pick<typeof push, 'getPushAuthorizationStatus' | 'openAppNotificationSettings'>;
  navigate: typeof navigate;
  alert: typeof showAlert;
}

export const createPlanTabState = (today = formatDate(new Date())) =>
  createStore<PlanTabState>(() => ({
    today,
    visitedOn: today,
    selectedDate: today,
    visibleMonth: startOfMonth(today),
    calendarCollapsed: true,
    searchText: '',
    plans: [],
    loadedFrom: null,
    loads: 0,
    failed: false,
    companions: [],
    busyId: null,
    tip: null,
    inFront: true,
  }));
