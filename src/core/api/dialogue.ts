/*
 * Calls and types for what a companion says: `poke` asks for a line, the timeline reads the
 * history page by page, and two smaller calls act on one message by its id. `poke` fills in the
 * app's language and turns the caller's seconds into the time limit of the request. The ids in
 * lines and timeline items are what the message calls take.
 */
import { request } from '../request';
import { getCurrentLanguage } from '../texts';
import type { ByUser, Empty, Id, Iso } from './wire';

export type AudioStatus = 'none' | 'generating' | 'ready' | 'failed';

export interface PokeRequest extends ByUser {
  soulId: Id;
  interactionType: number;
  language?: string | null; // the app's own when missing
  taskId?: Id;
  taskTarget?: string;
  userMessage?: string;
  chatLog?: string; // ids of the session's lines, joined by ","
  streamAudio?: boolean;
  focusDialogueVisible?: boolean;
  hideToast?: 1;
  restMinutes?: number;
  planRuleId?: Id;
  timeout?: number; // seconds within which the server must answer
}

/** A companion's line. */
export interface PokeReply {
  id: Id;
  text: string;
  audio?: string; // base64
  audioUrl?: string;
  audioStreamPath?: string;
  audioStatus?: AudioStatus;
  messageId?: string;
  focusDialogueMessageId?: string;
  focusDialogueVisible: boolean;
  gift?: string;
}

export interface FocusDialogueTimelineItem {
  id: string;
  type: 'message' | 'event';
  role: 'user' | 'assistant';
  text: string;
  messageId?: string;
  source?: 'chat_log';
  sourceId?: Id;
  userId: Id;
  soulId: Id;
  taskId: Id | null;
  taskTarget: string | null;
  interactionType: number;
  audioStatus: AudioStatus;
  audioUrl: string | null;
  audioDuration: number | null;
  createdAt: Iso;
}

export interface FocusDialogueTimelinePage {
  items: FocusDialogueTimelineItem[]; // oldest first
  hasMore: boolean;
  /**
   * `TimelineRequest.beforeId` takes no null, so check this before passing it back for the next
   * page.
   */
  nextBeforeId: string | null;
  timelineVersion: string;
  lectureLearning?: { soulId: Id; materialId: Id; title: string; createdAt: Iso };
  rebateMode?: { canFreeAbandon: boolean; returned: boolean; handedOverAt?: number };
}

export interface FocusDialogueStreamRequest extends ByUser {
  soulId: Id;
  interactionType?: 551 | 552; // before a session, during one
  userMessage: string;
  focusDialogueContext: { senderType: 'USER' | 'BOT'; text: string }[];
  chatLog?: string;
  taskId?: Id;
  taskTarget?: string;
  storyLearningLogId?: Id;
  language?: string | null;
  timeout?: number;
}

export interface FocusDialogueStreamResult {
  text: string;
  id: Id;
  /**
   * Code that must also work with an older server falls back from this to `messageId`, and from
   * the user's id to `userMessageId`.
   */
  focusDialogueMessageId: string;
  focusDialogueUserMessageId: string;
  /** What an older server calls them. */
  messageId?: string;
  userMessageId?: string;
  audioUrl?: string;
  audioStatus?: AudioStatus;
  gift?: string;
}

/**
 * `audioUrl` is optional whatever the status, so look at both before playing.
 */
export interface MessageAudio {
  status: 'generating' | 'ready' | 'blocked' | 'failed';
  audioUrl?: string;
  audioDuration?: number;
  roleToneMessage?: string;
  message?: string;
}

export interface TimelineRequest {
  soulId: Id | string;
  beforeId?: string;
  limit?: number;
}

/**
 * `language` comes after the spread, so it replaces a null from the caller, while an empty string
 * stays. `timeout` remains in the body for the server and also limits the request on this side.
 */
export const poke = (body: PokeRequest) =>
  request<PokeReply>('/zorbel/poke', {
    body: { ...body, language: body.language ?? getCurrentLanguage() },
    timeoutMs: pokeTimeoutMs(body.timeout),
  });

/**
 * Takes unknown and converts it, so numeric text works as well. 2.5 gives 2500 ms and 0.4 gives
 * 1000, the least allowed. A missing, zero, negative or infinite value yields undefined, which
 * leaves the limit to `request`.
 */
function pokeTimeoutMs(timeout: unknown) {
  const seconds = Number(timeout);
  return Number.isFinite(seconds) && seconds > 0
    ? Math.max(1000, Math.floor(seconds * 1000))
    : undefined;
}

/** Shows a hidden line, "chat:" and its id, in the history from now on. */
export const consumeFocusDialogueChatLog = ({ messageId }: { messageId: string }) =>
  request<Empty>('/zorbel/poke/focus-dialogue/consume-chat-log', {
    body: { messageId },
    timeoutMs: 10_000,
  });

/**
 * Picks out `messageId`, so a caller may pass a whole timeline item without its other fields being
 * sent. An item's `messageId` is optional and has to be checked first.
 */
export const requestFocusDialogueMessageAudio = ({ messageId }: { messageId: string }) =>
  request<MessageAudio>('/zorbel/poke/focus-dialogue/message-audio', { body: { messageId } });

export function getFocusDialogueTimeline({ soulId, beforeId, limit }: TimelineRequest) {
  const query = [`soulId=${encodeURIComponent(soulId)}`];
  // Tested for truth, so an empty id or a limit of 0 is left out instead of being sent as a blank
  // or zero parameter.
  if (beforeId) query.push(`beforeId=${encodeURIComponent(beforeId)}`);
  if (limit) query.push(`limit=${encodeURIComponent(limit)}`);
  return request<FocusDialogueTimelinePage>(
    `/zorbel/poke/focus-dialogue/timeline?${query.join('&')}`,
    { method: 'GET', timeoutMs: 10_000 },
  );
}
