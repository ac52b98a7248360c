/*
 * Narrows React Native's app states to three names, for the current state and for changes alike.
 */
import { AppState } from 'react-native';

export type AppStateName = 'active' | 'inactive' | 'background';

/**
 * Null and other states count as active: 'unknown' gives 'active'.
 */
const named = (state: string | null): AppStateName =>
  state === 'background' || state === 'inactive' ? state : 'active';

export const appState = {
  current: () => named(AppState.currentState),

  /** Tells of every change until the returned function is called. */
  onChange(run: (state: AppStateName) => void) {
    const listener = AppState.addEventListener('change', (state) => run(named(state)));
    return () => listener.remove();
  },
};
