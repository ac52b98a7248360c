/*
 * Checks the sizes that come out for several button styles, and that a background in the style
 * beats the variant's colour.
 */
import { backButtonShape } from './back-button-shape';

// Half of 30 is 15, so the small arrow shows its floor of 18; 60 by 44 takes half the shorter
// side, 22.
test.each([
  ['by default', {}, { width: 40, height: 40, borderRadius: 20 }, 20],
  ['large', { width: 56, height: 56 }, { borderRadius: 28 }, 28],
  ['small', { width: 30, height: 30 }, { borderRadius: 15 }, 18],
  ['with a radius of its own', { width: 60, height: 44, borderRadius: 8 }, { borderRadius: 8 }, 22],
  ['with a relative width', { width: '50%' }, { width: 40 }, 20],
] as const)('%s', (_, style, box, arrow) => {
  const shape = backButtonShape(style, 'solid');
  expect(shape.box).toMatchObject(box);
  expect(shape.arrow).toBe(arrow);
});

test('its own background wins in both variants', () => {
  const style = { backgroundColor: 'red' };
  expect(backButtonShape(style, 'solid').box.backgroundColor).toBe('red');
  expect(backButtonShape(style, 'plain').box.backgroundColor).toBe('red');
});
