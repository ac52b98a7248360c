/*
 * Checks the edges at which a move counts as a swipe, and its direction.
 */
import { swipeOf } from './swipe';

// At 60 by 50 the bound 1.2 × 50 = 60 is met but not exceeded.
test.each([
  ['to the left leads on', { dx: -60, dy: 10, ms: 200 }, 1],
  ['to the right leads back', { dx: 41, dy: -30, ms: 599 }, -1],
  ['too short', { dx: 40, dy: 0, ms: 100 }, null],
  ['rather a scroll', { dx: 60, dy: 50, ms: 100 }, null],
  ['too slow', { dx: 200, dy: 0, ms: 600 }, null],
] as const)('%s', (_, move, direction) => expect(swipeOf(move)).toBe(direction));
