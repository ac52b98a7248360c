import { type FocusSession, plannedSeconds, taskOf } from '@/focus-engine';

const LEAVES = 12;

/** The first one opens when the work begins, the last one at its end. */
export function openLeaves(session: FocusSession) {
  if (!taskOf(session)) return 0;
  const grown = (session.elapsedSeconds * (LEAVES - 1)) / plannedSeconds(session);
  return Math.min(LEAVES, 1 + Math.floor(grown));
}

/** What the two are doing. The seconds before a session can still be called back, so it stays light. */
export function doingOf({ stage }: Pick<FocusSession, 'stage'>) {
  if (stage.is === 'resting') return 'rest';
  return 'task' in stage ? 'work' : 'talk';
}
