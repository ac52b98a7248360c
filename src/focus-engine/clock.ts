import type { FocusEngine } from './engine';
import { follow } from './follow';
import { type ActiveTask, changeRunning } from './stage';

type Counted = Pick<ActiveTask, 'startedAt' | 'durationSeconds' | 'timerMode'>;

export function elapsedSeconds({ startedAt, durationSeconds, timerMode }: Counted, now: number) {
  const passed = Math.max(0, Math.floor((now - startedAt) / 1000));
  return timerMode === 'down' ? Math.min(passed, durationSeconds) : passed;
}

export function syncElapsedSeconds({ session, now }: FocusEngine) {
  const { stage, elapsedSeconds: known } = session.getState();
  if (stage.is !== 'running') return;
  const { task } = stage;
  const seconds = elapsedSeconds(task, now());
  if (seconds > known) session.setState({ elapsedSeconds: seconds });
  // A clock that was set back must neither take away what was focused nor stand still.
  if (seconds < known || task.startedAt > now()) {
    changeRunning(session, task.id, { task: { ...task, startedAt: now() - known * 1000 } });
  }
}

/** Counts from the start, never by adding ticks: a page that slept is right at its first tick. */
export const startElapsedTicker = (engine: FocusEngine) =>
  follow(
    engine.session,
    ({ stage }) => stage.is === 'running',
    (counting) => {
      if (!counting) return;
      syncElapsedSeconds(engine);
      const timer = setInterval(() => syncElapsedSeconds(engine), 250);
      return () => clearInterval(timer);
    },
  );
