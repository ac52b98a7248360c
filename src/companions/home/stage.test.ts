import { GARDEN, HILL, homeStage, PORTRAIT } from './stage';

test.each([
  ['a very small phone', 320, 512, 0, true],
  ['a small phone', 360, 564, 20, true],
  ['a phone', 390, 754, 47, false],
  ['a laptop', 430, 664, 0, false],
  ['a large phone', 430, 842, 59, false],
])('on %s nothing stands in the way of anything', (_, width, height, top, compact) => {
  const { start, gap, window, space, horizon } = homeStage({ width, height, top, compact });
  const portraits = start + GARDEN + gap + PORTRAIT;
  expect(start).toBeGreaterThanOrEqual(top);
  expect(window.y - window.radius - 9).toBeGreaterThanOrEqual(portraits);
  expect(window.radius).toBeGreaterThan(width * 0.27);
  // His feet stand above the first word, and three lines of words (one on a small phone) fit.
  expect(portraits + space).toBeGreaterThan(horizon + 40);
  expect(portraits + space + (compact ? 56 : 120)).toBeLessThanOrEqual(height - HILL);
});
