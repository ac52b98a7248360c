/** 0 restricts nothing, 1 is serious, 2 hard-core, 3 allows one group of apps. */
export type FocusMode = 0 | 1 | 2 | 3;

/** Leaving the app or the screen fails the session, and there is no rest. */
export const HARD_CORE = 2;

/** While a companion keeps the phone, one group of apps stays open, in a session and without. */
export const HAND_OVER = 3;
