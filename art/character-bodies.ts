/**
 * The six characters of the house: one plump form each, lit from inside, and one part that talks.
 * It rests while people work and shows the joy when they are done. All stand on y = 282 of 320.
 */
import type { Features } from './character-face';
import { warm, warmLight } from './palette';
import { box, group, oval, type Point, path, round, stroke, tag } from './pen';

export interface Sketch {
  /** The light inside: its colours from the middle outwards, and all of them together. */
  glow: readonly [string, string, string, string];
  /**
   * `character` passes `url(#id)` here and defines the radial gradient behind it. That gradient is
   * fixed in the coordinates of the 320 square, so a form that is moved without its `light` point
   * in `cast` is lit off centre.
   */
  fill: string;
  glad: boolean;
  /** For what is defined once and used by its name. */
  id: string;
  /**
   * The caller has already bound mood, size and colours, so a body tells only where the face sits
   * and which mouth it has. Each body calls it last, because what is painted later covers what
   * came before.
   */
  face: (features: Features) => string;
}

const feet = (colour: string, apart: number) =>
  oval([160 - apart, 283], 17, 9, colour) + oval([160 + apart, 283], 17, 9, colour);
const turned = (degrees: number, [x, y]: Point, ...inside: string[]) =>
  group(`rotate(${degrees} ${x} ${y})`, ...inside);
/** A snail whose shell is a round window: the light in it goes on. */
function dawdle({ fill, glow, glad, id, face }: Sketch) {
  // The control point lies a fifth of the way across and halfway up, so a feeler leaves the head
  // steeply and leans out near its tip. From 84, 172 to 60, 112 it is 79.2, 142.
  const feeler = ([x, y]: Point, [toX, toY]: Point) =>
    stroke(`M${x} ${y}Q${x + (toX - x) * 0.2} ${(y + toY) / 2} ${toX} ${toY}`, 12, glow[2]) +
    oval([toX, toY], 13, 13, warm);
  const shell: Point = [206, 168];
  // The scene reaches beyond the window and is cut by the clip path below. The name of that path
  // carries `id`, so a resting and a glad snail can stand in one document without sharing it.
  const view = [
    oval(shell, 69, 69, glad ? '#FCE6C2' : '#9FC3C4'),
    oval([232, 138], 15, 15, glad ? warm : '#FCE6C2'),
    path('M130 196Q176 164 220 186T290 176V250H130Z', '#BAD242'),
    path('M130 214Q190 196 290 212V250H130Z', '#9BC03C'),
  ];
  // The feelers come after the shell, or it would hide part of the right one. The body comes after
  // both and covers the feeler roots and the shell's lower edge.
  return [
    oval(shell, 92, 92, '#A8604C'),
    oval(shell, 79, 79, '#FDFEF9'),
    tag('clipPath', { id: `${id}-shell` }, oval(shell, 69, 69, '#FFFFFF')),
    tag('g', { 'clip-path': `url(#${id}-shell)` }, ...view),
    feeler([84, 172], glad ? [52, 92] : [60, 112]),
    feeler([124, 166], glad ? [150, 84] : [138, 104]),
    path(
      'M30 248C26 194 58 152 104 152C150 152 176 188 188 226C206 258 258 254 300 268Q310 283 288 284H66Q34 284 30 248Z',
      fill,
    ),
    face({ at: [102, 226], wide: 40 }),
  ].join('');
}

/** Three stones, one on the other: the upper two are the hat, and they hop. */
function cairn({ fill, glow, glad, face }: Sketch) {
  // At rest the stones overlap: before tilting, the top one ends at 72 + 25 = 97 and the middle
  // one begins at 126 - 34 = 92. When glad, the top one rises by 28 and the middle one by 20, so
  // they meet the air at 69 and 72, with a gap of 3.
  const hop = glad ? 20 : 0;
  return [
    feet(glow[3], 42),
    turned(glad ? 14 : -9, [150, 66], oval([glad ? 178 : 146, 72 - hop * 1.4], 40, 25, '#E3B7A0')),
    turned(glad ? -9 : 5, [160, 126], oval([164, 126 - hop], 72, 34, '#8FA39B')),
    path(
      'M52 224C50 178 98 152 164 152C228 152 272 182 270 226C268 268 220 282 160 282S54 268 52 224Z',
      fill,
    ),
    face({ at: [160, 226], wide: 52, mouth: 'calm' }),
  ].join('');
}

