/** A line for the developer who follows a road through the phone; it never carries a secret. */
export function trace(step: string, facts?: Record<string, unknown>) {
  // biome-ignore lint/suspicious/noConsole: this is where such lines are written
  console.info(step, facts ?? '');
}
