/** Where a piece of confetti flies; positions are points from the screen's top left corner. */
export interface SuccessConfettiPiece {
  key: string;
  startX: number;
  startY: number;
  endX: number;
  endY: number;
  width: number;
  height: number;
  borderRadius: number;
  color: string;
  /** Degrees, reached where it lands. */
  rotate: number;
  /** Milliseconds. */
  delay: number;
  duration: number;
}

const PIECES = 94;
const COLOURS = ['#CAE251', '#FF416D', '#FFD166', '#5BC0EB', '#B889FF', '#FF9F6E'];

/** From 0 to 1, and always the same for the same seed: a burst never looks bad by chance. */
function seededRandom(seed: number) {
  const x = Math.sin(seed * 9283.177) * 10_000;
  return x - Math.floor(x);
}

const randomRange = (seed: number, from: number, to: number) =>
  from + seededRandom(seed) * (to - from);

/** A burst from both edges, and a shower from above between them. */
export const buildSuccessConfettiPieces = (width: number): SuccessConfettiPiece[] =>
  Array.from({ length: PIECES }, (_, i) => {
    const random = (seed: number, from: number, to: number) => randomRange(i + seed, from, to);
    const { startX, startY, direction } = [fromLeft, fromRight, fromAbove][i % 3]!(random, width);
    const size = random(11, 6, 13);
    return {
      key: `success-confetti-${i}`,
      startX,
      startY,
      endX: startX + direction * random(81, 150, 310),
      endY: startY + random(91, 270, 610),
      width: size * random(101, 0.68, 1.45),
      height: size * random(111, 0.3, 0.72),
      borderRadius: seededRandom(i + 121) > 0.75 ? size : 1.5,
      color: COLOURS[i % COLOURS.length]!,
      rotate: random(131, -540, 540),
      delay: random(141, 0, 360),
      duration: random(151, 1550, 2450),
    };
  });

type Random = (seed: number, from: number, to: number) => number;

const fromLeft = (random: Random) => ({
  startX: random(21, -18, 24),
  startY: random(51, 84, 250),
  direction: 1,
});

const fromRight = (random: Random, width: number) => ({
  startX: random(31, width - 24, width + 18),
  startY: random(51, 84, 250),
  direction: -1,
});

const fromAbove = (random: Random, width: number) => ({
  startX: random(41, 0.18 * width, 0.82 * width),
  startY: random(61, -36, 48),
  direction: random(71, -0.65, 0.65),
});
