/** Only full minutes count, session by session; what its last seconds leave over is nobody's. */
export const wholeMinutes = (seconds: number) => Math.max(0, Math.floor(seconds / 60));

/**
 * How many of a session's minutes began within its first seconds. Cut a session anywhere, at an
 * hour or at midnight, and its parts add up: each minute belongs to the part in which it began.
 */
export const minutesBegun = (seconds: number, passed: number) =>
  Math.min(wholeMinutes(seconds), Math.max(0, Math.ceil(passed / 60)));
