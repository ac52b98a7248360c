/*
 * Checks the texts for favor and endorphins with odd balances and changes.
 */
import { endorphinText, favorText } from './metrics';

// A missing change counts as 0, but an unreadable one as 1, hence (+0) and (-1).
test.each([
  ['a success only ever gains', { success: true, favorChange: -3, totalFavor: 12 }, '12 (+3)'],
  ['a failure only ever costs', { success: false, favorChange: 2, totalFavor: '12' }, '12 (-2)'],
  ['nothing told changes nothing', { success: false, totalFavor: 12 }, '12 (+0)'],
  ['nonsense is the least', { success: false, favorChange: 'x', totalFavor: 'y' }, '0 (-1)'],
])('favor: %s', (_, params, text) => {
  expect(favorText(params)).toBe(text);
});

// Null and '' drop the brackets, while a known 0 keeps them.
test.each([
  ['1 305', 6, '1305 (+6)'],
  [12.9, 0, '12 (+0)'],
  [305, null, '305'],
  ['305', '', '305'],
  [305, '-2', '305 (-2)'],
  [undefined, 1.5, '0 (+1.5)'],
])('endorphin: a balance of %p and a change of %p read %p', (balance, change, text) => {
  expect(endorphinText(balance, change)).toBe(text);
});
