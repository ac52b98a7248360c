import type { AgentRecord } from './api/companions';
import type { PokeReply } from './api/dialogue';
import type { Id } from './api/wire';

/** Opens the focus dialogue with prepared content, of which there is exactly one. */
export interface FocusDialogueOpenRequest {
  soulId: Id | string;
  storyLearning?: { jobId: string; logId?: Id | null; concept: string; text: string };
  lectureLearning?: { materialId: Id | string; title: string; [more: string]: unknown };
  rebateModeExit?: {
    taskTarget?: string;
    modeState: string;
    focusTarget?: string;
    endorphinCost: number;
  };
}

/** Starts the session that the kickstart screen has prepared. */
export interface FocusKickstartStartRequest {
  soulId: Id | string | null;
  target: string;
  targetId: Id | string | null;
  startPoke: (PokeReply & { interactionType: number; audioPlayed: boolean }) | null;
}

/** A plan was saved, or something of it was done. */
export interface PlanChangedEvent {
  action: 'create' | 'update';
  at: number;
  ruleId?: Id;
}

/** A companion, perhaps in part, known by `id` or else `modelId`. */
export type AgentChange = Partial<AgentRecord>;

function channel<Payload = void>() {
  const listeners = new Set<(payload: Payload) => void>();
  return {
    emit(payload: Payload) {
      for (const listener of listeners) listener(payload);
    },
    /** Answers the function that ends it. */
    on(listener: (payload: Payload) => void) {
      listeners.add(listener);
      return () => void listeners.delete(listener);
    },
  };
}

export const { emit: emitAgentCreated, on: onAgentCreated } = channel<AgentRecord>();
export const { emit: emitAgentUpdated, on: onAgentUpdated } = channel<AgentChange>();
export const { emit: emitAgentDeleted, on: onAgentDeleted } = channel<Id>();
export const { emit: emitFocusDialogueOpenRequested, on: onFocusDialogueOpenRequested } =
  channel<FocusDialogueOpenRequest>();
export const { emit: emitFocusKickstartStartRequested, on: onFocusKickstartStartRequested } =
  channel<FocusKickstartStartRequest>();
export const { emit: emitGoalDraftPendingChanged, on: onGoalDraftPendingChanged } = channel();
export const { emit: emitTokenExpired, on: onTokenExpired } = channel();
/** A call was refused as that of nobody; only the user's own record tells whether it is so. */
export const { emit: emitTokenDoubted, on: onTokenDoubted } = channel();
export const { emit: emitPlanChanged, on: onPlanChanged } = channel<PlanChangedEvent>();
