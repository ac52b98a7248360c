/*
 * Holds the burst to exact positions on a screen 390 points wide; another seed, range or order of
 * pieces changes these figures.
 */
import { buildSuccessConfettiPieces } from './confetti';

test('the burst looks the same every time', () => {
  const pieces = buildSuccessConfettiPieces(390);
  // Piece i starts by i % 3: left edge, right edge, above.
  const [left, right, above] = pieces;

  expect(pieces).toHaveLength(94);
  expect(left!.startX).toBeCloseTo(12.257, 3);
  expect(left!.startY).toBeCloseTo(173.774, 3);
  expect(left!.endX).toBeCloseTo(276.082, 3);
  expect(left!.endY).toBeCloseTo(583.902, 3);
  expect(right!.startX).toBeCloseTo(376.578, 3);
  expect(right!.startY).toBeCloseTo(208.657, 3);
  expect(right!.endX).toBeLessThan(right!.startX);
  expect(above!.startX).toBeCloseTo(109.993, 3);
  expect(above!.startY).toBeCloseTo(35.055, 3);
  // Round pieces have their size as radius, at least 6, the others 1.5, so 2 divides them.
  expect(pieces.filter(({ borderRadius }) => borderRadius > 2)).toHaveLength(23);
});
