/*
 * Plays app states and a clock to `syncUpdates` and checks which return to the app brings the
 * restart.
 */
import type { AppStateName } from './app-state';
import { updateService } from './update-service';
import { syncUpdates } from './update-sync';

/**
 * Holds the listener that `syncUpdates` registers, so the test can announce states itself.
 */
let tell: (state: AppStateName) => void;

jest.mock('./app-state', () => ({
  appState: {
    current: () => 'active',
    onChange(run: typeof tell) {
      tell = run;
      return () => {};
    },
  },
}));
jest.mock('./update-service', () => ({
  updateService: {
    checkForUpdate: async () => ({ download: async () => ({ install: async () => {} }) }),
    restartIfPending: jest.fn(async () => {}),
  },
}));

// The fake clock also moves `Date.now`, by which the time away is measured.
beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

test('newer code waits for a return from afar to an app in which nobody is busy', async () => {
  let busy = true;
  await syncUpdates('key', { minimumBackgroundMs: 5000, mayRestart: () => !busy });
  const { restartIfPending } = updateService;
  const comesBackAfter = (ms: number) => {
    tell('background');
    jest.advanceTimersByTime(ms);
    tell('active');
  };

  comesBackAfter(10_000);
  busy = false;
  // No `background` came before this return, so it counts as no absence, however long ago the last
  // one was.
  tell('inactive');
  tell('active');
  comesBackAfter(4000);
  expect(restartIfPending).not.toHaveBeenCalled();
  // Exactly the minimum is enough.
  comesBackAfter(5000);
  expect(restartIfPending).toHaveBeenCalledTimes(1);
});
