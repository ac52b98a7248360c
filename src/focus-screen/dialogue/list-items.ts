/*
 * Merges the stored history with the conversation's own lines into one list, oldest first, with a
 * date separator where the day changes. Each line looks for a history record with the same sender
 * and words and borrows its id and audio. History items whose words are also said here are then
 * dropped, and the rest are woven in by time. Apart from the cache of history items, everything is
 * computed anew on each call.
 */
import {
  type ConversationLine,
  type FocusDialogueHistoryMessage,
  normalizeFocusDialogueMessageId,
  parseLectureContextCard,
} from '@/focus-engine';
import { formatFocusDialogueDateSeparator } from './date-separator';

export interface MessageItem {
  type: 'message';
  key: string;
  text: string;
  isUser: boolean;
  isHistory: boolean;
  /** Empty for what the server doesn't know, or not yet. */
  messageId: string;
  audioUrl: string;
  interactionType?: number;
  time: number;
  /** The line of the conversation from which it comes. */
  clientOrder?: number;
}

export interface LectureItem {
  type: 'lecture-context';
  key: string;
  title: string;
  materialId: string | null;
  time: number;
}

export type FocusDialogueListItem =
  MessageItem | LectureItem | { type: 'separator'; key: string; label: string };

type Entry = MessageItem | LectureItem;

/** The history and, in their places among it, the lines that are said here; oldest first. */
export function buildFocusDialogueListItems(
  history: FocusDialogueHistoryMessage[],
  lines: ConversationLine[],
  now: number,
): FocusDialogueListItem[] {
  // Turning lines into items uses this index up, so it has to be built afresh for each list.
  const records = recordsByWords(history);
  const said = lines.map((line) => lineItem(line, records));
  const hidden = new Set(said.map(hiddenKey));
  const past = history.flatMap((message) => {
    const item = historyItem(message);
    return item && !hidden.has(hiddenKey(item)) ? [item] : [];
  });
  return withDates(inOrder(past, said), now);
}

/** Messages with the same sender and words are taken for the same. */
const buildFocusDialogueMessageMatchKey = (sender: 'USER' | 'BOT', text: string) =>
  `${sender}:${text.trim()}`;

type Records = Map<string, FocusDialogueHistoryMessage[]>;

function recordsByWords(history: FocusDialogueHistoryMessage[]) {
  const records: Records = new Map();
  for (const message of history) {
    // A message without a usable id is not offered, so a line either takes over a record with an
    // id or finds none.
    if (!normalizeFocusDialogueMessageId(message.id)) continue;
    const key = buildFocusDialogueMessageMatchKey(message.senderType, message.text);
    const known = records.get(key);
    if (known) known.push(message);
    else records.set(key, [message]);
  }
  return records;
}

function lineItem(line: ConversationLine, records: Records): Entry {
  const { from, text, clientOrder, createTime } = line;
  const isUser = from === 'person';
  const key = buildFocusDialogueMessageMatchKey(isUser ? 'USER' : 'BOT', text);
  // Each record is handed out once, so two lines with the same words never share an id; a line
  // beyond the number of records gets none.
  const record = records.get(key)?.pop();
  const time = Date.parse(createTime);
  const card = parseLectureContextCard(text);
  if (card) return { type: 'lecture-context', key: `line:${clientOrder}`, ...card, time };
  return {
    type: 'message',
    key: `line:${clientOrder}`,
    text,
    isUser,
    isHistory: false,
    messageId: normalizeFocusDialogueMessageId(record?.id),
    audioUrl: record?.audioUrl?.trim() ?? '',
    interactionType: record?.interactionType,
    time,
    clientOrder,
  };
}

/**
 * Keyed by the message object itself: a changed message has to arrive as a new object, because one
 * edited in place would keep its old item. The weak keys let dropped messages be collected.
 */
const historyItems = new WeakMap<FocusDialogueHistoryMessage, Entry>();

/** The same message gives the same item, so that nothing is drawn again. */
function historyItem(message: FocusDialogueHistoryMessage) {
  const known = historyItems.get(message);
  if (known) return known;
  const text = message.text.trim();
  if (!text) return null;
  const key = `message:${message.timelineId ?? message.id}`;
  const time = Date.parse(message.createTime ?? '');
  const card = parseLectureContextCard(text);
  const item: Entry = card
    ? { type: 'lecture-context', key, ...card, time }
    : {
        type: 'message',
        key,
        text,
        isUser: message.senderType === 'USER',
        isHistory: true,
        messageId: normalizeFocusDialogueMessageId(message.id),
        audioUrl: message.audioUrl?.trim() ?? '',
        interactionType: message.interactionType,
        time,
      };
  historyItems.set(message, item);
  return item;
}

/** What is said here hides the same words in the history, unless they are too short to tell. */
function hiddenKey(item: Entry) {
  if (item.type === 'lecture-context') return `${item.materialId ?? ''}:${item.title}`;
  const key = buildFocusDialogueMessageMatchKey(item.isUser ? 'USER' : 'BOT', item.text);
  // Below six characters, sender prefix included, the item itself is returned. A set compares
  // objects by identity, so it matches no other item: "BOT:a" hides nothing, "BOT:ok" does.
  return key.length > 5 ? key : item;
}

/** Both are in order; what has no readable time stays behind its predecessor. */
function inOrder(past: Entry[], said: Entry[]) {
  const entries: Entry[] = [];
  let next = 0;
  let latest = Number.NEGATIVE_INFINITY;
  for (const line of said) {
    // An unreadable time is NaN, which is falsy, so such a line counts as said at the latest time
    // so far. The maximum keeps that time from running backwards.
    latest = Math.max(latest, line.time || latest);
    // Negated because a comparison with NaN is false: undated history goes out behind its
    // predecessor, where "<=" would stop the loop. With history at 10, NaN and 30 and a line at
    // 20, the order is 10, NaN, line, 30. At equal times the history comes first.
    while (next < past.length && !(past[next]!.time > latest)) entries.push(past[next++]!);
    entries.push(line);
  }
  return entries.concat(past.slice(next));
}

function withDates(entries: Entry[], now: number) {
  const items: FocusDialogueListItem[] = [];
  let day = '';
  for (const entry of entries) {
    const date = formatFocusDialogueDateSeparator(entry.time, now);
    if (date && date.key !== day) {
      day = date.key;
      // The entry's key is part of it, so a day that comes back after another one still gets a key
      // of its own.
      items.push({ type: 'separator', key: `${day}:${entry.key}`, label: date.label });
    }
    items.push(entry);
  }
  return items;
}
