const MOST_STEPS = 12;

export interface Count {
  from: number;
  to: number;
  /** What stands there in the end. */
  text: string;
}

export const stepsOf = ({ from, to }: Count) =>
  Math.min(MOST_STEPS, Math.floor(Math.abs(to - from)));

/** From the number that everybody knows to the true one: never a zero, never a correction. */
export function countedText(count: Count, step: number) {
  const steps = stepsOf(count);
  if (step >= steps) return count.text;
  return String(Math.trunc(count.from + ((count.to - count.from) * step) / steps));
}
