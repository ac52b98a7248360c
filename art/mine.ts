/** The pictures of the tab where people find themselves. */
import { lights } from '../src/ui/place/lights';
import { landscape, sunPlace } from '../src/ui/place/shapes';
import { character } from './characters';
import { accent, paper, red, warm, warmLight } from './palette';
import { box, group, oval, type Point, path, stroke, svg, towards } from './pen';
import type { Drawing } from './render';
import { leafShape } from './vine';
import { zorbelParts } from './zorbel';
import { moods } from './zorbel-moods';

const [shade, light] = ['#84AC33', '#9BC03C'];
const coral = '#E8795A';

/**
 * `length` is in units of the picture; 31 is the leaf's length at scale 1, so 62 draws it at
 * double size.
 */
const leaf = (x: number, y: number, turn: number, length: number) =>
  leafShape({ x, y, turn, scale: length / 31 }, shade, light);

/** Somebody without a picture: a young shoot in the round window. */
const nobodyYet = () => {
  const { sky, sun, farHill, nearHill } = lights.morning;
  // The radius 80 is half of the 160 square, so the hills span its whole width. `sunPlace` gets
  // the same radius to stay in step with them.
  const hills = landscape(80);
  const disc = sunPlace(80, 0.14);
  // Painted from back to front: sky, sun, hills, shoot. The second leaf is mirrored by x → 160 -
  // x, which leaves its root at x = 80 on the stem.
  return svg(
    160,
    160,
    box(0, 0, 160, 160, sky, 0),
    oval([disc.x, disc.y], disc.radius, disc.radius, sun),
    path(hills.farHill, farHill),
    path(hills.nearHill, nearHill),
    stroke('M80 134C79 112 82 96 80 82', 7, shade),
    leaf(80, 86, -38, 62),
    group('translate(160 0) scale(-1 1)', leaf(80, 92, -30, 50)),
  );
};

/** Two hills behind the first card; the page's own colour rises in front of them. */
const hillsAbove = svg(
  393,
  196,
  box(0, 0, 393, 196, lights.morning.wall, 0),
  path('M0 132Q90 78 212 118T393 92V196H0Z', '#E2ECB4'),
  path('M0 170Q196 128 393 170V196H0Z', paper),
);

/** They stand on the edge of the first card. */
const friends = (() => {
  // `x` is the middle of the figure and `size` the side of its square, drawn on 320 units. The
  // factor 0.885 puts the line y = 283 of that square on the lower edge at 71: with size 56 the
  // square starts at 71 - 49.56 = 21.44, and the feet end up on the card.
  const standing = (figure: string, x: number, size: number) =>
    group(`translate(${x - size / 2} ${71 - size * 0.885}) scale(${size / 320})`, figure);
  // The squares overlap, so order matters: Zorbel comes last and stands in front of his two
  // friends.
  return svg(
    147,
    71,
    standing(character('cairn', { small: true }), 120, 56),
    standing(character('pip', { small: true }), 28, 54),
    standing(zorbelParts({ mood: moods.sunnyHappy, small: true }), 74, 66),
  );
})();

// ---- the four ways on -----------------------------------------------------------------------------

const voice =
  stroke('M13 34V27A14 14 0 0 1 41 27V34', 5, warm) +
  box(8, 27, 10, 18, coral, 5) +
  box(36, 27, 10, 18, coral, 5);

const records =
  path('M27 18Q17 11 7 14V42Q17 39 27 45Q37 39 47 42V14Q37 11 27 18Z', paper) +
  stroke('M27 18V44', 2, '#DAD9CC') +
  leaf(30, 32, -40, 17);

/**
 * Centre of the blossom; petals and middle are both placed from it, so moving it moves the whole
 * head, but not the stem.
 */
const flower: Point = [27, 19];
/**
 * Five petals, 72 degrees apart and 8 from the centre, the first straight up at 27, 11. With a
 * radius of 7 they overlap and hide the end of the stem, which is therefore drawn first.
 */
const gift =
  stroke('M27 48Q24 36 27 24', 3, shade) +
  leaf(26, 42, -20, 15) +
  [0, 72, 144, 216, 288].map((turn) => oval(towards(flower, turn, 8), 7, 7, red)).join('') +
  oval(flower, 5, 5, warmLight);

/**
 * All three bars must end at y = 46, so height and top change together: 30 + 16, 20 + 26, 10 + 36.
 */
const summary =
  box(9, 30, 9, 16, light, 4) + box(22.5, 20, 9, 26, accent, 4) + box(36, 10, 9, 36, warm, 4);

/**
 * The names of the constants become part of the file names, so renaming one also renames its
 * picture.
 */
const entries = Object.entries({ voice, records, gift, summary }).map(([name, drawing]) => ({
  file: `mine/user_ic_${name}.webp`,
  drawing: svg(54, 54, drawing),
  width: 162,
}));

// ---- what effort feels like afterwards ------------------------------------------------------------

/** A number stands on the hill, 265 to 305 from the top; buttons lie on the sky. */
const endorphinCover = svg(
  375,
  375,
  box(0, 0, 375, 375, lights.morning.sky, 0),
  oval([187, 168], 92, 92, warmLight),
  oval([187, 168], 70, 70, warm),
  path('M0 214Q90 168 190 204T375 178V375H0Z', lights.morning.farHill),
  path('M0 240Q187 204 375 240V375H0Z', '#E2ECB4'),
  group('translate(88 62) scale(0.62)', zorbelParts({ mood: moods.sunnyHappy })),
  leaf(48, 236, -62, 20),
  leaf(48, 236, -118, 16),
  leaf(322, 236, -58, 17),
  leaf(322, 236, -122, 21),
);

/**
 * Where a height is given, it keeps the proportions of the drawing: 393 by 196 becomes 1179 by
 * 588, three times as large, and 147 by 71 becomes 588 by 284, four times.
 */
export const minePictures: Drawing[] = [
  { file: 'mine/user_default_avatar.webp', drawing: nobodyYet(), width: 360 },
  { file: 'mine/user_bg_top.webp', drawing: hillsAbove, width: 1179, height: 588 },
  { file: 'mine/user_friends.webp', drawing: friends, width: 588, height: 284 },
  ...entries,
  { file: 'endorphin/endorphin_cover_android.png', drawing: endorphinCover, width: 1125 },
];
