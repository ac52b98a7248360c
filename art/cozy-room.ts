/** The way into the companions' rooms. */
import { paper, petal, shadow, warm, warmLight } from './palette';
import { group, oval, path, stroke, svg, tag } from './pen';
import type { Drawing } from './render';
import { leafShape } from './vine';
import { zorbelParts } from './zorbel';
import { moods } from './zorbel-moods';

/**
 * The body of the hill. The window, door and climbing plant are painted over it, so it has to stay
 * light enough for SHADE to stand out.
 */
const GRASS = '#9BC03C';
/**
 * Used in two strengths: at 0.35 it darkens the left flank of the hill, and in full it draws the
 * climbing stem and one of the two colours of its leaves.
 */
const SHADE = '#84AC33';

/** A burrow under a hill: a lit window with somebody in it, and a door with a half-moon light. */
const house = svg(
  250,
  220,
  oval([125, 206], 112, 9, shadow, { opacity: 0.06 }),
  path('M176 34H196V84H176Z', '#D9B48A'),
  path('M171 26Q171 22 175 22H197Q201 22 201 26V34H171Z', '#B99970'),
  path('M14 204C18 92 66 36 128 36S234 96 238 204Q126 214 14 204Z', GRASS),
  path('M14 204C18 92 66 36 128 36C84 52 50 110 48 206Q30 206 14 204Z', SHADE, { opacity: 0.35 }),
  oval([96, 128], 46, 46, paper),
  tag('clipPath', { id: 'pane' }, oval([96, 128], 37, 37, '#fff')),
  tag(
    'g',
    { 'clip-path': 'url(#pane)' },
    oval([96, 128], 37, 37, warmLight),
    oval([112, 112], 20, 20, petal, { opacity: 0.7 }),
    group(
      'translate(47 86) scale(0.3)',
      zorbelParts({ mood: moods.softSmile, small: true, lives: true }),
    ),
  ),
  path('M154 205V150A26 26 0 0 1 206 150V205Z', '#F0DDBD'),
  path('M159 205V150A21 21 0 0 1 201 150V205Z', '#D98E57'),
  path('M164 146A16 16 0 0 1 196 146Z', '#FFE9BF'),
  stroke('M173 154V203M187 154V203', 2, '#C67B46'),
  oval([195, 176], 3, 3, '#FFE9BF'),
  stroke('M40 204C32 168 44 142 56 118S82 70 104 74', 4, SHADE),
  ...(
    [
      [37, 178, 160],
      [40, 152, -20],
      [52, 126, 200],
      [66, 100, -30],
      [86, 78, -70],
    ] as const
  ).map(([x, y, turn]) => leafShape({ x, y, turn, scale: 0.62 }, SHADE, '#BAD242')),
  path('M150 205H212Q224 214 214 216H148Q138 214 150 205Z', warm, { opacity: 0.35 }),
);

/**
 * The tile repeats after this distance both ways, so it is also the step by which the leaves are
 * copied. Each leaf is drawn nine times: the one at x = 104 also stands at -16 and 224, and what
 * the right edge cuts off comes in again at the left.
 */
const SIDE = 120;
/**
 * Serves as both colours of a leaf, which leaves a flat shape without a second tone.
 */
const pale = '#F3EADF';

/** What crosses the edge of a tile goes on in the next one. */
const texture = svg(
  SIDE,
  SIDE,
  tag('rect', { width: SIDE, height: SIDE, fill: '#F7F1EB' }),
  ...(
    [
      [18, 22, -30, 0.6],
      [78, 14, 120, 0.5],
      [52, 58, 40, 0.7],
      [104, 70, -70, 0.55],
      [20, 96, 160, 0.5],
      [76, 104, 10, 0.6],
    ] as const
  ).flatMap(([x, y, turn, scale]) =>
    [-SIDE, 0, SIDE].flatMap((dx) =>
      [-SIDE, 0, SIDE].map((dy) => leafShape({ x: x + dx, y: y + dy, turn, scale }, pale, pale)),
    ),
  ),
);

/**
 * The house is painted at three times its 250 by 220. The paper stays at its own 120, one pixel to
 * a unit, and goes into a lossless format, so its edges still meet when it is repeated.
 */
export const cozyRoomPictures: Drawing[] = [
  { file: 'cozy-room/house.webp', drawing: house, width: 750, height: 660 },
  { file: 'cozy-room/paper.png', drawing: texture, width: 120 },
];