/** A small chest that keeps what comes into people's heads: everything peeps out. */
function nook({ fill, glow, glad, face }: Sketch) {
  // Since y grows downwards, 4 lifts everything that peeps out 12 higher than 16 does. The lower
  // ends must stay behind the band painted from 146 to 192: the leaf ends at 154 when glad and at
  // 166 at rest.
  const y = glad ? 4 : 16;
  const leaf = `M164 ${150 + y}C138 ${116 + y} 146 ${74 + y} 166 ${54 + y}C186 ${80 + y} 186 ${122 + y} 164 ${150 + y}Z`;
  return [
    feet(glow[3], 62),
    box(64, 92, 192, 190, fill, 26),
    box(52, 84, 216, 26, glow[3], 13),
    box(80, 120, 160, 46, '#3F635A', 10),
    turned(
      -9,
      [116, 130],
      box(92, 62 + y, 48, 90, '#FDFEF9', 6),
      stroke(`M103 ${80 + y}h26M103 ${94 + y}h17`, 5, '#DAD9CC'),
    ),
    turned(
      10,
      [206, 130],
      box(199, 62 + y, 16, 90, warm, 0),
      path(`M199 ${62 + y}l8 -18l8 18z`, '#F6D9BF'),
    ),
    path(leaf, '#9BC03C'),
    box(56, 146, 208, 46, glow[1], 15),
    oval([160, 169], 11, 11, warm),
    face({ at: [160, 234], wide: 54 }),
  ].join('');
}

/** A moth that keeps the lamp company: the wings open like a coat. */
function vesper({ fill, glad, face }: Sketch) {
  const coat = '#6E5A7C';
  // A factor for the coordinates below: 0 leaves only their fixed part, 1 adds the whole spread.
  // The spot on the right wing moves from 259, 190 to 275, 160.
  const open = glad ? 1 : 0;
  const wing = (side: number) => {
    const x = (away: number) => 160 + side * away;
    const spot: Point = [x(99 + 16 * open), 190 - 30 * open];
    return [
      path(
        `M${x(10)} 112C${x(60 + 50 * open)} ${104 - 40 * open} ${x(112 + 34 * open)} ${150 - 40 * open} ${x(122 + 26 * open)} ${206 - 20 * open}C${x(128 + 20 * open)} ${244 - 14 * open} ${x(118 + 8 * open)} ${268 - 10 * open} ${x(98)} 272Q${x(60)} 284 ${x(20)} 262Z`,
        coat,
      ),
      oval(spot, 15, 15, warmLight),
      oval(spot, 7, 7, coat),
    ].join('');
  };
  // The twigs follow an estimate of the stem, not its curve. At rest, with side 1 and t = 0.5, a
  // twig is centred near 194.3, 81 while the middle of the stem is at 191.5, 80, near enough for
  // the stroke of 8 to cover the joint. A stem with another bend needs another exponent than 1.3.
  const fern = (side: number) => {
    const [tipX, tipY] = [160 + side * (glad ? 84 : 64), glad ? 30 : 44];
    const root = 160 + side * 14;
    const twigs = [0.3, 0.5, 0.7, 0.88].map((t) => {
      const [x, y, length] = [
        root + (tipX - root) * t ** 1.3,
        118 + (tipY - 118) * t,
        24 - 14 * t,
      ].map(round) as [number, number, number];
      return `M${round(x - side * length)} ${round(y - length * 0.5)}L${x} ${y}L${round(x + side * length * 0.9)} ${round(y + length * 0.3)}`;
    });
    return (
      stroke(twigs.join(''), 7, '#8A7496') +
      stroke(`M${root} 124Q${160 + side * 24} 76 ${tipX} ${tipY}`, 8, coat)
    );
  };
  // Distance from x = 160, then y and radius. A later tuft lies over its neighbours, so the order
  // shapes the collar.
  const collar = [
    [-30, 130, 20],
    [30, 130, 20],
    [0, 120, 26],
    [-14, 142, 20],
    [14, 142, 20],
  ] as const;
  return [
    wing(-1),
    wing(1),
    fern(-1),
    fern(1),
    oval([134, 280], 15, 8, coat),
    oval([186, 280], 15, 8, coat),
    path(
      'M160 106C206 106 240 158 240 214C240 262 206 281 160 281S80 262 80 214C80 158 114 106 160 106Z',
      fill,
    ),
    ...collar.map(([x, y, radius]) => oval([160 + x, y], radius, radius, '#FFF6EA')),
    face({ at: [160, 226], wide: 46 }),
  ].join('');
}

