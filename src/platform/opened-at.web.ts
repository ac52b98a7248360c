import type * as phone from './opened-at';

/** The page writes it down before any script of the app is there. */
export const openedAt: typeof phone.openedAt =
  (globalThis as { openedAt?: number }).openedAt ?? Date.now();
