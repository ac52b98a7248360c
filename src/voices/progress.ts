const STEP_MS = 200;

/** Nobody knows how far it is: one more every moment, up to 99. Answers its end. */
export function startProgress(first: 0 | 1, show: (percent: number) => void) {
  let percent: number = first;
  show(percent);
  const timer = setInterval(() => {
    percent = Math.min(99, percent + 1);
    show(percent);
  }, STEP_MS);
  return () => {
    clearInterval(timer);
    show(0);
  };
}
