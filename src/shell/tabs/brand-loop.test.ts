/*
 * Checks brandLoopAt at both ends of its loop and at one moment between.
 */
import { brandLoopAt } from './brand-loop';

test('the loop begins with the one picture and ends with the other', () => {
  expect(brandLoopAt(0)).toEqual({
    defaultOpacity: 1,
    checkedOpacity: 0,
    outlineOpacity: 1,
    firstOutline: 1,
    secondOutline: 1,
    fillRadius: 0,
    fillOpacity: 0,
    scale: 1,
  });
  expect(brandLoopAt(1)).toEqual({
    defaultOpacity: 0,
    checkedOpacity: 1,
    outlineOpacity: 0,
    firstOutline: 0,
    secondOutline: 0,
    fillRadius: 118,
    fillOpacity: 0,
    scale: 1,
  });
});

test('between them the outline draws itself and the colour floods it', () => {
  const { firstOutline, secondOutline, fillRadius } = brandLoopAt(0.48);
  // Its last point, 0.47, is already passed, so that point's value holds.
  expect(firstOutline).toBe(0);
  expect(secondOutline).toBeCloseTo(0.2);
  // (0.48 - 0.42) / (0.75 - 0.42) of 118 is about 21.45.
  expect(fillRadius).toBeCloseTo(21.5, 1);
});
