import { type FocusSession, plannedSeconds } from '@/focus-engine';

/** Where things stand in the room, for every height of a window. */
export function stageOf(height: number) {
  const small = height <= 700;
  const compact = height <= 820;
  const horizon = Math.max(220, Math.round(height * 0.345));
  return {
    small,
    compact,
    /** The middle of the table's edge. */
    horizon,
    /** Where he stands. */
    feet: horizon + (small ? 30 : 42),
    /** Below it, on the table, lies what is read. */
    cards: horizon + (small ? 44 : 69),
    companion: Math.round(height * (small ? 0.26 : 0.27)),
    messageHeight: small ? 98 : compact ? 144 : 152,
    gap: compact ? 8 : 16,
  };
}

const LEAVES = 12;

/** One more for each twelfth of the planned time. */
export const openLeaves = (session: FocusSession) =>
  Math.min(LEAVES, Math.floor((session.elapsedSeconds * LEAVES) / plannedSeconds(session)));
