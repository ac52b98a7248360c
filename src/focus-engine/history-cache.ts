/*
 * Keeps the newest part of each talk on the device and brings it back when the user or companion
 * changes. followHistory watches the key and opens the stored talk, while keepHistory writes the
 * history back whenever it changes. Both rely on historyOf in the session: it names the talk that
 * has been read, and while it is empty nothing is written.
 */
import { InteractionType } from '@/rules/moments';
import type { FocusDialogueHistoryMessage } from './dialogue-history';
import {
  emptyHistory,
  isLocalFocusDialogueHistoryMessage,
  mergeFocusDialogueHistoryMessages,
  normalizeFocusDialogueHistoryMessages,
} from './dialogue-history';
import type { FocusEngine } from './engine';
import { follow } from './follow';
import { addToHistory, messageNow } from './history';
import { companionId } from './stage';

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

/** Every user has a talk of his own with every companion; empty as long as there is none. */
export function historyKey(engine: FocusEngine) {
  const soulId = companionId(engine.session.getState());
  return soulId ? `focus_dialogue_timeline_cache_v2:${ownerOf(engine)}:${soulId}` : '';
}

/**
 * The cut comes before the filter, so fewer than 160 may remain: with 10 local messages among the
 * last 160, 150 are stored.
 */
const persistableFocusDialogueHistoryCacheMessages = (messages: unknown) =>
  normalizeFocusDialogueHistoryMessages(messages)
    .slice(-LENGTH)
    .filter((message) => !isLocalFocusDialogueHistoryMessage(message));

/** The talk as this device knew it, until the server's first page replaces it. */
async function openHistory(engine: FocusEngine, key: string) {
  const { session, storage, now } = engine;
  // The former talk goes at once, before the slow read, so that it is not shown under the new
  // companion. The empty historyOf holds back keepHistory meanwhile.
  session.setState({ history: emptyHistory, historyOf: '' });
  if (!key) return;
  const stored = await storage.getJson<FocusDialogueHistoryCache>(key).catch(() => null);
  // The user or companion may have changed during the read. The opening for the new key then does
  // the work, and this one must not overwrite it.
  if (historyKey(engine) !== key) return;
  const messages =
    stored?.soulId === String(companionId(session.getState()))
      ? persistableFocusDialogueHistoryCacheMessages(stored.messages)
      : [];
  // The history is taken from the state at this moment, not from before the read. With nothing
  // stored it stays as it is, but historyOf is set all the same, or a new talk would never be
  // written.
  session.setState(({ history }) => ({
    historyOf: key,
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
  const { firstLogId, firstMessage, firstAudioUrl } = engine.session.getState().opening;
  if (!firstLogId || !firstMessage) return;
  const opening = messageNow(engine, {
    id: `chat:${firstLogId}`,
    interactionType: InteractionType.ZORBEL_OPENING_SCENE,
    text: firstMessage,
    audioUrl: firstAudioUrl,
  });
  addToHistory(engine, opening);
}

/** Another user or companion has another talk. */
export const followHistory = (engine: FocusEngine) =>
  follow(
    engine.session,
    () => historyKey(engine),
    (key) => {
      // Without a companion both are '' at the start, and nothing has to be opened.
      if (key !== engine.session.getState().historyOf) void openHistory(engine, key);
    },
  );

/**
 * Histories are compared by identity, so a change has to arrive as a new object to be written.
 */
export const keepHistory = (engine: FocusEngine) =>
  follow(
    engine.session,
    ({ history }) => history,
    ({ messages, hasMore, nextBeforeId, timelineVersion }) => {
      const { historyOf } = engine.session.getState();
      const kept = persistableFocusDialogueHistoryCacheMessages(messages);
      // Before it has been read, writing would lose what is in it.
      if (!kept.length || !historyOf || historyOf !== historyKey(engine)) return;
      const record: FocusDialogueHistoryCache = {
        userId: ownerOf(engine),
        soulId: String(companionId(engine.session.getState())),
        messages: kept,
        hasMore,
        nextBeforeId,
        timelineVersion,
        updatedAt: engine.now(),
      };
      // A failed write is let go, as the next change writes the whole record again.
      engine.storage.setJson(historyOf, record).catch(() => {});
    },
  );
