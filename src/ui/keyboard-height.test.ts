/*
 * Checks keyboardHeight, each row giving the keyboard's top, the window's height, the screen's
 * height and the result.
 */
import { keyboardHeight } from './keyboard-height';

test.each([
  ['hidden, it takes nothing', 844, 844, 844, 0],
  ['it takes what lies below its top', 544, 844, 844, 300],
  ['a window that ends above the system’s bar begins there', 592, 592, 640, 48],
])('%s', (_, top, window, screen, expected) => {
  expect(keyboardHeight(top, window, screen)).toBe(expected);
});
