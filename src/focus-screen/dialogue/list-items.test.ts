/*
 * Checks how stored history and the lines said in this session become one list of rows. Builders
 * make both inputs, and a reader turns each row into a short string, so an expectation shows
 * order, speaker and message id at a glance. The present is passed in as a fixed time, which keeps
 * the day labels steady.
 */
import type { ConversationLine, FocusDialogueHistoryMessage } from '@/focus-engine';
import { buildFocusDialogueListItems } from './list-items';

/**
 * Without a zone this is local time, like the messages' times, so the days fall the same wherever
 * the tests run.
 */
const NOW = Date.parse('2026-03-02T10:00:00');

const message = (
  id: number,
  senderType: 'USER' | 'BOT',
  text: string,
  createTime: string | null = '2026-03-02T09:00:00',
): FocusDialogueHistoryMessage => ({ id: String(id), senderType, text, createTime });

/**
 * The index serves as clientOrder and as the seconds, so lines follow each other from 09:30:00.
 * There is room for ten.
 */
const lines = (...texts: string[]): ConversationLine[] =>
  texts.map((text, clientOrder) => ({
    from: text.startsWith('> ') ? 'person' : 'companion',
    text: text.replace('> ', ''),
    clientOrder,
    createTime: `2026-03-02T09:30:0${clientOrder}`,
  }));

/** "> hello (42)" for the user's message 42, "[03/02]" for a day. */
const read = (history: FocusDialogueHistoryMessage[], said: ConversationLine[] = []) =>
  buildFocusDialogueListItems(history, said, NOW).map((item) => {
    if (item.type === 'separator') return `[${item.label}]`;
    if (item.type === 'lecture-context') return `card ${item.title}`;
    // A line that the history doesn't know has an empty id and reads without brackets.
    return `${item.isUser ? '> ' : ''}${item.text}${item.messageId && ` (${item.messageId})`}`;
  });

// Each case gives a name, the history, the lines said and the rows expected. In the third, the
// companion's single character stands twice under id 3, while the user's is still merged into 4.
test.each([
  [
    'words said here stand once, under the id that the history knows',
    [message(42, 'USER', 'hello')],
    lines('> hello'),
    ['> hello (42)'],
  ],
  [
    'of equal lines the first takes the latest record',
    [message(7, 'BOT', 'Go on.'), message(9, 'BOT', 'Go on.')],
    lines('Go on.', 'Go on.'),
    ['Go on. (9)', 'Go on. (7)'],
  ],
  [
    'a single character of the companion hides nothing',
    [message(3, 'BOT', '好'), message(4, 'USER', '好')],
    lines('好', '> 好'),
    ['好 (3)', '好 (3)', '> 好 (4)'],
  ],
  [
    'a card is no bubble, and stands once',
    [message(5, 'BOT', '__FOCUS_LECTURE_CONTEXT_CARD__:{"title":"Rivers","materialId":"8"}')],
    lines('__FOCUS_LECTURE_CONTEXT_CARD__:{"title":"Rivers","materialId":"8"}'),
    ['card Rivers'],
  ],
])('%s', (_, history, said, expected) => {
  expect(read(history, said).filter((text) => !text.startsWith('['))).toEqual(expected);
});

test('lines fall among the history by their time, and what has none stays where it was', () => {
  const history = [
    message(1, 'BOT', 'early'),
    message(2, 'BOT', 'untimed', null),
    message(3, 'BOT', 'late', '2026-03-02T09:40:00'),
  ];
  // 09:30 falls between 09:00 and 09:40, and the untimed message stays behind its neighbour.
  expect(read(history, lines('between'))).toEqual([
    '[Today]',
    'early (1)',
    'untimed (2)',
    'between',
    'late (3)',
  ]);
});

test('each day is named once', () => {
  const history = [
    message(1, 'BOT', 'a', '2025-12-31T23:00:00'),
    message(2, 'BOT', 'b', '2026-02-28T08:00:00'),
    message(3, 'BOT', 'c', '2026-03-01 23:59:00'),
    message(4, 'BOT', 'd', '2026-03-02T00:01:00'),
    message(5, 'BOT', 'e', null),
    message(6, 'BOT', 'f', '2026-03-02T00:02:00'),
  ];
  // "c" and "d" are two minutes apart but on different days. The untimed "e" neither gets a label
  // nor makes "f" name today again.
  expect(read(history).filter((text) => text.startsWith('['))).toEqual([
    '[2025/12/31]',
    '[02/28]',
    '[Yesterday]',
    '[Today]',
  ]);
});

test('what is said again today stands at the end, not where it was said before', () => {
  const history = [
    message(1, 'USER', 'go on', '2026-03-01T09:00:00'),
    message(2, 'BOT', 'With pleasure.', '2026-03-01T09:00:01'),
  ];
  // The line takes the id of yesterday's record but keeps its own time, 09:30 today.
  expect(read(history, lines('> go on')).slice(-2)).toEqual(['[Today]', '> go on (1)']);
});
