/** Drawn for a large phone; where there is less room, all of it becomes smaller. */
const DRAWN = { horizon: 300, window: { y: 204, radius: 98 }, cards: 362 };
/** What must be seen of the card and of the hill with its buttons. */
const BELOW = 396;
const SMALLEST = 0.5;

export function bedroomIn(width: number, height: number) {
  const scale = Math.max(SMALLEST, Math.min(1, (height - BELOW) / DRAWN.cards));
  const middle = width / 2;
  return {
    horizon: DRAWN.horizon * scale,
    window: { x: middle, y: DRAWN.window.y * scale, radius: DRAWN.window.radius * scale },
    keeper: { size: 196 * scale, x: middle - 83 * scale, y: 339 * scale },
    bed: { x: middle - 7 * scale, y: 254 * scale, scale },
    cards: DRAWN.cards * scale,
  };
}
