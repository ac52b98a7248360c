import type { FocusSession } from './session';
import { toId } from './task-record';

export type FocusSessionPhase =
  'idle' | 'preparing' | 'starting' | 'running' | 'resting' | 'ending';

export function phaseOf(session: FocusSession): FocusSessionPhase {
  if (session.ending) return 'ending';
  if (session.running) return session.resting ? 'resting' : 'running';
  if (session.sessionBusy || session.startTriggered) return 'starting';
  return session.preparing ? 'preparing' : 'idle';
}

export const companionId = ({ agent }: Pick<FocusSession, 'agent'>) =>
  toId(agent?.id ?? agent?.modelId);

export const plannedSeconds = ({ activeTask, durationMinutes }: FocusSession) =>
  activeTask?.durationSeconds ?? durationMinutes * 60;

export const currentTimerMode = ({ activeTask, timerMode }: FocusSession) =>
  activeTask?.timerMode ?? timerMode;

/** A count-up that has reached its plan may be finished at any time. */
export const isOvertime = (session: FocusSession) =>
  currentTimerMode(session) === 'up' && session.elapsedSeconds >= plannedSeconds(session);

/** What the clock on the screen shows. */
export function shownSeconds(session: FocusSession) {
  const counted = session.running ? session.elapsedSeconds : 0;
  return currentTimerMode(session) === 'up' ? counted : plannedSeconds(session) - counted;
}

/** For after every wait: is this still the session that the step belongs to? */
export const stillRuns = ({ activeTask, ending }: FocusSession, taskId: unknown) =>
  activeTask?.id === taskId && !ending;
