/*
 * Keeps the floating window's last payload and the time it was shown, and works out its seconds
 * and message from the clock whenever somebody asks. No timer runs here, so a reload does not
 * disturb the count.
 */
import type { FocusMiniOverlayPayload } from '../focus-mode-manager';
import { remember } from './memory';
import type { Permissions } from './permissions';
import type { PhoneWorld } from './world';

export interface OverlayView {
  title: string;
  message: string;
  seconds: number;
  mode: 'up' | 'down';
}

/** The small window that floats over other apps and counts by itself. */
export function createOverlay({ storage, now }: PhoneWorld, permissions: Permissions) {
  const memory = remember(storage, 'overlay', {
    payload: null as FocusMiniOverlayPayload | null,
    shownAtMs: 0,
    /** What it said last is still asked for after it is hidden. */
    lastMessage: '',
  });

  function view(): OverlayView | null {
    const { payload, shownAtMs } = memory.get();
    if (!payload) return null;
    const { title, mode, seconds, paused, prepareUntilMs } = payload;
    // A running window counts from when it was shown: 60 seconds down, shown at 10000 and read at
    // 12900, gives floor(2.9) = 2 and so 58. A paused one holds its seconds until prepareUntilMs
    // and counts from there; with 0 it waits for ever.
    const countsFrom = paused ? prepareUntilMs || Number.POSITIVE_INFINITY : shownAtMs;
    const counted = Math.max(0, Math.floor((now() - countsFrom) / 1000));
    const resumed = paused && now() >= countsFrom;
    return {
      title,
      message: (resumed && payload.resumeMessage) || payload.message,
      seconds: mode === 'up' ? seconds + counted : Math.max(0, seconds - counted),
      mode,
    };
  }

  return {
    view,
    payload: () => memory.get().payload,
    show(payload: FocusMiniOverlayPayload) {
      // A refused show leaves the earlier payload in place.
      if (!permissions.isGranted('overlay')) return false;
      memory.set({ payload, shownAtMs: now() });
      return true;
    },
    hide() {
      // The message is worked out before the payload is cleared; afterwards view() would answer
      // null.
      memory.set({ lastMessage: view()?.message ?? memory.get().lastMessage, payload: null });
      return true;
    },
    message: () => view()?.message ?? memory.get().lastMessage,
  };
}
