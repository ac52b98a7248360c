/**
 * Zorbel: a plump seed with a sprout. One figure, drawn anew for each mood, gesture and moment, in a
 * square of 320 in which he stands on y = 282.
 */
import { glows } from './palette';
import {
  group,
  middle,
  oval,
  type Point,
  path,
  reach,
  ribbon,
  round,
  svg,
  tag,
  towards,
  xy,
} from './pen';
import { blossomOn, propsOf, sparksOf, sunOn } from './zorbel-extras';
import { face } from './zorbel-face';
import type { Gesture, Mood } from './zorbel-moods';

export const SQUARE = 320;
export const GROUND = 282;
const CENTRE = 160;

export interface Pose {
  mood: Mood;
  gesture?: Gesture;
  /** Head only, on a disc. */
  portrait?: boolean;
  /** For 64 points and less: bigger face, thicker pen, shorter stem, no fine detail. */
  small?: boolean;
  /** 0 open to 1 closed. */
  blink?: number;
  /** 0 to 1. */
  breath?: number;
  /** Degrees by which the sprout leans away from its place. */
  sway?: number;
  /** Sets apart several figures in one drawing. */
  id?: string;
}

export interface Figure extends Mood {
  small: boolean;
  portrait: boolean;
  blink: number;
  look: [number, number];
  glowing: (typeof glows)[keyof typeof glows];
  /** Line width, and how much larger than life the face is. */
  pen: number;
  faceScale: number;
  halfWidth: number;
  top: number;
  /** Where the sprout grows: the tip of the body leans to where the sprout goes. */
  crown: Point;
  aside: number;
  lift: number;
  prop?: Gesture['prop'];
  skin: string;
  id: string;
}

function figureOf({ mood, gesture, portrait = false, small = false, ...now }: Pose): Figure {
  const merged = { ...mood, ...gesture };
  const sprout = { ...merged.sprout, lean: merged.sprout.lean + (now.sway ?? 0) };
  const squash = (merged.squash ?? 0) - (now.breath ?? 0) * 0.02;
  const top = GROUND - 152 * (1 - squash);
  const lean = sprout.lean * 0.4 + (sprout.bend ?? 0) * 0.08;
  const lift = merged.lift ?? 0;
  const id = now.id ?? 'zorbel';
  return {
    ...merged,
    sprout,
    small,
    portrait,
    blink: now.blink ?? 0,
    look: merged.look ?? [0, 0],
    glowing: glows[merged.glow ?? 'base'],
    pen: small ? 8.5 : 5,
    faceScale: small ? 1.3 : 1,
    halfWidth: (small ? 106 : 88) * (1 + squash * 0.7),
    top,
    crown: [CENTRE + Math.max(-16, Math.min(16, lean)), top],
    aside: small && merged.prop === 'book' ? 0 : (merged.aside ?? 0),
    lift: portrait ? (small ? -20 : -7) : small ? lift / 2 : lift,
    skin: `url(#${id}-skin)`,
    id,
  };
}

export function zorbel(pose: Pose) {
  return svg(SQUARE, SQUARE, zorbelParts(pose));
}

/** The figure without its square, for a scene. */
export function zorbelParts(pose: Pose) {
  const figure = figureOf(pose);
  const { small, portrait, prop, aside, lift, tilt = 0 } = figure;
  const besideHim = prop === 'edge' || prop === 'flag';
  const zoom = small && !besideHim ? ' translate(-21 -40) scale(1.13)' : '';
  const thing = propsOf(figure);
  const features = face(figure);

  const body = group(
    `translate(${aside} ${-lift}) rotate(${tilt} ${CENTRE} 280)${zoom}`,
    portrait || prop === 'blanket' ? '' : feet(figure),
    arms(figure, 'behind'),
    path(outline(figure), figure.skin),
    sprout(figure),
    features,
    prop ? '' : arms(figure, 'front'),
  );
  return [
    tag('defs', {}, ...lights(figure)),
    ground(figure),
    prop === 'edge' ? tag('g', { 'clip-path': `url(#${figure.id}-edge)` }, body) : body,
    thing.behind,
    thing.held &&
      group(`translate(${prop === 'flag' ? 0 : aside})${zoom}`, thing.held, arms(figure, 'front')),
    sparksOf(figure),
  ].join('');
}

