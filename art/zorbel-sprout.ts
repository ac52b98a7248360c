/** Half of the feeling is in the sprout: it grows out of him in one smooth line. */
import { middle, type Point, path, type Ribbon, ribbon, towards, xy } from './pen';
import { blossomOn, sunOn } from './zorbel-extras';
import { type Cubic, dome, type Figure } from './zorbel-figure';

/**
 * For t from 0 to 1: both ends keep a width of 0.3, and the widest place, half + 0.3, comes at
 * about t 0.42, nearer the base than the tip.
 */
const leafWidth = (half: number) => (t: number) =>
  half * Math.sin(Math.PI * t ** 0.8) ** 0.75 + 0.3;
/**
 * Tapers gently from 6.3; the high power of t keeps the rounding to the last stretch, ending near
 * 2.15.
 */
const stemWidth = (t: number) => (4.8 + 1.5 * (1 - t)) * Math.sqrt(1 - 0.8 * t ** 14);

export function sprout(figure: Figure) {
  const { small, crown, top, skin, glowing } = figure;
  const { lean, bend = 0, hook = 0, leafTurn = 0, leafCurl = 0, second = 0 } = figure.sprout;
  const { leafLength = 1, leafWidth: width = 1, stem: height = small ? 38 : 54 } = figure.sprout;
  const long = height > 99;

  // The root starts 12 below the crown, so the stem overlaps the body instead of merely touching
  // it.
  const stem = ribbon({
    from: [crown[0], top + 12],
    length: height + 6,
    heading: lean,
    bend,
    hook,
    width: stemWidth,
    steps: long ? 14 : 8,
  });
  const end = lean + bend + hook;
  // True when the stem keeps turning the way it leans and ends past 100 degrees: 50, 60 and 60
  // give 170, while -50, 60 and 60 turn back and do not count.
  const flopped = lean * bend > 0 && Math.abs(end) > 100;
  const leaf = ribbon({
    from: towards(stem.tip, end, -6),
    length: (small ? 74 : 70) * leafLength,
    heading: end + leafTurn,
    bend: leafCurl,
    width: leafWidth((small ? 26 : 22) * width),
  });
  const bigger = small ? 1.2 : 1;
  // Opening makes it longer and turns it further from the stem: at `second` 1 it is 58 long before
  // the small figure's factor. A sun needs more room, so there the turn is 86 degrees instead of
  // 60.
  const youngLeaf = ribbon({
    from: [stem.tip[0], stem.tip[1] + 2],
    length: (20 + 38 * second) * bigger,
    heading: end - 24 - (figure.sprout.top === 'sun' ? 62 : 36) * second,
    bend: 50 * second,
    width: leafWidth((7 + 11 * second) * bigger),
    steps: 7,
  });

  const blade = [
    path(leaf.outline, glowing.leafShade),
    small ? '' : path(leaf.half, glowing.leafLight),
  ].join('');
  // The counterpart of 'without leaf' below: stacked, the two layers must give the whole sprout,
  // so a new part belongs in just one of them.
  if (figure.layer === 'leaf') return blade;

  return [
    second ? path(youngLeaf.outline, glowing.youngLeaf) : '',
    path(stem.outline, skin),
    path(neck(figure, stem, long ? 5 : 4), skin),
    flopped ? path(nightcap(figure, stem), skin) : '',
    figure.layer === 'without leaf' ? '' : blade,
    figure.sprout.top === 'sun' ? sunOn([stem.tip[0], stem.tip[1] - 12], small) : '',
    figure.sprout.top && figure.sprout.top !== 'sun'
      ? blossomOn([stem.tip[0], stem.tip[1] - 8], small, figure.sprout.top)
      : '',
  ].join('');
}

/** Closes the gap between the dome and a stem that lies on it. */
function nightcap({ crown, top }: Figure, { spine, tip }: Ribbon) {
  const fold: Point = [tip[0] * 0.7 + crown[0] * 0.3, tip[1] + 26];
  return `M${[...spine, fold, [crown[0], top + 44] as const].map(xy).join('L')}Z`;
}

interface Side {
  start: Point;
  corner: Point;
  end: Point;
}

/** The dome runs into the stem in one smooth line on both sides. */
function neck(figure: Figure, stem: Ribbon, knot: number) {
  // A step of length 1 back down the stem, which makes `distance` below a plain length.
  const along: Point = towards([0, 0], (stem.headings[knot] as number) + 180, 1);
  const [left, right] = ([-1, 1] as const).map((side) => {
    const start = (side < 0 ? stem.left : stem.right)[knot] as Point;
    const shoulder = dome(figure, side);
    const end = pointOn(shoulder, 0.24);
    const tangent = tangentOn(shoulder, 0.24);
    // Where the stem's edge, extended downwards, crosses the dome's tangent. A corner on both
    // lines lets the curve leave and arrive without a kink. Parallel lines divide by zero, and the
    // resulting Infinity or NaN fails the range check, as does a crossing behind the start or 60
    // and more away.
    const distance =
      ((end[0] - start[0]) * tangent[1] - (end[1] - start[1]) * tangent[0]) /
      (along[0] * tangent[1] - along[1] * tangent[0]);
    const meets = distance > 0 && distance < 60;
    const corner: Point = meets
      ? [start[0] + along[0] * distance, start[1] + along[1] * distance]
      : middle(start, end);
    return { start, corner, end };
  }) as [Side, Side];
  return `M${xy(left.start)}Q${xy(left.corner)} ${xy(left.end)}L${xy(right.end)}Q${xy(right.corner)} ${xy(right.start)}Z`;
}
function pointOn([a, b, c, d]: Cubic, t: number): Point {
  const u = 1 - t;
  const at = (i: 0 | 1) =>
    u ** 3 * a[i] + 3 * u * u * t * b[i] + 3 * u * t * t * c[i] + t ** 3 * d[i];
  return [at(0), at(1)];
}

/**
 * The derivative of the curve without its factor of 3. `neck` needs just the direction, since the
 * tangent's length cancels out of its division.
 */
function tangentOn([a, b, c, d]: Cubic, t: number): Point {
  const u = 1 - t;
  const at = (i: 0 | 1) =>
    u * u * (b[i] - a[i]) + 2 * u * t * (c[i] - b[i]) + t * t * (d[i] - c[i]);
  return [at(0), at(1)];
}
