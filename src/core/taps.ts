/** For what opens a window of the phone, which takes a moment: a double tap must not open two. */
export function oneAtATime(run: () => Promise<unknown>) {
  let busy = false;
  return async () => {
    if (busy) return;
    busy = true;
    try {
      await run();
    } finally {
      busy = false;
    }
  };
}

const DOUBLE_TAP_MS = 400;

/** For controls that undo what they did: the second half of a double tap must not take it back. */
export function singleTap(run: () => void) {
  let tappedAt = Number.NEGATIVE_INFINITY;
  return () => {
    if (Math.abs(Date.now() - tappedAt) < DOUBLE_TAP_MS) return;
    tappedAt = Date.now();
    run();
  };
}