// ---- body -----------------------------------------------------------------------------------------

type Cubic = readonly [Point, Point, Point, Point];

/** One side of the dome, from the crown to the widest place. */
function dome({ halfWidth, top, crown }: Figure, side: -1 | 1): Cubic {
  return [
    crown,
    [crown[0] + side * halfWidth * 0.42, top + 2],
    [CENTRE + side * halfWidth, GROUND - (GROUND - top) * 0.75],
    [CENTRE + side * halfWidth, GROUND - (GROUND - top) * 0.41],
  ];
}

function outline(figure: Figure) {
  const { halfWidth, top } = figure;
  const low = GROUND - (GROUND - top) * 0.16;
  const [left, right] = [dome(figure, -1), dome(figure, 1)];
  const curve = (...points: Point[]) => `C${points.map(xy).join(' ')}`;
  return [
    `M${xy(figure.crown)}`,
    curve(right[1], right[2], right[3]),
    curve([CENTRE + halfWidth, low], [CENTRE + halfWidth * 0.52, GROUND], [CENTRE, GROUND]),
    curve([CENTRE - halfWidth * 0.52, GROUND], [CENTRE - halfWidth, low], left[3]),
    curve(left[2], left[1], left[0]),
    'Z',
  ].join('');
}

const feet = ({ glowing }: Figure) =>
  [-30, 30].map((x) => oval([CENTRE + x, GROUND + 1], 17, 9, glowing.body[3])).join('');

/** Arms exist only while there is something to do. */
function arms(figure: Figure, layer: 'behind' | 'front') {
  const { arms, halfWidth, skin, glowing, prop, id } = figure;
  if (!arms || !!arms.front !== (layer === 'front')) return '';
  const { out, up, bend = 0 } = arms.at;
  const sides = arms.hands === 'both' ? [-1, 1] : [1];
  return sides
    .map((side) => {
      const hand: Point = [CENTRE + side * out, GROUND - up];
      if (layer === 'behind') {
        const shoulder: Point = [CENTRE + side * (halfWidth - 30), GROUND - 56];
        const width = (t: number) => 13 * (1 + 0.45 * (1 - t) ** 3) * roundEnd(t, 6);
        return path(reach(shoulder, hand, side * bend, width), skin);
      }
      if (prop) return oval(hand, 12, 10, glowing.body[2]);
      const elbow: Point = [hand[0] + side * 34, hand[1] - 6];
      const fingers: Point = [hand[0] - side * 8, hand[1]];
      const width = (t: number) => 10 * roundEnd(t, 6);
      return path(reach(elbow, fingers, side * -30, width), `url(#${id}-hands)`);
    })
    .join('');
}

const roundEnd = (t: number, power: number) => Math.sqrt(Math.max(0, 1 - t ** power));

// ---- sprout ---------------------------------------------------------------------------------------

const leafWidth = (half: number) => (t: number) =>
  half * Math.sin(Math.PI * t ** 0.8) ** 0.75 + 0.3;
const stemWidth = (t: number) => (4.8 + 1.5 * (1 - t)) * Math.sqrt(1 - 0.8 * t ** 14);

function sprout(figure: Figure) {
  const { small, crown, top, skin, glowing } = figure;
  const { lean, bend = 0, hook = 0, leafTurn = 0, leafCurl = 0, second = 0 } = figure.sprout;
  const { leafLength = 1, leafWidth: width = 1, stem: height = small ? 38 : 54 } = figure.sprout;
  const long = height > 99;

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
  const leaf = ribbon({
    from: towards(stem.tip, end, -6),
    length: (small ? 74 : 70) * leafLength,
    heading: end + leafTurn,
    bend: leafCurl,
    width: leafWidth((small ? 26 : 22) * width),
  });
  const bigger = small ? 1.2 : 1;
  const youngLeaf = ribbon({
    from: [stem.tip[0], stem.tip[1] + 2],
    length: (20 + 38 * second) * bigger,
    heading: end - 24 - (figure.sprout.top === 'sun' ? 62 : 36) * second,
    bend: 50 * second,
    width: leafWidth((7 + 11 * second) * bigger),
    steps: 7,
  });

  return [
    second ? path(youngLeaf.outline, glowing.youngLeaf) : '',
    path(stem.outline, skin),
    path(neck(figure, stem, long ? 5 : 4), skin),
    // Flopped over like a nightcap: the gap between stem and dome is closed.
    lean * bend > 0 && Math.abs(end) > 100
      ? path(
          `M${[...stem.spine, [stem.tip[0] * 0.7 + crown[0] * 0.3, stem.tip[1] + 26] as Point, [crown[0], top + 44] as Point].map(xy).join('L')}Z`,
          skin,
        )
      : '',
    path(leaf.outline, glowing.leafShade),
    small ? '' : path(leaf.half, glowing.leafLight),
    figure.sprout.top === 'sun' ? sunOn([stem.tip[0], stem.tip[1] - 12], small) : '',
    figure.sprout.top && figure.sprout.top !== 'sun'
      ? blossomOn([stem.tip[0], stem.tip[1] - 8], small, figure.sprout.top)
      : '',
  ].join('');
}

