/**
 * Computes where the floating button lies and how far it may be moved; offsets count from its
 * resting point, not from the window's corner.
 */
export const SIDE = 100;

interface Point {
  x: number;
  y: number;
}

interface Size {
  width: number;
  height: number;
}

/** Where the button lies before anybody moves it. */
export const restAt = ({ width, height }: Size): Point => ({
  x: Math.max(0, width - 4 - SIDE),
  y: Math.max(0, height - 56 - SIDE),
});

const clamp = (value: number, from: number, to: number) => Math.min(to, Math.max(from, value));

/** It can be reached wherever somebody leaves it. */
export function keepInSight(window: Size, offset: Point): Point {
  const rest = restAt(window);
  // At least 8, so the range never turns inside out in a narrow window.
  const left = Math.max(8, window.width - SIDE - 8);
  const top = Math.max(96, window.height - SIDE - 96);
  return {
    x: clamp(offset.x, 8 - rest.x, left - rest.x),
    y: clamp(offset.y, 96 - rest.y, top - rest.y),
  };
}

/**
 * In a 400 by 800 window this gives left 292 and top 350.
 */
export const startOffset = (window: Size): Point =>
  keepInSight(window, { x: 0, y: (window.height - SIDE) * 0.5 - restAt(window).y });
