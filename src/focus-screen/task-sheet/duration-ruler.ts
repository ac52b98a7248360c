/** How far the options stand apart, from 40 points on the smallest phones. */
export const pitchOf = (width: number) => 5 * Math.round((10 * width) / 375);

/** The option nearest to these minutes; between two it is the smaller one. */
export function nearestOption(options: number[], minutes: number) {
  const distances = options.map((option) => Math.abs(option - minutes));
  return Math.max(0, distances.indexOf(Math.min(...distances)));
}

/** The option in the middle, when the ruler is scrolled so far. */
export const optionAt = (offset: number, pitch: number, count: number) =>
  Math.min(count - 1, Math.max(0, Math.round(offset / pitch)));

const PAUSE_MS = 55;

/** One tick for each option that passes the middle, however fast the finger is; it must not rattle. */
export function createTicks(first: number, tick: () => void, now = Date.now) {
  let last = first;
  let tickedAt = Number.NEGATIVE_INFINITY;
  return (option: number) => {
    if (option === last || now() - tickedAt < PAUSE_MS) return;
    last = option;
    tickedAt = now();
    tick();
  };
}
