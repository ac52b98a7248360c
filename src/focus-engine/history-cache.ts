import type { FocusDialogueHistoryMessage } from './dialogue-history';
import {
  isLocalFocusDialogueHistoryMessage,
  mergeFocusDialogueHistoryMessages,
  normalizeFocusDialogueHistoryMessages,
  normalizeReusableFocusDialogueAudioUrl,
} from './dialogue-history';
import type { FocusEngine } from './engine';
import { follow } from './follow';
import { InteractionType } from './interaction-types';
import { addToHistory } from './lines';
import { companionId } from './phase';

const LENGTH = 160;

interface FocusDialogueHistoryCache {
  userId: string;
  soulId: string;
  messages: FocusDialogueHistoryMessage[];
  hasMore: boolean;
  nextBeforeId: string | null;
  timelineVersion: string | null;
  updatedAt: number;
}

const ownerOf = ({ account }: FocusEngine) => account().userId.trim() || 'guest';

/** Every user has a talk of his own with every companion. */
const cacheOf = (engine: FocusEngine) => {
  const soulId = companionId(engine.session.getState());
  const userId = ownerOf(engine);
  return soulId
    ? { key: `focus_dialogue_timeline_cache_v2:${userId}:${soulId}`, userId, soulId: `${soulId}` }
    : null;
};

export const persistableFocusDialogueHistoryCacheMessages = (messages: unknown) =>
  normalizeFocusDialogueHistoryMessages(messages)
    .slice(-LENGTH)
    .filter((message) => !isLocalFocusDialogueHistoryMessage(message));

/** The talk as this device knew it, until the server's first page replaces it. */
export async function openHistory(engine: FocusEngine) {
  const { session, storage, now } = engine;
  const cache = cacheOf(engine);
  if (!cache) return;
  const stored = await storage.getJson<FocusDialogueHistoryCache>(cache.key).catch(() => null);
  if (cacheOf(engine)?.key !== cache.key) return;
  const messages =
    stored?.soulId === cache.soulId
      ? persistableFocusDialogueHistoryCacheMessages(stored.messages)
      : [];
  session.setState(({ history }) => ({
    historyOf: cache.key,
    ...(messages.length > 0 && {
      history: {
        // What was said while it was read comes after it.
        messages: mergeFocusDialogueHistoryMessages(messages, history.messages),
        hasMore: Boolean(stored?.hasMore),
        nextBeforeId: stored?.nextBeforeId ?? null,
        timelineVersion: stored?.timelineVersion ?? null,
        loadedAt: now(),
      },
    }),
  }));
  addOpeningLine(engine);
}

function addOpeningLine(engine: FocusEngine) {
  const { session, account, now } = engine;
  const state = session.getState();
  const { firstLogId, firstMessage, firstAudioUrl } = state.opening;
  if (!firstLogId || !firstMessage) return;
  const audioUrl = normalizeReusableFocusDialogueAudioUrl(firstAudioUrl) || null;
  addToHistory(engine, {
    id: `chat:${firstLogId}`,
    userId: account().userId || undefined,
    soulId: companionId(state) ?? undefined,
    taskId: state.activeTask?.id ?? null,
    taskTarget: state.target.trim() || null,
    interactionType: InteractionType.ZORBEL_OPENING_SCENE,
    senderType: 'BOT',
    text: firstMessage,
    audioStatus: audioUrl ? 'ready' : 'none',
    audioUrl,
    createTime: new Date(now()).toISOString(),
  });
}

export const keepHistory = (engine: FocusEngine) =>
  follow(
    engine.session,
    ({ history }) => history,
    ({ messages, hasMore, nextBeforeId, timelineVersion }) => {
      const cache = cacheOf(engine);
      const kept = persistableFocusDialogueHistoryCacheMessages(messages);
      // Before it has been read, writing would lose what is in it.
      if (!cache || engine.session.getState().historyOf !== cache.key || !kept.length) return;
      const { key, userId, soulId } = cache;
      const record: FocusDialogueHistoryCache = {
        userId,
        soulId,
        messages: kept,
        hasMore,
        nextBeforeId,
        timelineVersion,
        updatedAt: engine.now(),
      };
      engine.storage.setJson(key, record).catch(() => {});
    },
  );
