/*
 * Works out the app's state from the page's visibility and the state last given to placeApp; both
 * causes go through tell, which passes on real changes only.
 */
import type { AppStateName, appState as phoneAppState } from './app-state';

export type { AppStateName };

let placed: AppStateName = 'active';
let lastState: AppStateName = 'active';
const listeners = new Set<(state: AppStateName) => void>();

/**
 * A hidden page wins: with 'inactive' placed it gives 'background', and 'inactive' again once
 * visible.
 */
const current = (): AppStateName =>
  globalThis.document?.visibilityState === 'hidden' ? 'background' : placed;

function tell() {
  const state = current();
  if (state === lastState) return;
  lastState = state;
  // The copy keeps this round's listeners fixed while they subscribe or unsubscribe.
  for (const run of [...listeners]) run(state);
}

/** Where the simulated phone puts the app while its page is visible. */
export function placeApp(state: AppStateName) {
  placed = state;
  tell();
}

globalThis.document?.addEventListener('visibilitychange', tell);

export const appState: typeof phoneAppState = {
  current,
  onChange(run) {
    listeners.add(run);
    return () => listeners.delete(run);
  },
};
