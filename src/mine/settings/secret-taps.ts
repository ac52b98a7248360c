const TAPS = 5;
const PAUSE_MS = 1500;

/** Five taps, each soon after the one before, reveal what is meant for the app's makers. */
export function countSecretTaps(reveal: () => void) {
  let taps = 0;
  let last = Number.NEGATIVE_INFINITY;
  return (now: number) => {
    taps = now - last < PAUSE_MS ? taps + 1 : 1;
    last = now;
    if (taps < TAPS) return;
    taps = 0;
    reveal();
  };
}
