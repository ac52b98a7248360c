/*
 * Pins the layout's numbers at the design width and the width of the entry cards.
 */
import { entrySizes, tabSizes } from './sizes';

// A width of 0 must fall back to 393, the width at which the scale is 1.
test.each([393, 0])('at a width of %s the first card is as it was drawn', (width) => {
  expect(tabSizes(width).card).toMatchObject({
    yellow: { top: 49 },
    friends: { top: -22 },
    green: { top: 15, height: 108, right: 59 },
    nickname: { top: 60 },
    invite: { top: 111 },
  });
});

// In the first case, 393 less two sides of 15 and three gaps of 8 leaves 339; a quarter, rounded
// down, is 84.
test.each([
  [393, 4, 84],
  [393, 3, 115],
  [320, 4, 68],
])('in %s points there is room for %s ways on', (width, count, card) => {
  expect(entrySizes(tabSizes(width), count).card).toBe(card);
});
