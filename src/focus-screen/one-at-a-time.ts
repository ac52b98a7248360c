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
