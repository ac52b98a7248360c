/*
 * Draws the furniture as strings of markup, in the coordinates of the room. Things that change
 * with the light are drawn in both sets of colours, while books, cups and blanket keep theirs.
 * Shelf, cups and flower also depend on the stored truth, so they show how the last days went. The
 * ids and classes given here are the ones by which the answers find and move the things.
 */
import { box, group, oval, path, stroke, towards } from '../../art/pen';
import { leafShape } from '../../art/vine';
import { hasSurprise, sky, truth } from '../truth';
import { inBothLights, layer, SPINES, shade, thing } from './surfaces';
import { vine } from './window';

// What lies further back is drawn first; from the table on, z-index is where its feet stand.

export function floor() {
  // The patch of sun needs a clear sky, and its class ties it to the day.
  const sun = oval([176, 604], 92, 17, '#FDFEF9', { opacity: 0.5 });
  return [
    inBothLights([0, 528, 390, 316], ({ floor }) =>
      path(
        'M-800 572C-310 572-110 565 0 552Q195 528 390 552C500 565 700 572 1200 572V1700H-800Z',
        floor,
      ),
    ),
    sky() === 'clear' ? layer([84, 586, 184, 36], sun, 'class="day-only"') : '',
    inBothLights(
      [98, 676, 276, 80],
      ({ rug, rugInside }) => oval([236, 716], 138, 40, rug) + oval([236, 716], 112, 31, rugInside),
    ),
  ].join('');
}

/**
 * The vine comes first, so that the pot covers its foot. The pot moves around a point near its
 * bottom, which makes it squash downwards instead of floating.
 */
export const pot = () =>
  layer([0, 100, 230, 410], vine()) +
  thing(
    'pot',
    [62, 558],
    inBothLights(
      [25, 484, 74, 78],
      ({ pot }) =>
        path('M30 494H94L86 556Q62 562 38 556Z', pot) +
        box(25, 486, 74, 15, pot, 7) +
        shade(30, 500, 64, 4),
    ),
  );

/** A book for each of the last successes, as thick as it was long, and the last gift in a vase. */
export function shelf() {
  // Thickness grows with the minutes and stops at 14, so a gap remains in the step of 15: 24
  // minutes give 12, and 40 or more give 14. Heights vary by place only: 36, 43, 38, 45, 40. There
  // are five spine colours, so no more than five books may come.
  const books = truth.successes.map(({ minutes }, i) => {
    const x = 234 + i * 15;
    const width = Math.min(14, 9 + minutes / 8);
    const height = 36 + ((i * 7) % 12);
    const book =
      box(x, 240 - height, width, height, SPINES[i]!, 2) + shade(x, 248 - height, width, 4);
    return layer([x, 240 - height, width, height], book, 'class="book"');
  });
  const green = (x: number, y: number, turn: number) =>
    leafShape({ x, y, turn, scale: 0.5 }, '#84AC33', '#9BC03C');
  // Five petals, 72 degrees apart, on a circle of 8 around the middle of the blossom.
  const blossom = [0, 72, 144, 216, 288].map((turn) =>
    oval(towards([339, 176], turn, 8), 7, 7, '#E05252'),
  );
  // Without a gift, a second leaf takes the place of the blossom and leaves a bare twig.
  const flower = [
    stroke('M338 222Q334 200 339 182', 2.5, '#84AC33'),
    green(337, 206, -30),
    truth.gift ? blossom.join('') + oval([339, 176], 4.8, 4.8, '#F8CD8C') : green(340, 186, -100),
  ];
  return [
    inBothLights([226, 236, 142, 14], ({ plank }) => box(226, 240, 142, 8, plank, 4)),
    ...books,
    thing('flower', [338, 222], layer([318, 164, 44, 60], flower.join(''))),
    inBothLights([325, 212, 26, 28], ({ vase }) => path('M328 214H348L351 240H325Z', vase)),
  ].join('');
}

export function nest() {
  // The cushion's path depends on these numbers: at y = 456, 26 below the middle, a circle of 83
  // is 78.8 wide to each side, hence 211.2 and 368.8. Whoever changes the radius must change the
  // path too.
  const [x, y, r] = [290, 430, 83];
  const folded = [
    box(292, 430, 68, 15, '#F1A64E', 7),
    box(288, 443, 74, 16, '#F1A64E', 8),
    box(288, 443, 74, 6, '#F8CD8C', 3),
    box(292, 430, 68, 5, '#F8CD8C', 3),
  ];
  return thing(
    'nest',
    [x, y],
    inBothLights(
      [198, 338, 184, 184],
      ({ frame, nest, cushion, pillow, dent }) =>
        oval([x, y], r + 9, r + 9, frame) +
        oval([x, y], r, r, nest) +
        path('M211.2 456H368.8A83 83 0 0 1 211.2 456Z', cushion) +
        group(
          'rotate(-16 250 438)',
          oval([252, 440], 30, 17, pillow),
          oval([252, 444], 24, 9, dent),
        ),
    ) + layer([288, 430, 74, 30], folded.join(''), 'id="folded"'),
  );
}

