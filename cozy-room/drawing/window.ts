/*
 * Draws the round window with its view, and the vine that climbs the wall around it, as markup
 * strings. Hour, weather, streak and watering come from `truth`, so `learn` must have run before
 * these functions are called. The view is clipped to the pane. `passBy` in moves.ts later animates
 * the shapes in the `passing` group, and `rustle` finds the leaves by their class.
 */
import { oval, path, round, stroke, tag } from '../../art/pen';
import { leafShape } from '../../art/vine';
import { lightAt, lights } from '../../src/ui/place/lights';
import { isNight, isWatered, sky, truth } from '../truth';
import { inBothLights, layer, thing } from './surfaces';

export const WINDOW = { x: 122, y: 216, r: 78 };
const { x, y, r } = WINDOW;

export const windowWithVine = () =>
  thing(
    'window',
    [x, y],
    inBothLights([x - r - 9, y - r - 9, 2 * r + 18, 2 * r + 18], ({ frame }) =>
      oval([x, y], r + 9, r + 9, frame),
    ) + layer([x - r, y - r, 2 * r, 2 * r], outside()),
  );

/**
 * Later shapes cover earlier ones: the hills hide a low sun, rain falls in front of the hills, and
 * `passing` lies on top. Only rain by day greys the colours; at night rain keeps those of the
 * hour.
 */
function outside() {
  const light = lights[lightAt(truth.hour)];
  const rains = truth.weather === 'rain';
  const grey = rains && !isNight();
  const air = grey ? '#B5C8C6' : light.sky;
  const hill = (d: string, colour: string) => path(`${d}V${y + r}H${x - r}Z`, colour);
  return [
    tag('defs', {}, tag('clipPath', { id: 'pane' }, oval([x, y], r, r, air))),
    tag(
      'g',
      { 'clip-path': 'url(#pane)' },
      oval([x, y], r, r, air),
      rains ? clouds() : sunOrMoon(light.sun) + (isNight() ? stars() : ''),
      hill(
        `M${x - r} ${y + r * 0.42}q${r * 0.6} ${-r * 0.34} ${r * 1.2} ${-r * 0.06}t${r} ${-r * 0.1}`,
        grey ? '#A9BDB2' : light.farHill,
      ),
      hill(
        `M${x - r} ${y + r * 0.62}q${r * 0.5} ${-r * 0.02} ${r} ${-r * 0.16}t${r * 1.1} ${r * 0.02}`,
        grey ? '#93A98F' : light.nearHill,
      ),
      rains ? scattered(22, rainDrop) : '',
      tag('g', { id: 'passing' }, passing[sky()]()),
    ),
  ].join('');
}

/** It stands where the hour has it. */
function sunOrMoon(colour: string) {
  // By day `way` falls from 1 at hour 5 (left) towards 0 at hour 20 (right); at night it stays at
  // 0.36. Noon gives 1 - 7/15 = 0.53, a turn of 96 degrees and a centre near (117, 176), almost
  // the top of the arc.
  const way = isNight() ? 0.36 : 1 - Math.min(1, Math.max(0, (truth.hour - 5) / 15));
  const turn = Math.PI * way;
  return oval([x + Math.cos(turn) * r * 0.62, y + 8 - Math.sin(turn) * r * 0.62], 13, 13, colour);
}

/** Evenly over the pane, and yet in no rows. */
const scattered = (count: number, draw: (x: number, y: number, i: number) => string) =>
  Array.from({ length: count }, (_, i) =>
    draw(x - r + ((i * 0.618) % 1) * 2 * r, y - r + ((i + 0.5) / count) * 1.9 * r, i),
  ).join('');

/**
 * `scattered` sets each one lower than the last, and those from the middle down are left out: of
 * the 9, the first five are drawn.
 */
const stars = () =>
  scattered(9, (left, top, i) =>
    top < y ? oval([left, top], 1 + (i % 2) * 0.6, 1 + (i % 2) * 0.6, '#FDFEF9') : '',
  );

