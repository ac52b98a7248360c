const PATIENCE_MS = 1000; // a page that nobody looks at is never idle

/**
 * For work that the first picture does not need: waits until the app has nothing more urgent to
 * do, then for a moment more. The returned function calls it off.
 */
export function whenSettled(run: () => void, afterMs = 0) {
  let timer: ReturnType<typeof setTimeout> | undefined;
  const wait = () => {
    timer = setTimeout(run, afterMs);
  };
  const idle = globalThis.requestIdleCallback?.(wait, { timeout: PATIENCE_MS });
  if (idle === undefined) wait(); // some browsers cannot tell
  return () => {
    if (idle !== undefined) cancelIdleCallback(idle);
    clearTimeout(timer);
  };
}
