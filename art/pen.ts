/** The drawing tools that everything here is made with: points, curves, ribbons and SVG tags. */
export type Point = readonly [x: number, y: number];

const DEGREE = Math.PI / 180;

export const round = (n: number) => Math.round(n * 10) / 10;
export const xy = ([x, y]: Point) => `${round(x)} ${round(y)}`;
export const middle = (a: Point, b: Point): Point => [(a[0] + b[0]) / 2, (a[1] + b[1]) / 2];
/** The point that lies `distance` from `from` towards `heading`: degrees, 0 is up, clockwise. */
export const towards = ([x, y]: Point, heading: number, distance: number): Point => [
  x + Math.sin(heading * DEGREE) * distance,
  y - Math.cos(heading * DEGREE) * distance,
];

type Attributes = Record<string, string | number | undefined>;

export function tag(name: string, attributes: Attributes, ...inside: string[]) {
  const written = Object.entries(attributes)
    .filter(([, value]) => value !== undefined)
    .map(
      ([key, value]) => ` ${key}="${typeof value === 'number' ? round(value * 10) / 10 : value}"`,
    )
    .join('');
  return inside.length ? `<${name}${written}>${inside.join('')}</${name}>` : `<${name}${written}/>`;
}

export const path = (d: string, fill: string, more: Attributes = {}) =>
  tag('path', { d, fill, ...more });

export const box = (x: number, y: number, width: number, height: number, fill: string, rx = 0) =>
  tag('rect', { x, y, width, height, rx, fill });

export const oval = (
  [cx, cy]: Point,
  rx: number,
  ry: number,
  fill: string,
  more: Attributes = {},
) => tag('ellipse', { cx, cy, rx, ry, fill, ...more });

export const stroke = (d: string, width: number, colour: string, more: Attributes = {}) =>
  path(d, 'none', {
    stroke: colour,
    'stroke-width': width,
    'stroke-linecap': 'round',
    'stroke-linejoin': 'round',
    ...more,
  });

export const group = (transform: string | undefined, ...inside: string[]) =>
  transform ? tag('g', { transform }, ...inside) : inside.join('');

/** A part of a living figure, by whose name a page finds it. */
export const movable = ({ lives }: { lives?: boolean }, name: string, ...inside: string[]) =>
  lives ? tag('g', { class: name }, ...inside) : inside.join('');

export const svg = (width: number, height: number, ...inside: string[]) =>
  tag(
    'svg',
    { xmlns: 'http://www.w3.org/2000/svg', viewBox: `0 0 ${width} ${height}`, width, height },
    ...inside,
  );

/** The room's page draws with these tools too, in browsers that know no `toReversed`. */
const reversed = (points: readonly Point[]) => [...points].reverse();

/** A closed soft outline that passes between the given points. */
function softOutline(points: readonly Point[]) {
  const next = (i: number) => points[(i + 1) % points.length] as Point;
  const start = middle(points.at(-1) as Point, points[0] as Point);
  return `M${xy(start)}${points.map((p, i) => `Q${xy(p)} ${xy(middle(p, next(i)))}`).join('')}Z`;
}

export interface Ribbon {
  outline: string;
  /** The part on the left of the spine: the light half of a leaf. */
  half: string;
  left: Point[];
  right: Point[];
  spine: Point[];
  headings: number[];
  tip: Point;
}

/**
 * A plump ribbon along a bending spine: stem, leaves and arms. It starts towards `heading` and has
 * turned by `bend` (evenly) and `hook` (mostly at the end) when it gets to its tip.
 */
export function ribbon(options: {
  from: Point;
  length: number;
  heading: number;
  bend?: number;
  hook?: number;
  /** Half the width at t, which goes from 0 at the root to 1 at the tip. */
  width: (t: number) => number;
  steps?: number;
}): Ribbon {
  const { from, length, heading, bend = 0, hook = 0, width, steps = 8 } = options;
  const headingAt = (t: number) => heading + bend * t + hook * t * t;
  const left: Point[] = [];
  const right: Point[] = [];
  const spine: Point[] = [];
  const headings: number[] = [];
  let at = from;
  let before = 0;
  for (let i = 0; i <= steps; i++) {
    const t = (1 - Math.cos((Math.PI * i) / steps)) / 2; // closer steps at both ends, where it is round
    at = towards(at, headingAt((t + before) / 2), length * (t - before));
    before = t;
    spine.push(at);
    headings.push(headingAt(t));
    left.push(towards(at, headingAt(t) - 90, width(t)));
    right.push(towards(at, headingAt(t) + 90, width(t)));
  }
  const point = width(1) < 1 ? [at, at] : []; // drawn twice, a leaf keeps its point
  return {
    outline: softOutline([...left, ...point, ...reversed(right)]),
    half: softOutline([...left, ...point, ...reversed(spine)]),
    left,
    right,
    spine,
    headings,
    tip: at,
  };
}

/** A ribbon that reaches from one point to another, bent by `bend` degrees on its way. */
export function reach(from: Point, to: Point, bend: number, width: (t: number) => number) {
  const dx = to[0] - from[0];
  const dy = to[1] - from[1];
  const halfBend = (Math.abs(bend) / 2) * DEGREE;
  const straight = Math.hypot(dx, dy);
  return ribbon({
    from,
    length: halfBend ? (straight * halfBend) / Math.sin(halfBend) : straight,
    heading: Math.atan2(dx, -dy) / DEGREE - bend / 2,
    bend,
    width,
    steps: 7,
  }).outline;
}
