import type { Id } from '@/core/api';
import type { FocusPrepareExpiredEvent, TimerMode } from '@/platform/focus-mode-bridge';
import type { FocusSession, FocusSessionStore, StartLine } from './session';
import { toId } from './task-record';

/** The session's task on the server. */
export interface ActiveTask {
  id: Id;
  target: string;
  targetId: Id | null;
  durationSeconds: number;
  timerMode: TimerMode;
  startedAt: number; // epoch ms; a rest moves it forward
  restedSeconds: number;
}

export interface Rest {
  startedAtMs: number;
  endAtMs: number;
  grantedSeconds: number;
  leftSeconds: number;
}

/** Where a session stands. What cannot be at a stage has no place in it. */
export type Stage =
  | {
      is: 'idle';
      /** A start tap is being checked. */
      checking: boolean;
    }
  | {
      /** The seconds in which a start can still be called back. */
      is: 'preparing';
      id: string;
      untilMs: number;
      countdown: number;
      startLine: StartLine | null;
    }
  | {
      is: 'starting';
      id: string;
      /** The phone has counted too: a task that conflicts with the start may be its own. */
      phoneEvent: FocusPrepareExpiredEvent | null;
      /** By a sign-out. The start finds out, and undoes what it has done. */
      dropped: boolean;
    }
  | {
      is: 'running';
      task: ActiveTask;
      /** Not yet when the phone began the session: nobody was there. */
      greeted: boolean;
      /** Neither a rest nor the plan's end comes before a restored talk, or the end of a rest. */
      waitsFor: 'talk' | 'restriction' | null;
    }
  | { is: 'resting'; task: ActiveTask; rest: Rest }
  | {
      is: 'ending';
      task: ActiveTask;
      success: boolean;
      /** The phone's timer saw the end too: it has told the server, and perhaps said the praise. */
      phone: PhoneEnd | null;
    };

export interface PhoneEnd {
  finalized: boolean;
  audioPlayed: boolean;
}

type Running = Extract<Stage, { is: 'running' }>;

export const idle: Stage = { is: 'idle', checking: false };

/** The one way from stage to stage, in a single write: nobody sees half of a step. */
export const enter = (
  session: FocusSessionStore,
  stage: Stage,
  changes: Partial<FocusSession> = {},
) =>
  session.setState(({ stage: last, endedPreparation, endQuestion, elapsedSeconds }) => ({
    elapsedSeconds: 'task' in stage ? elapsedSeconds : 0,
    endQuestion: stage.is === 'ending' && endQuestion?.step === 'answered' ? endQuestion : null,
    endedPreparation: 'id' in last && !('id' in stage) ? last.id : endedPreparation,
    ...changes,
    stage,
  }));

/** On an idle screen only. Meanwhile a start tap does nothing. */
export async function whileChecking(
  session: FocusSessionStore,
  /** `isOver` tells whether something else has begun, or the person has left. */
  work: (isOver: () => boolean) => Promise<void>,
) {
  const { stage } = session.getState();
  if (stage.is !== 'idle' || stage.checking) return;
  const checking: Stage = { is: 'idle', checking: true };
  const isOver = () => session.getState().stage !== checking;
  enter(session, checking);
  try {
    await work(isOver);
  } finally {
    if (!isOver()) enter(session, idle);
  }
}

/** For after a wait: does nothing once the task runs no more. */
export function changeRunning(
  session: FocusSessionStore,
  taskId: Id,
  changes: Partial<Omit<Running, 'is'>>,
) {
  const { stage } = session.getState();
  if (stage.is !== 'running' || stage.task.id !== taskId) return;
  session.setState({ stage: { ...stage, ...changes } });
}

type Staged = Pick<FocusSession, 'stage'>;

export const taskOf = ({ stage }: Staged) => ('task' in stage ? stage.task : null);

export const phoneEndOf = ({ stage }: Staged) => (stage.is === 'ending' ? stage.phone : null);

/** For after every wait: is this still the session that the step belongs to? */
export const stillRuns = ({ stage }: Staged, taskId: unknown) =>
  'task' in stage && stage.task.id === taskId && stage.is !== 'ending';

/** From the preparation to the companion's last word. */
export const isWorking = ({ stage }: Staged) => stage.is !== 'idle';

export const companionId = ({ agent }: Pick<FocusSession, 'agent'>) =>
  toId(agent?.id ?? agent?.modelId);

export const plannedSeconds = (session: FocusSession) =>
  taskOf(session)?.durationSeconds ?? session.durationMinutes * 60;

export const currentTimerMode = (session: FocusSession) =>
  taskOf(session)?.timerMode ?? session.timerMode;

/** A count-up that has reached its plan may be finished at any time. */
export const isOvertime = (session: FocusSession) =>
  currentTimerMode(session) === 'up' && session.elapsedSeconds >= plannedSeconds(session);

/** What the clock on the screen shows. */
export const shownSeconds = (session: FocusSession) =>
  currentTimerMode(session) === 'up'
    ? session.elapsedSeconds
    : plannedSeconds(session) - session.elapsedSeconds;
