import type { Star } from './stars';

/** From where the sphere is seen; angles in degrees, without an end. */
export interface Viewport {
  scale: number;
  rotateX: number;
  rotateY: number;
  rotateZ: number;
}

export const firstView: Viewport = { scale: 0.76, rotateX: -10, rotateY: -18, rotateZ: 0 };

const RADIUS = 250;
const SCALES = { least: 0.62, most: 2.35 };
const TURN = { vertical: 0.22, horizontal: 0.3 }; // degrees for each point of a finger's way

interface Point {
  x: number;
  y: number;
  z: number;
}

const inRadians = (degrees: number) => (degrees * Math.PI) / 180;

/** Around X, then Y, then Z; degrees. */
export function rotatePoint({ x, y, z }: Point, aroundX: number, aroundY: number, aroundZ: number) {
  const [a, b, c] = [aroundX, aroundY, aroundZ].map(inRadians) as [number, number, number];
  const y1 = y * Math.cos(a) - z * Math.sin(a);
  const z1 = y * Math.sin(a) + z * Math.cos(a);
  const x2 = x * Math.cos(b) + z1 * Math.sin(b);
  return {
    x: x2 * Math.cos(c) - y1 * Math.sin(c),
    y: x2 * Math.sin(c) + y1 * Math.cos(c),
    z: -x * Math.sin(b) + z1 * Math.cos(b),
  };
}

/** A star as it is drawn, from the middle of the sphere. */
export interface Seen {
  x: number;
  y: number;
  /** 0 at the back, 1 in front */
  depth: number;
  dot: number;
  opacity: number;
  labelOpacity: number;
  /** The thread that holds it: where it points, in degrees, and how long it is. */
  thread: { angle: number; length: number };
}

export function seenFrom(star: Star, view: Viewport, before?: Seen): Seen {
  const point = rotatePoint(star, view.rotateX, view.rotateY, view.rotateZ);
  const depth = (point.z + 1) / 2;
  const dot = (6 + 9 * depth) * view.scale * (0.72 + 0.38 * depth);
  const [x, y] = [point.x * RADIUS * view.scale, point.y * RADIUS * view.scale];
  return {
    x,
    y,
    depth,
    dot,
    opacity: 0.16 + 0.84 * depth ** 1.35,
    labelOpacity: depth > 0.5 ? 0.28 + 0.72 * depth ** 1.5 : 0,
    thread: threadTo(x + dot / 2, y + 11 + dot / 2, before?.thread.angle),
  };
}

/** Never the long way round: 181 degrees follow on 179, not -179. */
function threadTo(x: number, y: number, before = 0) {
  const angle = (Math.atan2(y, x) * 180) / Math.PI;
  return {
    angle: angle + 360 * Math.round((before - angle) / 360),
    length: Math.hypot(x, y),
  };
}

/** What two fingers tell: how far they are apart, and their angle. */
export interface Pinch {
  distance: number;
  angle: number;
}

export function pinchOf(touches: ArrayLike<{ pageX: number; pageY: number }>): Pinch | null {
  const [one, other] = [touches[0], touches[1]];
  if (!one || !other) return null;
  const [dx, dy] = [other.pageX - one.pageX, other.pageY - one.pageY];
  return { distance: Math.hypot(dx, dy), angle: (Math.atan2(dy, dx) * 180) / Math.PI };
}

/** Where a finger has turned it since the gesture began. */
export const dragged = (start: Viewport, dx: number, dy: number): Viewport => ({
  ...start,
  rotateX: start.rotateX - TURN.vertical * dy,
  rotateY: start.rotateY + TURN.horizontal * dx,
});

export const pinched = (start: Viewport, from: Pinch, to: Pinch): Viewport => ({
  ...start,
  scale: Math.min(SCALES.most, Math.max(SCALES.least, (start.scale * to.distance) / from.distance)),
  rotateZ: start.rotateZ + to.angle - from.angle,
});
