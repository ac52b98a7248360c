/** Where things stand in the room, for every size of window. */
export function stageOf(height: number) {
  const small = height <= 700;
  const compact = height <= 820;
  const horizon = Math.round(height * 0.345);
  return {
    small,
    compact,
    /** The middle of the table's edge. */
    horizon,
    /** What is read begins here, on the table. */
    cards: horizon + (small ? 48 : 69),
    companion: Math.round(height * 0.27),
    messageHeight: small ? 104 : compact ? 144 : 152,
    gap: compact ? 8 : 16,
  };
}
