/** What grows: leaves, blossoms, and the vine around the window. */
import type { Light } from '../src/ui/place/lights';
import {
  LEAVES,
  leafLightHalf,
  leafOutline,
  petals,
  round,
  softLine,
  type WindowBox,
} from '../src/ui/place/shapes';
import { petal, warm } from './palette';
import { group, oval, path, stroke } from './pen';

export interface Leaf {
  x: number;
  y: number;
  turn: number;
  /** 1 is a leaf of 30 points. */
  scale: number;
}

export const leafShape = ({ x, y, turn, scale }: Leaf, shade: string, light: string) =>
  group(
    `translate(${x} ${y}) rotate(${turn}) scale(${scale})`,
    path(leafOutline, shade),
    path(leafLightHalf, light),
  );

export const blossom = ({ x, y, scale }: { x: number; y: number; scale: number }) =>
  group(
    `translate(${x} ${y}) scale(${scale})`,
    ...petals.map((p) => oval([p.x, p.y], p.radius, p.radius, petal)),
    oval([0, 0], 5, 5, warm),
  );

export function vineOf(options: {
  window: WindowBox;
  horizon: number;
  light: Light;
  leaves: number;
  blossoms?: boolean;
}) {
  const vine = vineAround(options.window, options.horizon, options.leaves);
  const [shade, light] = options.light === 'lamp' ? ['#9BC03C', '#BAD242'] : ['#84AC33', '#9BC03C'];
  return [
    stroke(vine.stem, vine.stemWidth, shade),
    ...vine.leaves.map((leaf) => leafShape(leaf, shade, light)),
    vine.tip ? leafShape(vine.tip, light, light) : '',
    ...(options.blossoms ? vine.blossoms.map(blossom) : []),
  ].join('');
}

/**
 * It climbs clockwise from the left foot of the window: half of its leaves are open at the top, all
 * twelve at the right foot. A vine without leaves is a young sprout.
 */
function vineAround(window: WindowBox, horizon: number, open: number) {
  const radius = window.radius + 4;
  const size = Math.min(1, radius / 120); // small windows have small leaves
  const foot = Math.acos(Math.min(1, (horizon - window.y) / (radius + 4)));
  const grown = Math.max(0.02, Math.min(LEAVES, open) / LEAVES);

  const at = (t: number, out = 0) => {
    const angle = foot + t * 2 * (Math.PI - foot);
    const r = radius + 3 * size * Math.sin(t * LEAVES * Math.PI) + out;
    return {
      x: window.x - Math.sin(angle) * r,
      y: window.y + Math.cos(angle) * r,
      angle: (angle * 180) / Math.PI,
    };
  };
  const leaf = (t: number, turn: number, length: number): Leaf => {
    const { x, y, angle } = at(t);
    return { x: round(x), y: round(y), turn: round(angle + turn), scale: (length * size) / 30 };
  };
  const bends = Math.ceil(grown * LEAVES * 4);
  const middles = Array.from({ length: LEAVES }, (_, i) => (i + 0.5) / LEAVES);

  return {
    stem: softLine(Array.from({ length: bends + 1 }, (_, i) => at((i / bends) * grown))),
    stemWidth: round(4 * size),
    leaves: middles
      .filter((t) => t < grown)
      .map((t, i) => {
        const age = Math.min(1, ((grown - t) * LEAVES) / 2);
        return leaf(t, i % 2 ? -224 : -136, 12 + 15 * age);
      }),
    // Until the last leaf is open, a young one ends it.
    tip: grown < 1 ? leaf(grown, -190, 14) : undefined,
    blossoms: middles
      .filter((_, i) => i % 2 && i < LEAVES - 1)
      .map((t, i) => {
        const { x, y } = at(t + 0.045, 2);
        return { x: round(x), y: round(y), scale: i % 2 ? 0.85 : 1.15 };
      }),
  };
}
