/*
 * Pins down how `fill` words, shortens or withholds a line, and how a bag deals out lines without
 * saying one twice running.
 */
import { createBags, fill } from './lines';

test.each([
  ['{days} in a row.', { days: 5 }, '5 days in a row.'],
  ['{days} in a row.', { days: 1 }, 'One day in a row.'],
  ['{days} in a row.', { days: 0 }, ''],
  ['“{task}.” {minutes}.', { task: 'Read {days}', minutes: 25 }, '“Read {days}.” 25 minutes.'],
  [
    '“{task}”, all of it.',
    { task: 'Write '.repeat(80) },
    `“${'Write '.repeat(6).trim()}…”, all of it.`,
  ],
  ['Your {gift}.', { gift: '$& daisy' }, 'Your $& daisy.'],
])('%s with %o says %j', (line, facts, said) => {
  expect(fill(line, facts, 'en')).toBe(said);
});

test('every line comes once before one comes again, also while others fit for a moment', () => {
  // A fixed 0.5 makes the draws repeatable: index 1 of three gives b, then c, then a. The refill
  // leaves out a, the last one said.
  const draw = createBags(() => 0.5);
  const lines = ['a', 'b', 'c'];
  const first = lines.map(() => draw('lamp', lines));
  expect([...first].sort()).toEqual(lines);
  expect(draw('lamp', lines)).not.toBe(first[2]);
  expect(draw('lamp', ['d'])).toBe('d');
  expect(draw('lamp', [])).toBe('');
});
