/*
 * Checks the scene's measures on three screens, and the bounds and middle of the drop count.
 */
import { homelandLayout } from './layout';
import { rainfall } from './rainfall';

test.each([
  ['a large phone', 390, 844, 47, 34],
  ['a small phone', 360, 640, 24, 0],
  ['the smallest one', 320, 568, 0, 0],
])('on %s no tool lies under the button', (_, width, height, top, bottom) => {
  const { tools, streak, action, poem } = homelandLayout({ width, height, top, bottom });
  expect(tools).toBeGreaterThan(streak + 32);
  // On the smallest phone the tools end at 230 + 253 = 483, and the button begins at 568 - 84 =
  // 484.
  expect(tools + 4 * 61 + 3 * 3).toBeLessThanOrEqual(height - action.bottom - action.height);
  expect(poem.card).toBeLessThan(width - 64);
});

test.each([
  [360, 800, 198],
  [320, 568, 160],
  [1024, 1366, 720],
])('%d by %d points get %d drops', (width, height, drops) => {
  expect(rainfall(width, height)).toHaveLength(drops);
});