const rainDrop = (left: number, top: number, i: number) =>
  stroke(`M${round(left)} ${round(top)}l-2 ${8 + (i % 3) * 4}`, 2, '#DCEBE6', { opacity: 0.7 });

function clouds() {
  const cloud = (left: number, top: number, size: number, colour: string) =>
    [
      [0, 0, 22, 11],
      [-13, 4, 15, 8],
      [15, 3, 14, 8],
    ]
      .map(([dx, dy, rx, ry]) =>
        oval([left + dx! * size, top + dy! * size], rx! * size, ry! * size, colour),
      )
      .join('');
  return cloud(96, 172, 1.3, '#8FA8A8') + cloud(156, 180, 1.1, '#9DB4B4');
}

/** What goes by when somebody touches the window: a bird, a falling star, drops on the pane. */
const passing = {
  clear: () => tag('g', {}, stroke(`M${x - 88} ${y - 12}q7 -8 13 0q6 -8 13 0`, 3, '#66503F')),
  stars: () =>
    tag(
      'g',
      {},
      stroke(`M${x - 30} ${y - 46}l-20 -9`, 2.5, '#FFF4DC'),
      oval([x - 29, y - 45], 3, 3, '#FFF4DC'),
    ),
  rain: () =>
    [-34, 4, 38]
      .map((dx, i) =>
        tag('g', {}, path(`M${x + dx} ${y - 56 + i * 9}q5 9 0 13q-5 -4 0 -13`, '#F1F8F6')),
      )
      .join(''),
};

const SHADE = '#84AC33';
const LEAF = '#9BC03C';
/** Degrees from the window's foot to where the vine reaches it. */
const FOOT = 62;

const growing = (left: number, top: number, turn: number, size: number, name = '') =>
  `<g class="leaf ${name}" style="transform-origin:${round(left)}px ${round(top)}px">${leafShape({ x: round(left), y: round(top), turn: round(turn), scale: size / 30 }, SHADE, LEAF)}</g>`;

/** From the pot up the wall and around the window: a leaf for each day in a row, up to twelve. */
export function vine() {
  const days = Math.min(12, truth.streakDays);
  const at = (way: number) => {
    // From 62 to 298 degrees: up the left side, over the top and down the right, leaving the foot
    // free.
    const degrees = FOOT + way * (360 - 2 * FOOT);
    const angle = (degrees * Math.PI) / 180;
    const distance = r + 4 + 0.8 * Math.sin(way * 12 * Math.PI);
    return [x - Math.sin(angle) * distance, y + Math.cos(angle) * distance, degrees] as const;
  };
  // Six pieces for each day, 72 for a full vine: 5 days give 31 points and end at 30/72, about 160
  // degrees. With no days one point remains, which the stem needs as its end.
  const points = Array.from({ length: days * 6 + 1 }, (_, i) => at(i / 72));
  const [first, ...others] = points.map(([left, top]) => `${round(left)} ${round(top)}`);
  const [startX, startY] = points[0]!;
  const stem = `M62 500C42 440 82 400 62 352C54 332 ${round(startX + 14)} ${round(startY + 28)} ${first}${others.map((point) => `L${point}`).join('')}`;
  const low = [
    [55, 462, 170],
    [68, 420, -20],
    [67, 376, 190],
    [58, 332, -30],
  ].map(([left, top, turn]) => growing(left!, top!, turn!, 28));
  const high = Array.from({ length: days }, (_, i) => {
    const [left, top, degrees] = at((i + 0.5) / 12);
    // Past twelve days the twelfth leaf stays the newest. Until today's watering it is also
    // `young`, and `rustle` passes it over.
    const newest = i === days - 1 ? `newest ${isWatered() ? '' : 'young'}` : '';
    return growing(left, top, degrees - 180 - (i % 2 ? 1 : -1) * 44, 21, newest);
  });
  return stroke(stem, 4, SHADE) + low.join('') + high.join('');
}
