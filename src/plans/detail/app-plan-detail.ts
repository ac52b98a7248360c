/*
 * Ties the plan page to the app's own server, account, navigation, alerts and events. The day is
 * fixed at opening, whereas the account is handed over as a function, so each load reads the token
 * of that moment.
 */
import * as api from '@/core/api';
import type { PlanLog } from '@/core/api/plans';
import { auth } from '@/core/auth';
import { emitPlanChanged } from '@/core/events';
import { navigate } from '@/core/navigation';
import { showAlert } from '@/ui';
import { createPlanDetailState, dayOfPlan, type PlanDetail } from './plan-detail';

/** One for each time that the page is opened. */
export const createPlanDetail = (plan: PlanLog): PlanDetail => ({
  state: createPlanDetailState(plan),
  ownDay: dayOfPlan(plan),
  account: auth.getState,
  server: api,
  navigate,
  alert: (title, message) => showAlert(title, message),
  changed: emitPlanChanged,
});
