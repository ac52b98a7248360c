export const pause = (ms: number) => new Promise<void>((resolve) => setTimeout(resolve, ms));

/** What is not there in time counts as missing, and so does what fails. */
export const within = <T>(ms: number, work: Promise<T>): Promise<T | null> =>
  Promise.race([work.catch(() => null), pause(ms).then(() => null)]);
