/*
 * Builds dialogue messages from the engine's present state and merges them into the session's
 * history. Both functions work on one session: `messageNow` just reads it and returns a plain
 * object, while `addToHistory` replaces the message list and keeps the other history fields.
 */
import {
  type FocusDialogueHistoryMessage,
  mergeFocusDialogueHistoryMessages,
  normalizeReusableFocusDialogueAudioUrl,
} from './dialogue-history';
import type { FocusEngine } from './engine';
import { companionId, taskOf } from './stage';

/** What is said now, and by the companion if nothing else is told. */
export function messageNow(
  { session, account, now }: FocusEngine,
  {
    audioUrl,
    audioStatus,
    ...message
  }: Omit<FocusDialogueHistoryMessage, 'senderType'> & {
    senderType?: 'USER';
  },
): FocusDialogueHistoryMessage {
  const state = session.getState();
  const reusable = normalizeReusableFocusDialogueAudioUrl(audioUrl) || null;
  // The caller's fields are spread last, so a given `createTime` or `taskId` wins over the
  // default. The audio fields were taken out before: a reusable URL makes the status 'ready',
  // whatever was passed.
  return {
    userId: account().userId || undefined,
    soulId: companionId(state) ?? undefined,
    taskId: taskOf(state)?.id ?? null,
    taskTarget: (taskOf(state) ?? state).target.trim() || null,
    senderType: 'BOT',
    audioStatus: reusable ? 'ready' : (audioStatus ?? 'none'),
    audioUrl: reusable,
    createTime: new Date(now()).toISOString(),
    ...message,
  };
}

export const addToHistory = (
  { session }: FocusEngine,
  ...messages: FocusDialogueHistoryMessage[]
) =>
  session.setState(({ history }) => ({
    history: {
      ...history,
      messages: mergeFocusDialogueHistoryMessages(history.messages, messages),
    },
  }));
