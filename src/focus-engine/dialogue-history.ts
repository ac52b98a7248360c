import type { AudioStatus, FocusDialogueTimelineItem, Id } from '@/core/api';
import { textOf } from '@/core/foreign-values';
import { formatFocusDialoguePreviewMessage, parseLectureContextCard } from './lecture-card';

/**
 * A message of the talk with one companion. A field that a writer does not know is left out: null
 * would wipe what is known from before.
 */
export interface FocusDialogueHistoryMessage {
  id: string; // digits, "chat:" and a line's id, or an id of the timeline
  userId?: Id | string;
  soulId?: Id | string;
  taskId?: Id | null;
  taskTarget?: string | null;
  interactionType?: number;
  senderType: 'USER' | 'BOT';
  text: string;
  audioStatus?: AudioStatus;
  audioUrl?: string | null;
  audioDuration?: number | null;
  createTime?: string | null;
  timelineItemType?: 'message';
  timelineId?: string | null;
  source?: string | null;
  sourceId?: Id | string | null;
  role?: string | null;
}

export interface DialogueHistory {
  messages: FocusDialogueHistoryMessage[];
  hasMore: boolean;
  nextBeforeId: string | null;
  timelineVersion: string | null;
  /** When it last brought messages. */
  loadedAt: number;
}
export const emptyHistory: DialogueHistory = {
  messages: [],
  hasMore: false,
  nextBeforeId: null,
  timelineVersion: null,
  loadedAt: 0,
};

const LOCAL_PREFIX = 'local-lecture-context:';
export const localLectureCardId = (materialId: string) => LOCAL_PREFIX + materialId;
export const isLocalFocusDialogueHistoryMessage = ({
  id,
}: Pick<FocusDialogueHistoryMessage, 'id'>) => String(id).startsWith(LOCAL_PREFIX);

/** Messages with the same key are the same message. */
function buildFocusDialogueHistoryMessageMergeKey(message: FocusDialogueHistoryMessage) {
  const text = textOf(message.text);
  const timelineId = textOf(message.timelineId);
  if (timelineId) return `timeline:${timelineId}`;
  const id = String(message.id ?? '');
  const card = parseLectureContextCard(text);
  if (card) {
    if (id && !isLocalFocusDialogueHistoryMessage(message)) return `id:${id}`;
    return card.materialId
      ? `lecture-context:${card.materialId}`
      : `lecture-context-title:${card.title}`;
  }
  return id || [message.senderType, text, message.createTime ?? ''].join(':');
}

/** The newer record wins, but a voice that is known is never lost to one that lacks it. */
export function mergeFocusDialogueHistoryMessages(
  existing: FocusDialogueHistoryMessage[],
  incoming: FocusDialogueHistoryMessage[],
) {
  const merged = new Map<string, FocusDialogueHistoryMessage>();
  for (const message of [...existing, ...incoming]) {
    if (!textOf(message.text)) continue;
    const key = buildFocusDialogueHistoryMessageMergeKey(message);
    const older = merged.get(key);
    // What stays the same stays the same object, so that it is not drawn again.
    merged.set(key, older ? mergedMessage(older, message) : message);
  }
  return sortFocusDialogueHistoryMessages([...merged.values()]);
}

const mergedMessage = (
  older: FocusDialogueHistoryMessage,
  newer: FocusDialogueHistoryMessage,
): FocusDialogueHistoryMessage => ({
  ...older,
  ...newer,
  audioStatus: newer.audioStatus || older.audioStatus,
  audioUrl: newer.audioUrl?.trim() ? newer.audioUrl : older.audioUrl,
  audioDuration: newer.audioDuration ?? older.audioDuration,
});

export function normalizeFocusDialogueHistoryMessages(messages: unknown) {
  const kept = new Map<string, FocusDialogueHistoryMessage>();
  for (const message of Array.isArray(messages) ? messages : []) {
    const key = textOf(message?.text) && buildFocusDialogueHistoryMessageMergeKey(message);
    if (key && !kept.has(key)) kept.set(key, message);
  }
  return [...kept.values()];
}

/** A message without a readable time stays right behind its predecessor. */
function sortFocusDialogueHistoryMessages(messages: FocusDialogueHistoryMessage[]) {
  let time = Number.NEGATIVE_INFINITY;
  return messages
    .map((message) => {
      const own = Date.parse(message.createTime ?? '');
      if (Number.isFinite(own)) time = own;
      return { message, time };
    })
    .sort((a, b) => (a.time < b.time ? -1 : Number(a.time > b.time)))
    .map(({ message }) => message);
}

export function focusDialogueHistoryMessagesFromTimeline(items: unknown) {
  const messages = (Array.isArray(items) ? (items as FocusDialogueTimelineItem[]) : [])
    .filter(({ type, text }) => textOf(type) === 'message' && textOf(text))
    .map(
      (item): FocusDialogueHistoryMessage => ({
        id: focusDialogueTimelineSourceMessageId(item),
        userId: item.userId ?? undefined,
        soulId: item.soulId ?? undefined,
        taskId: item.taskId ?? null,
        taskTarget: item.taskTarget ?? null,
        interactionType: item.interactionType,
        senderType: textOf(item.role).toLowerCase() === 'user' ? 'USER' : 'BOT',
        text: textOf(item.text),
        audioStatus: item.audioStatus ?? 'none',
        audioUrl: item.audioUrl ?? null,
        audioDuration: item.audioDuration ?? null,
        createTime: item.createdAt ?? null,
        timelineItemType: 'message',
        timelineId: textOf(item.id) || null,
        source: item.source ?? null,
        sourceId: item.sourceId ?? null,
        role: item.role ?? null,
      }),
    );
  return normalizeFocusDialogueHistoryMessages(messages);
}

function focusDialogueTimelineSourceMessageId(item: Partial<FocusDialogueTimelineItem>) {
  const { messageId, sourceId, source, id } = item;
  if (String(messageId ?? '')) return String(messageId);
  if (!String(sourceId ?? '')) return String(id ?? '');
  return source === 'chat_log' ? `chat:${sourceId}` : String(sourceId);
}

/** Only a message with a usable id can be given a voice; empty for all others. */
export function normalizeFocusDialogueMessageId(id: unknown) {
  const [, chat = '', digits] = /^(chat:)?(\d+)$/i.exec(textOf(id)) ?? [];
  return digits ? chat.toLowerCase() + digits : '';
}

/** Empty for addresses that are good only once. */
export function normalizeReusableFocusDialogueAudioUrl(url: unknown) {
  const address = textOf(url);
  const once = /\/zorbel\/poke\/audio\/stream|streamid=/i.test(address);
  return !once && /^(https?|file):\/\//i.test(address) ? address : '';
}

/** What the collapsed card shows of a message: a companion's words only. */
export const formatFocusDialogueHistoryPreviewMessage = (
  message: FocusDialogueHistoryMessage | null | undefined,
) =>
  textOf(message?.senderType).toUpperCase() === 'BOT'
    ? formatFocusDialoguePreviewMessage(message?.text)
    : '';
