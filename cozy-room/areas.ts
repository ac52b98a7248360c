/*
 * Tells which thing lies under a point, and where the middle of a thing is. The areas are computed
 * anew for each question, because they move with him and with the lamp.
 */
import { him } from './moves';
import { room } from './stage';
import type { Thing } from './words';

type Area = [x: number, y: number, width: number, height: number];

const YOURS: Area = [122, 604, 44, 54];
const MUG: Area = [66, 604, 56, 54];

/** From front to back; larger than what is drawn there, for fingers. */
export const areas = (): Partial<Record<Thing, Area>> => ({
  ...(him.y < 690 && { yours: YOURS, mug: MUG }), // he stands behind the table
  him: [him.x - 52 * him.size, him.y - 104 * him.size, 104 * him.size, 110 * him.size],
  yours: YOURS,
  mug: MUG,
  flower: [314, 160, 56, 84],
  book: [228, 180, 86, 70],
  lamp: room.dataset.light === 'lamp' ? [94, 372, 68, 56] : [94, 44, 68, 60],
  pot: [18, 310, 88, 254],
  nest: [198, 338, 184, 184],
  window: [35, 129, 174, 174],
  floor: [0, 536, 390, 308],
});

export function thingAt(x: number, y: number) {
  // The first hit wins, so the order of the keys matters. When he is behind the table the cups are
  // spread in first, and naming them again later does not move them back.
  const found = Object.entries(areas()).find(
    ([, [left, top, width, height]]) =>
      x >= left && x <= left + width && y >= top && y <= top + height,
  );
  return found?.[0] as Thing | undefined;
}

export function middleOf(thing: Thing): [number, number] {
  // The pot, for example, gives (18 + 44, 310 + 127) = (62, 437).
  const [x, y, width, height] = areas()[thing]!;
  return [x + width / 2, y + height / 2];
}
