import type { FocusEngine } from './engine';
import { follow } from './follow';
import type { ActiveTask } from './session';

type Counted = Pick<ActiveTask, 'startedAt' | 'durationSeconds' | 'timerMode'>;

export function elapsedSeconds({ startedAt, durationSeconds, timerMode }: Counted, now: number) {
  const passed = Math.max(0, Math.floor((now - startedAt) / 1000));
  return timerMode === 'down' ? Math.min(passed, durationSeconds) : passed;
}

export function syncElapsedSeconds({ session, now }: FocusEngine) {
  const { running, resting, activeTask, elapsedSeconds: known } = session.getState();
  if (!running || resting || !activeTask) return;
  const seconds = elapsedSeconds(activeTask, now());
  if (seconds > known) session.setState({ elapsedSeconds: seconds });
  // A clock that was set back must neither take away what was focused nor stand still.
  if (seconds < known || activeTask.startedAt > now()) {
    session.setState({ activeTask: { ...activeTask, startedAt: now() - known * 1000 } });
  }
}

/** Counts from the start, never by adding ticks: a page that slept is right at its first tick. */
export const startElapsedTicker = (engine: FocusEngine) =>
  follow(
    engine.session,
    ({ running, resting }) => running && !resting,
    (counting) => {
      if (!counting) return;
      syncElapsedSeconds(engine);
      const timer = setInterval(() => syncElapsedSeconds(engine), 250);
      return () => clearInterval(timer);
    },
  );
