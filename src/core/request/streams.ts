/*
 * Gives each streamed conversation its path, body, time limit and reading of events, and leaves
 * the transfer to openEventStream. Pieces reach the caller's callbacks as they come, and the
 * promise gives the final result. The session is read when a stream starts, so a later change does
 * not touch one under way. The two companion talks also gather their pieces, to fill in a final
 * result that comes without text.
 */
import type { FocusDialogueStreamRequest, FocusDialogueStreamResult } from '../api/dialogue';
import type { GoalAiDialogueRequest, GoalAiDialogueResult } from '../api/goals';
import type { RebateModeChatRequest, RebateModeChatResult } from '../api/handover';
import type {
  FocusKickstartRequest,
  FocusKickstartResult,
  FocusKickstartStep,
} from '../api/kickstart';
import { isRecord, textOf } from '../foreign-values';
import { getCurrentLanguage, t } from '../texts';
import { getSession, identityExtras } from '.';
import { openEventStream, type StreamCancelToken } from './event-stream';

export type { StreamCancelToken };

export interface KickstartCallbacks {
  onOpeningDelta?: (text: string) => void;
  onStep?: (step: FocusKickstartStep) => void;
  onStepDelta?: (delta: { index: number; text: string }) => void;
  onFinal?: (result: FocusKickstartResult) => void;
}

export interface TalkCallbacks<Result> {
  onDelta?: (text: string) => void;
  onFinal?: (result: Result) => void;
}

const headers = { Accept: 'text/event-stream' };
/**
 * An error event may carry an object or plain words. Whatever is empty here gets its wording
 * further on.
 */
const refusal = (data: unknown) => (isRecord(data) ? data.message : data);

/** Breaks a task into steps. */
export const focusKickstartStream = (
  body: FocusKickstartRequest,
  { onOpeningDelta, onStep, onStepDelta, onFinal }: KickstartCallbacks = {},
  { cancelToken }: { cancelToken?: StreamCancelToken } = {},
) =>
  openEventStream<FocusKickstartResult>({
    path: '/zorbel/task/kickstart/stream',
    body: { ...body, ...identityExtras(getSession()) },
    headers,
    timeoutMs: 65_000,
    on: {
      opening_delta: telling(onOpeningDelta),
      step(data) {
        const step = { title: field(data, 'title'), description: field(data, 'description') };
        // Both parts are needed: a step with a blank title or description is dropped without a
        // word.
        if (step.title && step.description) onStep?.(step);
      },
      // The index is read per event, and telling skips empty text. An index such as "x" gives NaN
      // and so becomes 0.
      step_delta: (data) =>
        telling((text) => onStepDelta?.({ index: Number(field(data, 'index')) || 0, text }))(data),
    },
    onFinal: (result) => onFinal?.(result),
    refusal,
    cancelToken,
  });

/** Plans a goal in a talk. */
export const goalAiDialogueStream = (
  body: GoalAiDialogueRequest,
  { onDelta, onFinal }: TalkCallbacks<GoalAiDialogueResult> = {},
) =>
  openEventStream<GoalAiDialogueResult>({
    path: '/zorbel/goal/ai/dialogue/stream',
    body: { ...body, ...identityExtras(getSession()) },
    headers,
    timeoutMs: 65_000,
    on: { delta: telling(onDelta) },
    // Nothing is gathered from the deltas here, so a result without text stays without.
    onFinal: (result) => onFinal?.(result),
    refusal,
  });

/** Talks with the companion of a session. */
export const pokeFocusDialogueStream = (
  body: FocusDialogueStreamRequest,
  callbacks: TalkCallbacks<FocusDialogueStreamResult> = {},
) =>
  openEventStream<FocusDialogueStreamResult>({
    path: '/zorbel/poke/focus-dialogue/stream',
    body: { ...spoken(body), interactionType: body.interactionType ?? 551 },
    headers,
    timeoutMs: 70_000,
    ...collected(callbacks),
    refusal,
    interruption: t('网络连接已中断，请重试'),
  });

/** Talks with a companion that keeps the phone. */
export function sendRebateModeChatStream(
  body: RebateModeChatRequest,
  callbacks: TalkCallbacks<RebateModeChatResult> = {},
) {
  const { token } = getSession();
  return openEventStream<RebateModeChatResult>({
    path: '/zorbel/rebateMode/chat/stream',
    body: { ...spoken(body), flowVersion: 2 },
    headers: token ? { Authorization: `Bearer ${token}` } : {},
    timeoutMs: 30_000,
    separator: /\r?\n\r?\n/,
    ...collected(callbacks),
    // Plain words from the server are not passed on; only an object's message is, and an empty one
    // gives way to the fixed text.
    refusal: (data) => (isRecord(data) && data.message) || 'Stream failed',
  });
}

/** Adds the language and who speaks; a user whom the caller names stays. */
function spoken<Body extends { language?: string | null; userId?: unknown }>(body: Body) {
  // The spread comes first, so the session's token replaces one in the body, whereas its user id
  // only fills a gap. Without a session neither field is added.
  const { token, userId } = getSession();
  return {
    ...body,
    language: body.language ?? getCurrentLanguage(),
    ...(token && { token }),
    ...(userId && !body.userId && { userId }),
  };
}

/** Hands the reply over in pieces, and whole where the end does not repeat it. */
function collected<Result extends { text: string }>({ onDelta, onFinal }: TalkCallbacks<Result>) {
  // Belongs to one call of collected, so streams running side by side do not mix their replies.
  let reply = '';
  return {
    on: {
      delta: telling((text) => {
        // Gathered even if nobody listens to the pieces, since the end may need it.
        reply += text;
        onDelta?.(text);
      }),
    },
    onFinal(result: Result) {
      // Written into the result before onFinal runs, so the callback sees the full text. A final
      // text of " " counts as missing: after "Hello " and "Ada" it becomes "Hello Ada".
      if (!result.text?.trim() && reply) result.text = reply;
      onFinal?.(result);
    },
  };
}

/**
 * Wraps a text callback as an event handler. Both {"text":"Hi"} and a bare Hi give "Hi"; null or
 * an object without text gives "", which is not told.
 */
const telling = (run?: (text: string) => void) => (data: unknown) => {
  const text = String((isRecord(data) ? data.text : data) ?? '');
  if (text) run?.(text);
};

/**
 * Data that is no object has no fields, so each reads as empty instead of throwing.
 */
const field = (data: unknown, name: string) => (isRecord(data) ? textOf(data[name]) : '');
