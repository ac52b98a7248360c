/** Whoever starts the server reads which setting is in the way and why, not where in the code. */
export function orEnd<T>(setting: string, start: () => T): T {
  try {
    return start();
  } catch (error) {
    console.error(`${setting}: ${(error as Error).message}`);
    process.exit(1);
  }
}