/** How each of them paints itself on your cup. */
const DOODLES: Record<string, string> = {
  '': 'M136 630v.1M146 629v.1M132 638q0-5 4-5t4 5M142 638q0-6 4-6t4 6',
  zorbel: 'M141 628c-8 0-9 11 0 11s8-11 0-11q0-4 4-5M138 634v.1M144 634v.1',
  dawdle: 'M143 633a2 2 0 1 1-2-2 4.5 4.5 0 1 1-4 5l-4 2.5',
  cairn: 'M141 639v.1M141 633v.1M141 627v.1',
  nook: 'M135 628h12v10h-12zM135 632h12',
  vesper: 'M141 627v12M141 629q-9 0-6 8l6-2M141 629q9 0 6 8l-6-2',
  burr: 'M141 626v13M135 629l12 7M147 629l-12 7',
  pip: 'M141 639c-7 0-7-7-4-7s-1-6 4-6 2 6 4 6 3 7-4 7',
};

/** Your cup is as full as today was long. */
export function table() {
  // An hour fills the cup, and more does not overflow. After 30 minutes the surface lies at 631
  // and is 10.5 wide to each side, as the cup widens upwards.
  const full = Math.min(1, truth.todayMinutes / 60);
  // Every character needs its own doodle above, also the empty name; without one there is nothing
  // to draw.
  const paint = stroke(DOODLES[truth.character]!, 1.7, '#4D5F39');
  const yours = [
    path('M126 630H156V648Q154 656 141 656T126 648Z', '#BAD242'),
    oval([141, 630], 15, 3.5, '#D3E093'),
    oval([141, 631.5 - full], 9 + 3 * full, 2.2, '#A98B45'),
    `<g class="paint" transform="translate(0 11.5)">${paint}</g>`,
  ];
  // x and y mark the foot of the steam, which rises in a box of 28 by 40 above it.
  const steam = (x: number, y: number) =>
    layer(
      [x - 14, y - 40, 28, 40],
      stroke(
        `M${x - 5} ${y - 4}q-6 -8 0 -15t0 -14M${x + 6} ${y - 6}q-6 -7 0 -13t0 -11`,
        3,
        '#FDFEF9',
      ),
      'class="steam"',
    );
  // A small drop of paint beside your cup, shown only while the painting is still to be
  // discovered.
  const wetPaint = layer([160, 654, 8, 5], oval([164, 657], 2.6, 1.3, '#4D5F39'));
  // Within the table the order decides: shadow, legs and board, then cups, then steam over them.
  // The cups stand on 656, where the board begins.
  return `<div id="table" style="z-index:716">${[
    layer([40, 700, 150, 26], oval([112, 716], 62, 7, '#0A0000', { opacity: 0.08 })),
    inBothLights(
      [46, 656, 132, 58],
      ({ leg, plank }) =>
        box(66, 668, 9, 46, leg, 4) +
        box(150, 668, 9, 46, leg, 4) +
        box(46, 656, 132, 14, plank, 7),
    ),
    hasSurprise() ? wetPaint : '',
    cup(
      'mug',
      92,
      inBothLights(
        [72, 616, 48, 42],
        ({ mug, rim }) =>
          path('M74 622H110V646Q108 656 92 656T74 646Z', mug) +
          stroke('M110 630q13 2 2 16', 5, mug) +
          oval([92, 622], 18, 4, rim) +
          oval([92, 623], 14, 3, '#C98A45'),
      ),
    ),
    cup('yours', 141, layer([126, 624, 30, 33], yours.join('')), truth.left.painted),
    steam(92, 618),
    steam(141, 626),
  ].join('')}</div>`;
}

/**
 * The origin lies at the foot of the cup, so it tilts and grows from where it stands.
 */
const cup = (id: string, x: number, drawing: string, painted = false) =>
  `<div id="${id}" class="cup layer${painted ? ' painted' : ''}" style="transform-origin:${x}px 656px">${drawing}</div>`;

/** Its cord goes on above the page. */
export function lamp() {
  // The cone's lower edge runs from 28 to 228 at y = 696, the same width as the pool of light on
  // the floor.
  const light = [
    path('M104 418L28 696A100 17 0 0 0 228 696L152 418Z', '#FFE9BF', { opacity: 0.15 }),
    oval([128, 696], 100, 17, '#FFE9BF', { opacity: 0.13 }),
  ];
  const shape = [
    stroke('M128 -500V392', 2, '#FDFEF9', { opacity: 0.5 }),
    oval([128, 418], 14, 6, '#FFF4DC'),
    path('M98 418C100 400 112 392 128 392S156 400 158 418Z', '#F1A64E'),
  ];
  // The cone stays outside #lamp, so that a tug moves the lamp and its cord but not the light. The
  // drawing begins 500 above the page, so the end of the cord does not come into sight when
  // pulled.
  return (
    layer([20, 400, 220, 310], light.join(''), 'id="cone"') +
    `<div id="lamp">${layer([90, -500, 80, 930], shape.join(''))}</div>`
  );
}
