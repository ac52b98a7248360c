/*
 * Checks that balances are cut toward zero and unreadable ones become '0'.
 */
import { endorphinBalance } from './balance';

test.each([
  [12.9, '12'],
  [-3.7, '-3'],
  [' 1 024 ', '1024'],
  ['1,024', '0'],
  ['', '0'],
  [undefined, '0'],
])('%p endorphins are shown as %s', (value, shown) => {
  expect(endorphinBalance(value)).toBe(shown);
});
