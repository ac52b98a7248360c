import { type FocusSession, plannedSeconds } from '@/focus-engine';

/** What must be seen at once below the table's edge: his words, the time, and the buttons. */
const BELOW = 424;

/** Where things stand in the room, for every height of a window. */
export function stageOf(height: number) {
  if (height > 700) {
    const horizon = Math.round(height * 0.345);
    const compact = height <= 820;
    return {
      small: false,
      compact,
      /** The middle of the table's edge. */
      horizon,
      /** Where he stands. */
      feet: horizon + 42,
      companion: Math.round(height * 0.27),
      /** On the table lies what is read. */
      cards: horizon + 69,
      messageHeight: compact ? 144 : 152,
      gap: compact ? 8 : 16,
    };
  }
  // Companion and window get smaller, so that the time is never hidden.
  const horizon = Math.max(140, height - BELOW);
  return {
    small: true,
    compact: true,
    horizon,
    feet: horizon + 30,
    companion: Math.round(horizon * 0.75),
    cards: horizon + 44,
    messageHeight: 106,
    gap: 8,
  };
}

/** In a low room the window would make way for words at its side; here it stays in the middle. */
export function windowOf(width: number, horizon: number) {
  const radius = horizon * 0.41;
  return horizon < 220 ? { x: width / 2, y: horizon - radius * 0.85, radius } : undefined;
}

const LEAVES = 12;

/** One more for each twelfth of the planned time. */
export const openLeaves = (session: FocusSession) =>
  Math.min(LEAVES, Math.floor((session.elapsedSeconds * LEAVES) / plannedSeconds(session)));