/** The dome runs into the stem in one smooth line on both sides. */
function neck(figure: Figure, stem: ReturnType<typeof ribbon>, knot: number) {
  const along: Point = towards([0, 0], (stem.headings[knot] as number) + 180, 1);
  const [left, right] = ([-1, 1] as const).map((side) => {
    const start = (side < 0 ? stem.left : stem.right)[knot] as Point;
    const shoulder = dome(figure, side);
    const end = pointOn(shoulder, 0.24);
    const tangent = tangentOn(shoulder, 0.24);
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
interface Side {
  start: Point;
  corner: Point;
  end: Point;
}

function pointOn([a, b, c, d]: Cubic, t: number): Point {
  const u = 1 - t;
  const at = (i: 0 | 1) =>
    u ** 3 * a[i] + 3 * u * u * t * b[i] + 3 * u * t * t * c[i] + t ** 3 * d[i];
  return [at(0), at(1)];
}

function tangentOn([a, b, c, d]: Cubic, t: number): Point {
  const u = 1 - t;
  const at = (i: 0 | 1) =>
    u * u * (b[i] - a[i]) + 2 * u * t * (c[i] - b[i]) + t * t * (d[i] - c[i]);
  return [at(0), at(1)];
}

// ---- light ----------------------------------------------------------------------------------------

function ground({ portrait, small, plate = '#F0F0E9', prop, aside, halfWidth, lift }: Figure) {
  const disc = small ? 150 : 122;
  if (portrait) return oval([CENTRE, small ? 168 : 187], disc, disc, plate);
  if (prop === 'edge') return '';
  return oval([CENTRE + aside, 290], halfWidth * 0.8 - lift, 7 - lift * 0.1, '#0A0000', {
    opacity: 0.06,
  });
}

function lights(figure: Figure) {
  const { id, glowing, look, small, arms, prop } = figure;
  const stop = (offset: number, colour: string, opacity?: number) =>
    tag('stop', { offset: `${offset * 100}%`, 'stop-color': colour, 'stop-opacity': opacity });
  const inside = { gradientUnits: 'userSpaceOnUse' };
  const faceY = GROUND - (small ? 58 : 51) + look[1] * 7;
  const blush = '#F58E62';
  return [
    tag(
      'radialGradient',
      {
        id: `${id}-skin`,
        ...inside,
        cx: CENTRE + look[0] * 9,
        cy: (faceY - 6) / 0.8,
        r: 150,
        gradientTransform: 'scale(1 0.8)',
      },
      ...[0, 0.42, 0.78, 1].map((offset, i) => stop(offset, glowing.body[i] as string)),
    ),
    tag(
      'radialGradient',
      { id: `${id}-blush` },
      stop(0, blush),
      stop(0.45, blush, 0.72),
      stop(1, blush, 0),
    ),
    arms?.front && !prop
      ? tag(
          'radialGradient',
          {
            id: `${id}-hands`,
            ...inside,
            cx: CENTRE,
            cy: GROUND - arms.at.up,
            r: arms.at.out + 34,
          },
          stop(0.5, glowing.body[2]),
          stop(1, glowing.body[2], 0),
        )
      : '',
    prop === 'edge'
      ? tag('clipPath', { id: `${id}-edge` }, tag('path', { d: 'M0 0H320V256H0Z' }))
      : '',
  ];
}

export const opacity = (value: number) => round(Math.min(1, value) * 10) / 10;
