/*
 * Checks the projection's arithmetic without rendering: order of rotation, continuous thread
 * angles, and the limits of a pinch. The real star list serves as data, and one of its entries is
 * checked too.
 */
import { firstView, pinched, rotatePoint, seenFrom } from './projection';
import { stars } from './stars';

test('the sphere turns about X, then Y, then Z', () => {
  // About X the point stays, about Y it goes to z = -1, and about Z it stays there. Another order
  // would end elsewhere.
  const { x, y, z } = rotatePoint({ x: 1, y: 0, z: 0 }, 90, 90, 90);
  expect([x, y, z].map((part) => Math.round(part))).toEqual([0, 0, -1]);
  // 15 * 287 = 4305, which leaves 105 after 4200, and 360 + 105 = 465.
  expect(stars[15]).toMatchObject({ id: 'goal-16', title: '去旅行', totalMinutes: 465 });
});

test('a thread never goes the long way round while the sphere turns once', () => {
  for (const star of stars) {
    let before = seenFrom(star, firstView);
    for (let degrees = 1; degrees <= 360; degrees++) {
      // Each step passes on the last result, as the angle is continued from it.
      const seen = seenFrom(star, { ...firstView, rotateY: degrees - 18 }, before);
      expect(Math.abs(seen.thread.angle - before.thread.angle)).toBeLessThan(181);
      before = seen;
    }
  }
});

test('two fingers zoom within limits and twist without end', () => {
  const from = { distance: 100, angle: 10 };
  // 0.76 * 900 / 100 = 6.84 is held at 2.35, while -170 - 10 = -180 is kept as it is.
  expect(pinched(firstView, from, { distance: 900, angle: -170 })).toMatchObject({
    scale: 2.35,
    rotateZ: -180,
  });
  expect(pinched(firstView, from, { distance: 9, angle: 10 }).scale).toBe(0.62);
});
