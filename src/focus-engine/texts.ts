import { cutText } from '@/core/cut-text';
import { colon, t } from '@/core/texts';
import type { ConversationLine } from './session';

export const sanitizeTaskText = (value: unknown, length: number) =>
  cutText(
    String(value ?? '')
      .replaceAll('\0', '')
      .trim(),
    length,
  );

const CHAT_LOG_LENGTH = 1000;

/** As many whole ids as fit: half an id would name another line. */
export function joinChatLog(ids: string[]) {
  const log = ids.join(',');
  const kept = log.slice(0, CHAT_LOG_LENGTH);
  const endsInId = log.length > CHAT_LOG_LENGTH && log[CHAT_LOG_LENGTH] !== ',';
  return endsInId ? kept.replace(/[^,]*$/, '') : kept;
}

/** A call that never reached the server, or whose answer never came. */
export const isTransportFailure = (error: unknown) =>
  (error as Error)?.name === 'AbortError' ||
  /abort|timed?\s*out|network request failed|fetch/.test(readErrorMessageLower(error));

export function readErrorMessageLower(error: unknown) {
  const { message, msg } = Object(error) as { message?: unknown; msg?: unknown };
  return String(typeof error === 'string' ? error : (message ?? msg ?? '')).toLowerCase();
}

const pad = (number: number) => String(number).padStart(2, '0');

/** "125:05" for two hours, five minutes and five seconds. */
export function formatDuration(seconds: number) {
  const whole = Number.isFinite(seconds) ? Math.max(0, Math.floor(seconds)) : 0;
  return `${pad(Math.floor(whole / 60))}:${pad(whole % 60)}`;
}

const clockTime = (ms: number) => {
  const date = new Date(ms);
  return `${pad(date.getHours())}:${pad(date.getMinutes())}`;
};

/** "09:05 - 09:30" */
export const formatFocusTimeRange = (startMs: number, seconds: number) =>
  `${clockTime(startMs)} - ${clockTime(startMs + seconds * 1000)}`;

/** Without what is no text, what is blank, and what repeats the line before it. */
export function normalizeConversationMessages(messages: unknown): string[] {
  const kept: string[] = [];
  for (const text of Array.isArray(messages) ? messages : []) {
    if (typeof text !== 'string' || !text.trim()) continue;
    if (text.trim() !== kept.at(-1)?.trim()) kept.push(text);
  }
  return kept;
}

/** The phone writes these where it has no line; they are no words of a companion's. */
export function normalizeFocusEndDisplayMessage(text: string, target: string) {
  const message = sanitizeTaskText(text, 500);
  const empty = [
    '',
    '专注结束',
    '专注结果已生成，点击查看。',
    `${target.trim()} 已完成，点击查看专注结果。`,
  ];
  return empty.includes(message) ? endNotice() : message;
}

const endNotice = () => t('专注已结束，但提醒文案生成失败。请打开Velmora查看结果。');

/**
 * What the companion said at an end. The notice that stands in for it is for those who are
 * elsewhere: it asks people to open the very app that they are looking at.
 */
export function wordsOfEnd(message?: string) {
  const said = message?.trim() ?? '';
  return said === endNotice() ? '' : said;
}

export type Words = Pick<ConversationLine, 'from' | 'text'>;

/** Marks a person's words wherever lines are kept as mere texts, or shown among the companion's. */
const personPrefix = () => t('我') + colon();

export const lineAsText = ({ from, text }: Words) =>
  from === 'person' ? personPrefix() + text : text;

export function lineFromText(written: string): Words {
  const prefix = [personPrefix(), '我：'].find((mark) => written.startsWith(mark)); // also in the language from before
  return prefix
    ? { from: 'person', text: written.slice(prefix.length) }
    : { from: 'companion', text: written };
}
