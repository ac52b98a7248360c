const EARNED_BY_MINUTES = [
  [90, 5],
  [60, 3],
  [30, 2],
  [5, 1],
] as const;

/** What a session changes in the favor that its companion shows; the app knows it as well. */
export function calcLocalFocusFavorChange(success: boolean, favor: number, seconds: number) {
  if (!success) return favor > 0 ? -1 : 0;
  const [, earned = 0] = EARNED_BY_MINUTES.find(([minutes]) => seconds >= minutes * 60) ?? [];
  return earned;
}
