/*
 * Checks how a length is read from text, fitted to the credit, typed digit by digit and slid. The
 * tables give plain inputs and results; types plays a row of key presses on one edit.
 */
import {
  beginEdit,
  commitEdit,
  lengthOf,
  normalizeUnlockDurationSeconds,
  parseUnlockDurationInput,
  selectedSeconds,
  shownLength,
  slideTo,
  typeDigits,
} from './unlock-length';

// Parts above 59 are carried over: "1:75" is 60 + 75 = 135. Without a colon the last two digits
// are seconds, so "130" is 90.
test.each([
  ['12:30', 750],
  ['1:75', 135],
  ['1:00:05', 3605],
  ['130', 90],
  ['5', 5],
  [' ', 0],
  ['1:2:3:4', 0],
  ['soon', 0],
])('"%s" is %i seconds', (text, seconds) => {
  expect(parseUnlockDurationInput(text)).toBe(seconds);
});

// An empty or unreadable value falls back to 30 seconds, which a credit of 20 cuts down to 20.
test.each([
  ['600', 300, 300],
  ['', 100, 30],
  ['never', 20, 20],
  ['90', 0, 0],
])('kept "%s" with a credit of %i opens at %i', (stored, credit, seconds) => {
  expect(normalizeUnlockDurationSeconds(stored, credit)).toBe(seconds);
});

/** What the box shows after each key. */
function types(from: number, credit: number, ...contents: string[]) {
  let length = beginEdit(lengthOf(from), credit);
  return contents.map((content) => {
    length = typeDigits(length, content, credit);
    // The dot at the end marks that the edit is over.
    return shownLength(length, credit) + (length.edit ? '' : '.');
  });
}

// "1500" fills the last place and ends the edit: 900 seconds fit into 3600 but are cut to 10:00 by
// a credit of 600. Four zeros are no length, so 00:30 returns. Deleting moves the place back and
// leaves the digits standing.
test.each([
  [3600, ['1', '15', '150', '1500'], ['10:30', '15:30', '15:00', '15:00.']],
  [600, ['1', '15', '150', '1500'], ['10:30', '15:30', '15:00', '10:00.']],
  [3600, ['0000'], ['00:30.']],
  [3600, ['1', '', '2'], ['10:30', '10:30', '20:30']],
])('with a credit of %i, %j shows %j', (credit, contents, shown) => {
  expect(types(30, credit, ...contents)).toEqual(shown);
});

test('a long unlock is typed in six digits, and who stops half-way keeps what stands there', () => {
  const length = typeDigits(beginEdit(lengthOf(3605), 9000), '02', 9000);
  expect(shownLength(length, 9000)).toBe('02:00:05');
  expect(selectedSeconds(commitEdit(length, 9000), 9000)).toBe(7205);
});

// 22.5 rounds to 23 in steps of one second. With steps of 30, 1836 becomes 61 steps, or 1830.
test.each([
  [45, 0.5, 23],
  [100, 0, 30],
  [100, 1, 90],
  [3600, 0.51, 1830],
])('of %i seconds the slider gives at %f %i', (credit, fraction, seconds) => {
  expect(selectedSeconds(slideTo(fraction, credit), credit)).toBe(seconds);
});
