import { useIsFocused } from '@react-navigation/native';
import { useEffect, useState } from 'react';
import { useStore } from 'zustand';
import { useAuth } from '@/core/auth';
import { onPlanChanged } from '@/core/events';
import { appState } from '@/platform/app-state';
import { createPlanTab } from './app-plan-tab';
import { loadPlans } from './loading';
import type { PlanTab, PlanTabState } from './plan-tab';
import { comeToFront, noteToday } from './visit';

const MINUTE_MS = 60_000;

/** The tab's state, kept in step with the day, the user and the server for as long as it is there. */
export function usePlanTab(): PlanTab {
  const [tab] = useState(createPlanTab);
  const { token } = useAuth();
  const isInFront = useIsFocused();

  useEffect(() => {
    const timer = setInterval(() => noteToday(tab), MINUTE_MS);
    const ends = [
      onPlanChanged(() => void loadPlans(tab)),
      appState.onChange((state) => {
        if (state === 'active' && tab.state.getState().inFront) comeToFront(tab);
      }),
    ];
    return () => {
      clearInterval(timer);
      for (const end of ends) end();
    };
  }, [tab]);

  // biome-ignore lint/correctness/useExhaustiveDependencies: another token is another user
  useEffect(() => {
    if (isInFront) comeToFront(tab);
    else tab.state.setState({ inFront: false });
  }, [tab, isInFront, token]);

  return tab;
}

export const usePlanTabState = <Value>({ state }: PlanTab, pick: (state: PlanTabState) => Value) =>
  useStore(state, pick);
