/** How a companion gets into WeChat, without a word: scan, agree, talk. */
import { accent, ink, paper } from './palette';
import { box, group, oval, path, stroke, svg } from './pen';
import type { Drawing } from './render';
import { zorbelParts } from './zorbel';
import { moods } from './zorbel-moods';

/**
 * The origin is the middle of the top edge, so a screen's contents run from -27 to 27 across and 5
 * to 107 down. Nothing is clipped.
 */
const phone = (screen: string, ...inside: string[]) =>
  box(-32, 0, 64, 112, '#40524C', 13) + box(-27, 5, 54, 102, screen, 9) + inside.join('');

const eye = (x: number, y: number) =>
  box(x, y, 13, 13, ink, 3) +
  box(x + 3, y + 3, 7, 7, paper, 1.5) +
  box(x + 5, y + 5, 3, 3, ink, 0.5);

/**
 * A fixed rule picks the cells, so each run draws the same pattern. The three corners of 3 by 3
 * cells stay empty for the eyes. Cell 3, 0 gives 15, which divides by 3, and lands at -2.5, 34.5.
 */
const dots = Array.from({ length: 49 }, (_, i) => [i % 7, Math.floor(i / 7)] as const)
  .filter(([x, y]) => (x * 5 + y * 3 + x * y) % 3 === 0 && !(x < 3 && y < 3))
  .filter(([x, y]) => !(x > 3 && y < 3) && !(x < 3 && y > 3))
  .map(([x, y]) => box(-17.5 + x * 5, 34.5 + y * 5, 4, 4, ink, 1))
  .join('');

const scan = phone(
  paper,
  eye(-18, 34) + eye(5, 34) + eye(-18, 57) + dots,
  stroke('M-23 37V29H-15M15 29H23V37M23 67V75H15M-15 75H-23V67', 2.4, '#84AC33'),
);

const agree = phone(
  '#E2ECB4',
  oval([0, 46], 17, 17, accent),
  stroke('M-7 46.500L-2 51.500L8 41', 3.4, ink),
  box(-17, 76, 34, 11, paper, 5.5),
);

const talk = phone(
  '#DCEBE6',
  group('translate(-27 14) scale(0.1)', zorbelParts({ mood: moods.softSmile, small: true })),
  path('M6 22H20A4 4 0 0 1 24 26V34A4 4 0 0 1 20 38H8L2 41L4 36V26A4 4 0 0 1 6 22Z', paper),
  box(-10, 50, 33, 15, accent, 6),
  box(-22, 72, 30, 15, paper, 6),
);

/**
 * Here x is the middle of the arrow, and 82 is half the height of a phone that starts at 26.
 */
const arrow = (x: number) =>
  stroke(`M${x - 7} 82H${x + 7}M${x + 2} 77L${x + 7} 82L${x + 2} 87`, 3, '#84AC33');

/**
 * Phones are centred at 75, 195 and 315, so the arrows at 135 and 255 stand midway; a new spacing
 * has to move both.
 */
const steps = svg(
  390,
  164,
  ...[scan, agree, talk].map((step, i) => group(`translate(${75 + i * 120} 26)`, step)),
  arrow(135),
  arrow(255),
);

export const deskpetPictures: Drawing[] = [
  { file: 'deskpet/wechat_steps.webp', drawing: steps, width: 1170, height: 492 },
];
