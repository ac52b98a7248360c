/*
 * Pins the random sequence and the places drawn from it, then tries 51 seeds across the range for
 * values outside the frame.
 */
import { buildPoetryPositions, buildPoetryStars, createSeededRandom } from './placing';

test('a seed always draws the same', () => {
  const random = createSeededRandom(1);
  expect([random(), random()]).toEqual([0.6270739405881613, 0.002735721180215478]);
});

test('lines stand where they have always stood on this phone', () => {
  const [single] = buildPoetryPositions(1);
  // The first draw went to `top`, so x is (0.0027 - 0.5) * 12.
  expect(single![0]!.x).toBeCloseTo(-5.9672, 4);
  expect(single![0]!.top).toBeCloseTo(44.3304, 4);
  expect(single![0]!.rotate).toBeCloseTo(0.1372, 4);
});

test('with any seed verses and stars stay in their frame', () => {
  for (let seed = 1; seed < 2_000_000_000; seed += 39_999_983) {
    const positions = buildPoetryPositions(seed);
    expect(positions.map(({ length }) => length)).toEqual([1, 2, 3, 4, 5, 6]);
    for (const { x, top, rotate } of positions.flat()) {
      // The outermost side is 38, and chance adds at most 6.
      expect(Math.abs(x)).toBeLessThanOrEqual(44);
      expect(top).toBeGreaterThanOrEqual(10);
      expect(top).toBeLessThanOrEqual(66);
      expect(Math.abs(rotate)).toBeLessThanOrEqual(2.5);
    }
    expect(buildPoetryStars(seed)).toHaveLength(18);
  }
});
