/*
 * Builds what tests of the plan tab start from: plans with defaults that can be overridden, and a
 * signed-in tab with a real store around mocked calls. The store begins on a fixed day, but code
 * that runs noteToday replaces it with the clock's day, so tests of such code must set the clock
 * as well.
 */
import type { PlanLog, PlanProgressResult, PlanRule } from '@/core/api';
import { createPlanTabState, type PlanTab } from './plan-tab';

export const TODAY = '2026-03-05';

/**
 * The rule id differs from the plan's own, as in 101 for plan 1, so a mix-up of the two shows.
 */
export const plan = (id: number, more: Partial<PlanLog> = {}) =>
  ({
    id,
    ruleId: 100 + id,
    type: 1,
    soulId: 7,
    soulNickname: 'Ada',
    targetId: 3,
    target: `Plan ${id}`,
    result: 2,
    currentValue: 0,
    progressMode: 'once',
    createTime: `${TODAY} 09:00:00`,
    time: '09:00:00',
    ...more,
  }) as PlanLog;

/** The tab of somebody who is signed in, beside a friendly server; a test replaces what it likes. */
export function testTab(plans: PlanLog[] = []) {
  // Its planList gives the plans only for a range that starts on 2026-03-02; any other start gets
  // an empty list.
  const tab = {
    state: createPlanTabState(TODAY),
    account: () => ({ token: 'secret', userId: '10001' }),
    server: {
      planList: jest.fn(async ({ date }: { date: string }) => (date === '2026-03-02' ? plans : [])),
      soulList: jest.fn(async () => ({ data: [], pageSize: 2000, total: 0 })),
      getPlanRule: jest.fn(async () => ({ progressMode: 'once' }) as PlanRule),
      deletePlanRule: jest.fn(async () => null),
      completeUserDefinedTask: jest.fn(async () => ({ ...plans[0]!, result: 0 }) as PlanLog),
      recordPlanProgress: jest.fn(async () => ({ ...plans[0]! }) as PlanProgressResult),
      getTargetVideo: jest.fn(async () => ({ preview: '', video: '' })),
    },
    widget: { isAvailable: () => false, addWidget: jest.fn(async () => {}) },
    push: {
      getPushAuthorizationStatus: jest.fn(async () => 2),
      openAppNotificationSettings: jest.fn(async () => true),
    },
    navigate: jest.fn(() => true),
    alert: jest.fn(),
  } satisfies PlanTab;
  // Puts the plans there without a load: loadedFrom stays null, so isExpecting still holds.
  tab.state.setState({ plans });
  return tab;
}
