/** What lists that come to rest on one of their entries have in common. */

/** The entry in the middle, when the list is scrolled so far. */
export const entryAt = (offset: number, pitch: number, count: number) =>
  Math.min(count - 1, Math.max(0, Math.round(offset / pitch)));

const PAUSE_MS = 55;

/** One tick for each entry that passes the middle, however fast the finger is; it must not rattle. */
export function createTicks(first: number, tick: () => void, now = Date.now) {
  let last = first;
  let tickedAt = Number.NEGATIVE_INFINITY;
  return (entry: number) => {
    if (entry === last || now() - tickedAt < PAUSE_MS) return;
    last = entry;
    tickedAt = now();
    tick();
  };
}

/** In a browser: a list that settles by itself, and its entries. */
export const snapping = {
  x: { scrollSnapType: 'x mandatory' } as object,
  y: { scrollSnapType: 'y mandatory' } as object,
  entry: { scrollSnapAlign: 'center' } as object,
};

/** In a browser: the keys of a slider. */
export const sliderKeys = (step: (by: number) => void, up: 1 | -1 = 1) =>
  ({
    tabIndex: 0,
    onKeyDown(event: KeyboardEvent) {
      const by = { ArrowRight: 1, ArrowUp: up, ArrowLeft: -1, ArrowDown: -up }[event.key];
      if (!by) return;
      event.preventDefault();
      step(by);
    },
  }) as object;