/** A chestnut in its burr: all prickles, until it opens. */
function burr({ fill, glad, face }: Sketch) {
  const SPIKES = 24;
  // Widens only the pale lining. Its top goes from 92 to 72 while the nut stays at 108, so the rim
  // that shows there grows from 16 to 36.
  const gap = glad ? 20 : 0;
  // The 48 points run clockwise from the top, 7.5 degrees apart. Odd ones are valleys at 100; even
  // ones are tips, at 138 when `i` divides by 4 and at 128 otherwise. An even SPIKES keeps long
  // and short alternating where the ring closes. The lowest tip would reach 180 + 124.2 = 304.2
  // and is held at 280, which flattens the burr at the floor.
  const prickles = Array.from({ length: SPIKES * 2 }, (_, i) => {
    const angle = (Math.PI * i) / SPIKES;
    const radius = i % 2 ? 100 : i % 4 ? 128 : 138;
    const y = Math.min(280, 180 - Math.cos(angle) * radius * 0.9);
    return `${round(160 + Math.sin(angle) * radius)} ${round(y)}`;
  });
  return [
    feet('#6B3820', 44),
    path(`M${prickles.join('L')}Z`, '#A9A94C', {
      stroke: '#A9A94C',
      'stroke-width': 8,
      'stroke-linejoin': 'round',
    }),
    oval([160, 182], 97, 88, '#C6C66A'),
    path(
      `M160 ${92 - gap}C${214 + gap} ${104 - gap} ${252 + gap / 2} 168 246 228C238 270 204 283 160 283S82 270 74 228C${68 - gap / 2} 168 ${106 - gap} ${104 - gap} 160 ${92 - gap}Z`,
      '#FFF1D6',
    ),
    path(
      'M160 108C208 122 242 178 234 230C226 268 200 280 160 280S94 268 86 230C78 178 112 122 160 108Z',
      '#8A4B2D',
    ),
    path('M86 216Q122 180 160 190T234 216C236 266 200 280 160 280S84 266 86 216Z', fill),
    face({ at: [160, 230], wide: 46, mouth: 'wry' }),
  ].join('');
}

/**
 * Here x counts from the middle line at 160, but y is absolute.
 */
type Puff = readonly [x: number, y: number, radius: number];

const toBurst: readonly Puff[] = [
  [-30, 122, 29],
  [30, 120, 32],
  [-4, 94, 33],
  [50, 144, 16],
];
const burst: readonly Puff[] = [
  [-66, 118, 40],
  [66, 116, 42],
  [-44, 70, 42],
  [40, 62, 46],
  [-2, 44, 34],
  [0, 104, 50],
  [-90, 158, 22],
  [92, 154, 24],
];

/** A kernel that gets warmer as people work, and pops. */
function pip({ fill, glow, glad, face }: Sketch) {
  // The darker copy, 4 to the right and 7 down, shows as a shaded edge, and the crease grows with
  // the radius.
  const puff = ([x, y, radius]: Puff) =>
    oval([164 + x, y + 7], radius, radius, '#EFCB88') +
    oval([160 + x, y], radius, radius, '#FFF4DC') +
    stroke(
      `M${round(160 + x - radius * 0.45)} ${round(y + radius * 0.4)}q${round(radius * 0.4)} ${round(radius * 0.3)} ${round(radius * 0.8)} ${round(-radius * 0.1)}`,
      5,
      '#F6DFB0',
    );
  const crumb = ([x, y]: Point, degrees: number) =>
    turned(
      degrees,
      [x, y],
      oval([x, y], 11, 11, '#F3D59B'),
      oval([x - 7, y - 6], 9, 9, '#FFF4DC'),
      oval([x + 8, y - 7], 10, 10, '#FFF4DC'),
    );
  // Crumbs go behind the body, puffs over it: they hide its top edge at 112 and have to end above
  // the eyes at 212.
  return [
    feet(glow[3], 30),
    ...(glad ? [crumb([26, 64], 20), crumb([296, 66], -30), crumb([286, 206], 60)] : []),
    path(
      'M160 112C232 112 262 150 254 196C246 242 204 282 160 282S74 242 66 196C58 150 88 112 160 112Z',
      fill,
    ),
    ...(glad ? burst : toBurst).map(puff),
    face({ at: [160, 212], wide: 52 }),
  ].join('');
}

/**
 * The keys form `CharacterName` and also become file names. A new body needs its colours in `cast`
 * before the types agree, and a renamed one writes its pictures under other names.
 */
export const bodies = { dawdle, cairn, nook, vesper, burr, pip };
