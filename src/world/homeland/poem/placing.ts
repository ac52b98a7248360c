/** Draws fractions from 0 to 1, always the same ones for a seed (Mulberry32). */
export function createSeededRandom(seed: number) {
  let state = seed | 0;
  return () => {
    state = (state + 0x6d2b79f5) | 0;
    let t = Math.imul(state ^ (state >>> 15), state | 1);
    t ^= t + Math.imul(t ^ (t >>> 7), t | 61);
    return ((t ^ (t >>> 14)) >>> 0) / 2 ** 32;
  };
}

export interface PoetryLinePosition {
  /** From the middle, in points. */
  x: number;
  /** In percent of the height. */
  top: number;
  /** In degrees. */
  rotate: number;
}

/** How far to the side the lines of a verse stand, before chance moves them. */
const SIDES = [
  [0],
  [-22, 22],
  [-30, 0, 30],
  [-34, -11, 11, 34],
  [-36, -18, 0, 18, 36],
  [-38, -23, -8, 8, 23, 38],
];

const TRIES = 30;

/** Places for verses of one line, of two and so on. */
export function buildPoetryPositions(seed: number): PoetryLinePosition[][] {
  const random = createSeededRandom(seed);
  return SIDES.map((sides) => placesFor(sides, random));
}

// The draws are taken in this order, or a phone's arrangement would change with an update.
function placesFor(sides: number[], random: () => number) {
  const count = sides.length;
  const gap = count >= 4 ? 18 : 24;
  const tops = sides.map((_, line) => {
    const even = count === 1 ? 44 : 14 + (line * 52) / (count - 1);
    return Math.min(66, Math.max(10, even + (random() - 0.5) * 2.6));
  });
  const shuffled = [...sides];
  for (let last = count - 1; last > 0; last--) {
    const other = Math.floor(random() * (last + 1));
    [shuffled[last], shuffled[other]] = [shuffled[other]!, shuffled[last]!];
  }

  const placed: PoetryLinePosition[] = [];
  for (const [line, side] of shuffled.entries()) {
    let x = side;
    let tilt = 0;
    let isFree = false;
    for (let attempt = 0; attempt < TRIES && !isFree; attempt++) {
      x = side + (random() - 0.5) * 12;
      tilt = random();
      isFree = placed.every((other) => Math.abs(other.x - x) >= gap);
    }
    if (!isFree) [x, tilt] = [side, random()];
    placed.push({ x, top: tops[line]!, rotate: (tilt - 0.5) * 5 });
  }
  return placed;
}

export interface PoetryStar {
  id: number;
  /** In percent. */
  left: number;
  top: number;
  size: number;
  delay: number;
  duration: number;
  opacity: number;
}

export function buildPoetryStars(seed: number): PoetryStar[] {
  const random = createSeededRandom(seed + 7919);
  return Array.from({ length: 18 }, (_, id) => ({
    id,
    left: random() * 100,
    top: random() * 100,
    size: 1 + random() * 2.2,
    delay: random() * 2500,
    duration: 1800 + random() * 2200,
    opacity: 0.25 + random() * 0.35,
  }));
}
