import { useEffect, useState } from 'react';
import { useStore } from 'zustand';
import * as companions from '@/companions';
import { auth, useAuth } from '@/core/auth';
import { navigate } from '@/core/navigation';
import { useT } from '@/core/texts/use-texts';
import { useScreenInFront } from '@/ui';
import {
  createHomelandState,
  type Homeland,
  type HomelandState,
  refreshAll,
  refreshDay,
  refreshMetric,
  remember,
} from './homeland';

const METRIC_MS = 5 * 60_000;
const DAY_MS = 2 * 60_000;
const RETRY_MS = 10_000;

const createHomeland = (): Homeland => ({
  state: createHomelandState(companions.getCachedHomelandFocusStatus()),
  account: auth.getState,
  data: companions,
  navigate,
});

/** The scene's state, kept in step with the user and the day for as long as it is open. */
export function useHomeland(): Homeland {
  const [home] = useState(createHomeland);
  const { token, userId } = useAuth();
  const inFront = useScreenInFront();
  const defaultName = useT()('小Zorbel');

  // biome-ignore lint/correctness/useExhaustiveDependencies: another token is another user
  useEffect(() => {
    remember(home);
  }, [home, token]);

  // biome-ignore lint/correctness/useExhaustiveDependencies: another user has another day
  useEffect(() => {
    if (!inFront) return;
    refreshAll(home, defaultName);
  }, [home, inFront, token, userId, defaultName]);

  useEffect(() => {
    const timers = [
      setInterval(refreshMetric, METRIC_MS, home),
      setInterval(refreshDay, DAY_MS, home),
    ];
    return () => timers.forEach(clearInterval);
  }, [home]);

  // Who comes here without a network shall not have to come back for the button, or for the sun.
  const ready = useHomelandState(home, (state) => state.actionReady);
  useEffect(() => {
    if (ready || !inFront) return;
    const timer = setInterval(refreshAll, RETRY_MS, home, defaultName);
    return () => clearInterval(timer);
  }, [home, ready, inFront, defaultName]);

  return home;
}

export const useHomelandState = <Value>(
  { state }: Homeland,
  pick: (state: HomelandState) => Value,
) => useStore(state, pick);
