import type { PokeRequest } from '@/core/api';
import { STORAGE_KEYS } from '@/core/storage';
import { pause } from '@/core/waiting';
import { entersTalk, InteractionType } from '@/rules/moments';
import { enqueueTypewriterLine } from './conversation';
import {
  type FocusDialogueHistoryMessage,
  mergeFocusDialogueHistoryMessages,
  normalizeFocusDialogueMessageId,
  normalizeReusableFocusDialogueAudioUrl,
} from './dialogue-history';
import type { FocusEngine } from './engine';
import { isAway } from './presence';
import type { CompanionLine } from './session';
import { writeConversationSnapshot } from './snapshot';
import { companionId, taskOf } from './stage';
import { isTransportFailure } from './texts';
import { requestCompanionVoice } from './voice-channel';

interface Showing {
  /** Counts as said in this session, and enters the history. */
  log?: boolean;
  /** Is typed into the conversation. */
  append?: boolean;
  play?: boolean;
}

export interface LineFetchOptions extends Showing {
  timeout?: number; // seconds
  streamAudio?: boolean;
  restMinutes?: number;
  /** How long to let other lines go first that are on their way to be shown. */
  waitIfPendingMs?: number;
}

/** Answers null when there is no line, for whatever reason: the caller has words of its own. */
export async function fetchCompanionLine(
  engine: FocusEngine,
  interactionType: number,
  { log, append, play, waitIfPendingMs = 0, ...request }: LineFetchOptions = {},
): Promise<CompanionLine | null> {
  const { session } = engine;
  const visible = Boolean(log || append || play);
  const asked = session.getState();
  // What was asked for one session must not be said, nor counted, at its end or in the next.
  const isOver = () => {
    const state = session.getState();
    return (
      state.visit !== asked.visit ||
      taskOf(state)?.id !== taskOf(asked)?.id ||
      (state.stage.is === 'ending') !== (asked.stage.is === 'ending')
    );
  };

  if (visible) await otherVisibleLines(engine, waitIfPendingMs);
  if (visible && isOver()) return null;
  if (visible) countVisibleFetch(engine, 1);
  try {
    const reply = await ask(engine, interactionType, { ...request, focusDialogueVisible: visible });
    if (!reply || (visible && isOver())) return null;
    const line = { ...reply, interactionType };
    if (!isOver()) noteForShield(engine, line);
    if (visible) showCompanionLine(engine, line, { log, append, play });
    return line;
  } catch {
    return null;
  } finally {
    if (visible && !isOver()) countVisibleFetch(engine, -1);
  }
}

/** While one is on its way, lines that may wait let it go first. */
export const countVisibleFetch = ({ session }: FocusEngine, by: number) =>
  session.setState(({ visibleFetches }) => ({ visibleFetches: Math.max(0, visibleFetches + by) }));

async function otherVisibleLines({ session }: FocusEngine, patienceMs: number) {
  for (let waited = 0; waited < patienceMs; waited += 60) {
    if (session.getState().visibleFetches === 0) return;
    await pause(60);
  }
}

type Request = Pick<
  PokeRequest,
  'timeout' | 'streamAudio' | 'restMinutes' | 'focusDialogueVisible'
>;

/** A short wait that was in vain is worth one longer try. */
async function ask(engine: FocusEngine, interactionType: number, request: Request) {
  const { session, server, account } = engine;
  const soulId = companionId(session.getState());
  if (!soulId) return null;
  const send = (timeout = request.timeout) => {
    const { logIds } = session.getState();
    return server.poke({
      ...request,
      userId: account().userId || undefined,
      soulId,
      interactionType,
      streamAudio: Boolean(request.streamAudio),
      taskId: taskOf(session.getState())?.id,
      chatLog: logIds.join(','),
      timeout,
    });
  };
  try {
    return await send();
  } catch (error) {
    const { timeout = 0 } = request;
    if (!timeout || timeout > 6 || !isTransportFailure(error)) throw error;
    return send(Math.max(10, Math.floor(2 * timeout)));
  }
}

/** Over a restricted app the companion says the newest line there is, shown here or not. */
function noteForShield({ session }: FocusEngine, { text }: CompanionLine) {
  const state = session.getState();
  if (taskOf(state) && state.focusMode > 0 && text?.trim()) {
    session.setState({ shieldMessage: text.trim() });
  }
}

export function showCompanionLine(
  engine: FocusEngine,
  line: CompanionLine,
  { log = false, append = true, play = true }: Showing = {},
) {
  const { session, storage } = engine;
  const text = line.text?.trim();
  if (text) {
    session.setState({ latestLine: text, shieldMessage: text });
    storage.setString(shieldMessageKey(engine), text).catch(() => {});
  }
  if (log) logLine(engine, line);
  if (play) {
    const leaving = line.interactionType === InteractionType.ZORBEL_MINIMIZE_APP_AFTER_START;
    requestCompanionVoice(engine, {
      audio: line.audio,
      audioStreamPath: line.audioStreamPath,
      type: line.interactionType,
      words: text,
      anywhere: leaving && engine.platform() === 'android' && isAway(engine),
    });
  }
  if (append && text) enqueueTypewriterLine(engine, text);
}

/** A later session with the same companion begins with its last line. */
export const shieldMessageKey = ({ session }: FocusEngine) =>
  [STORAGE_KEYS.focusShieldMessage, companionId(session.getState())].filter(Boolean).join('_');

function logLine(engine: FocusEngine, line: CompanionLine) {
  const { session, server } = engine;
  const id = line.id ? String(line.id) : '';
  if (id && !session.getState().logIds.includes(id)) {
    session.setState(({ logIds }) => ({ logIds: [...logIds, id] }));
    writeConversationSnapshot(engine);
  }

  const message = historyMessage(engine, line);
  if (!message) return;
  // A line fetched ahead is hidden on the server until it has been shown.
  const isKnown =
    id && line.focusDialogueVisible === false
      ? server.consumeFocusDialogueChatLog({ messageId: `chat:${id}` })
      : Promise.resolve();
  const { visit } = session.getState();
  isKnown.then(
    () => visit === session.getState().visit && addToHistory(engine, message),
    () => {}, // it comes with the server's next page
  );
}

function historyMessage(engine: FocusEngine, line: CompanionLine) {
  const text = line.text?.trim();
  const told = line.focusDialogueMessageId ?? line.messageId ?? `chat:${line.id}`;
  const id = normalizeFocusDialogueMessageId(told);
  if (!id || !text || !entersTalk(line.interactionType)) return null;
  const { interactionType, audioUrl, audioStatus } = line;
  return messageNow(engine, { id, text, interactionType, audioUrl, audioStatus });
}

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
