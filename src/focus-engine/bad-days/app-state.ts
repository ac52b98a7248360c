import type { AppStateName } from '@/platform/app-state';

const listeners = new Set<(state: AppStateName) => void>();
let current: AppStateName = 'active';

/** In the place of the platform's: here the simulated phone moves the app. */
export const appState = {
  current: () => current,
  onChange(run: (state: AppStateName) => void) {
    listeners.add(run);
    return () => void listeners.delete(run);
  },
  moveTo(state: AppStateName) {
    if (state === current) return;
    current = state;
    for (const run of [...listeners]) run(state);
  },
};
