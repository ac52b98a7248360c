/*
 * Works out the geometry of a vine that climbs clockwise round a round window from a pot at its
 * lower left. Each position comes from one function of t, which runs from 0 at the start to 1 at
 * the end, so stems, leaves and blossoms stay aligned, and all lengths scale with the radius.
 */
import { LEAVES, round, softLine, type WindowBox } from './shapes';

const FIRST = 60; // degrees from the foot of the window, clockwise
const WAY = 262;

/** The vine that a pot beside the window holds, in pieces that open one after the other. */
export function vinePieces({ x, y, radius }: WindowBox) {
  const size = radius / 145;
  const at = (t: number, out = 0) => {
    const angle = ((FIRST + t * WAY) * Math.PI) / 180;
    // The sine is zero at each joint between stems and peaks halfway: at size 1 the vine lies 4
    // outside the radius at joints, 7 at the middle of even pieces and 1 at odd ones.
    const reach = radius + (4 + 3 * Math.sin(t * LEAVES * Math.PI) + out) * size;
    return {
      x: x - Math.sin(angle) * reach,
      y: y + Math.cos(angle) * reach,
      turn: (angle * 180) / Math.PI,
    };
  };
  const pot = { x: x - 129 * size, y: y + 104 * size };
  const twelfths = Array.from({ length: LEAVES }, (_, i) => i);

  return {
    size,
    pot,
    stems: twelfths.map((i) => {
      // The last point of one stem is the first of the next, so the pieces join without a gap.
      const points = Array.from({ length: 7 }, (_, n) => at((i + n / 6) / LEAVES));
      return piece(i === 0 ? [{ ...pot, y: pot.y + 6 * size }, ...points] : points, 4 * size);
    }),
    leaves: twelfths.map((i) => {
      const { turn, ...place } = at((i + 0.5) / LEAVES);
      const aside = i % 2 ? -224 : -136;
      return { x: round(place.x), y: round(place.y), turn: round(turn + aside), scale: size };
    }),
    blossoms: [1, 3, 5, 7, 9].map((i, n) => {
      const { x: left, y: top } = at((i + 0.5) / LEAVES + 0.045, 2);
      return { x: round(left), y: round(top), scale: (n % 2 ? 0.95 : 1.25) * size };
    }),
  };
}

/** A stem, and the least room that it needs. */
function piece(points: { x: number; y: number }[], margin: number) {
  // The margin keeps the width of the stroke inside the box.
  const sides = (of: number[]) => [Math.min(...of) - margin, Math.max(...of) + margin] as const;
  const [left, right] = sides(points.map(({ x }) => x));
  const [top, bottom] = sides(points.map(({ y }) => y));
  return {
    line: softLine(points),
    box: { x: round(left), y: round(top), width: round(right - left), height: round(bottom - top) },
  };
}
