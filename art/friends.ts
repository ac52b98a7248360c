/** Two small friends of Zorbel's, for pictures in which he has company. Each stands on y = 282 of 320. */
import { ink } from './palette';
import { oval, path, stroke, tag } from './pen';

/**
 * The white spots sit 5 to the left and 7 above on both eyes, not mirrored, so the light seems to
 * fall from one side: with `wide` 52 the eyes are at x = 108 and 212, the spots at 103 and 207.
 */
const eyes = (y: number, wide: number) =>
  [-wide, wide]
    .map((x) => oval([160 + x, y], 16, 17.5, ink) + oval([155 + x, y - 7], 5.4, 5.4, '#FFFFFF'))
    .join('');

const cheeks = (y: number, wide: number) =>
  [-wide - 5, wide + 5]
    .map((x) => oval([160 + x, y + 20], 20, 12, '#F58E62', { opacity: 0.22 }))
    .join('');

/**
 * Goes into the list before the body, which then covers the tops of the feet.
 */
const feet = (apart: number, colour: string) =>
  [-apart, apart].map((x) => oval([160 + x, 283], 17, 9, colour)).join('');

/**
 * The centre is given in the picture's own coordinates, not in those of the filled shape. `glow`
 * needs exactly four colours, one for each offset, and `id` is what the body's `url(#…)` refers
 * to.
 */
const lit = (id: string, glow: string[]) =>
  tag(
    'radialGradient',
    { id, gradientUnits: 'userSpaceOnUse', cx: 160, cy: 226, r: 128 },
    ...glow.map((colour, i) =>
      tag('stop', { offset: `${[0, 42, 78, 100][i]}%`, 'stop-color': colour }),
    ),
  );

/** Three stones, one on the other. */
export const stones = [
  lit('stones', ['#F8F6F2', '#DFDBE0', '#BDB6C6', '#9A92A8']),
  feet(42, '#9A92A8'),
  oval([146, 72], 40, 25, '#E3B7A0', { transform: 'rotate(-9 150 66)' }),
  oval([164, 126], 72, 34, '#8FA39B', { transform: 'rotate(5 160 126)' }),
  path(
    'M52 224C50 178 98 152 164 152C228 152 272 182 270 226C268 268 220 282 160 282S54 268 52 224Z',
    'url(#stones)',
  ),
  cheeks(226, 52),
  eyes(226, 52),
  stroke('M151 234H169', 8.5, ink),
].join('');

/**
 * Sideways offset from x = 160, height in the picture, radius. The first gives a disc at 130, 122
 * over a darker one at 134, 129; later puffs overlap earlier ones.
 */
const puffs = [
  [-30, 122, 29],
  [30, 120, 32],
  [-4, 94, 33],
  [50, 144, 16],
] as const;

/** A kernel that has just popped. */
export const kernel = [
  lit('kernel', ['#FFF6C4', '#FCE28A', '#F3C14E', '#DC9C2E']),
  feet(30, '#DC9C2E'),
  path(
    'M160 112C232 112 262 150 254 196C246 242 204 282 160 282S74 242 66 196C58 150 88 112 160 112Z',
    'url(#kernel)',
  ),
  ...puffs.map(
    ([x, y, r]) =>
      oval([164 + x, y + 7], r, r, '#EFCB88') +
      oval([160 + x, y], r, r, '#FFF4DC') +
      stroke(
        `M${160 + x - r * 0.45} ${y + r * 0.4}q${r * 0.4} ${r * 0.3} ${r * 0.8} ${-r * 0.1}`,
        5,
        '#F6DFB0',
      ),
  ),
  cheeks(212, 52),
  eyes(212, 52),
  stroke('M146 216Q160 231 174 216', 8.5, ink),
].join('');
