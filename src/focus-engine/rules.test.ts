/*
 * Checks the small pure rules that the engine builds on: reading the server's records, shaping
 * texts and times, sorting media, guarding the token and coding the lock screen's state.
 */
import { resolveTaskTotalFavor } from './favor';
import { resolveLiveActivityState } from './live-activity';
import { normalizeLiveActivityAvatar, normalizeTargetMediaPair, tokenFor } from './media';
import { toDurationMinutes, toTaskStartedAt, toTaskTimerMode } from './task-record';
import {
  formatDuration,
  formatFocusTimeRange,
  joinChatLog,
  normalizeConversationMessages,
  sanitizeTaskText,
} from './texts';

/**
 * Consecutive ids of one length: four digits begin at 1000, 1001.
 */
const ids = (length: number, count: number) =>
  Array.from({ length: count }, (_, index) => String(10 ** (length - 1) + index));

test('what the server writes is read as leniently as it is written', () => {
  expect([2, '2', 'up', 1, '1', undefined].map(toTaskTimerMode)).toEqual([
    'up',
    'up',
    'up',
    'down',
    'down',
    'down',
  ]);
  // Fractions round to 25. Zero, null and the empty text all become the number 0 and are raised to
  // 1, while what is no number at all falls back to 30.
  expect([24.5, '25', 0, null, '', 'long', undefined].map(toDurationMinutes)).toEqual([
    25, 25, 1, 1, 1, 30, 30,
  ]);
  // Without a zone the time is read as local, and months count from 0, so 4 is May. The 9 below is
  // the fallback for unreadable times.
  const local = new Date(2024, 4, 1, 8, 30).getTime();
  expect(toTaskStartedAt(' 2024-05-01 08:30:00 ', 9)).toBe(local);
  expect(toTaskStartedAt('2024-05-01T08:30:00Z', 9)).toBe(Date.parse('2024-05-01T08:30:00Z'));
  expect([undefined, '', 'soon'].map((text) => toTaskStartedAt(text, 9))).toEqual([9, 9, 9]);
});

test("a companion's favor is the first number told", () => {
  expect(resolveTaskTotalFavor({ totalFavor: null, favor: 12 })).toBe(12);
  // A text that is no number is passed over, and 12.6 is rounded.
  expect(resolveTaskTotalFavor({ totalFavor: 'many', currentFavor: 12.6 })).toBe(13);
  expect(resolveTaskTotalFavor({ favor: -3 })).toBe(0);
  expect(resolveTaskTotalFavor(null)).toBeNull();
});

test('a chat log that is too long ends with a whole id, and no text in half a character', () => {
  // Four digits and a comma make 5, so 200 ids fill the 1000 exactly. With five digits the limit
  // falls inside the 167th id, which must go as a whole.
  expect(joinChatLog(ids(4, 300))).toHaveLength(1000);
  expect(
    joinChatLog(ids(5, 300))
      .split(',')
      .filter((id) => id && id.length !== 5),
  ).toEqual([]);
  expect(joinChatLog(['1', '2'])).toBe('1,2');
  // The emoji takes two units of the string, and a limit of 3 would cut it in half.
  expect(sanitizeTaskText(' a\0b😀', 3)).toBe('ab');
});

test('times as people read them', () => {
  // Minutes run on past 59: 7505 seconds are 125 minutes and 5 seconds.
  expect([-5, 3599.9, 7505, Number.NaN].map(formatDuration)).toEqual([
    '00:00',
    '59:59',
    '125:05',
    '00:00',
  ]);
  expect(formatFocusTimeRange(new Date(2026, 0, 1, 23, 50).getTime(), 1800)).toBe('23:50 - 00:20');
  // Only neighbours that are equal after trimming merge; the last "a" stays, because "b" stands
  // between.
  expect(normalizeConversationMessages(['a', ' a ', '', 4, 'b', 'a'])).toEqual(['a', 'b', 'a']);
});

test('a clip stays a clip, and what is none was meant as the picture', () => {
  expect(normalizeTargetMediaPair('', 'https://a/b.MP4?x=1')).toEqual({
    preview: '',
    video: 'https://a/b.MP4?x=1',
  });
  expect(normalizeTargetMediaPair('', 'https://a/b.jpg')).toEqual({
    preview: 'https://a/b.jpg',
    video: '',
  });
  expect(
    ['soul/a.png', 'data:image/png;base64,x', 'content://a'].map(normalizeLiveActivityAvatar),
  ).toEqual([expect.stringMatching(/^http.*\/soul\/a\.png$/), '', '']);
});

test("the session's token goes to our own server, and to none that only begins like it", () => {
  // The host is taken from a normalized path, so the test follows whatever server is configured.
  const own = normalizeLiveActivityAvatar('/files/a.png');
  const host = own.replace('/files/a.png', '');
  expect(tokenFor(own, 'secret')).toBe('secret');
  // The first two begin with the very text of our host, yet lead elsewhere: what stands before an
  // @ is user information, not a host. Comparing beginnings would not be enough.
  for (const foreign of [
    `${host}.example/a.png`,
    `${host}@example.com/a.png`,
    'https://example.com/a.png',
  ]) {
    expect(tokenFor(foreign, 'secret')).toBe('');
  }
});

test('the lock screen tells running from resting, and down from up', () => {
  const codes = [false, true].map((resting) => [
    resolveLiveActivityState('down', resting),
    resolveLiveActivityState('up', resting),
  ]);
  // The sign tells down from up, the size running from resting.
  expect(codes).toEqual([
    [1, -1],
    [10, -10],
  ]);
});
