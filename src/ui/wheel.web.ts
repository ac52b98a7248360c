/*
 * Turns vertical wheel movement over a row into sideways scrolling, and removes its listener
 * through the cleanup that the ref returns.
 */
import type { movesByWheel as movesByWheelOnPhone } from './wheel';

export const movesByWheel: typeof movesByWheelOnPhone = (row) => {
  const node = row?.getScrollableNode() as HTMLElement | undefined;
  const turn = (event: WheelEvent) => {
    // Sideways movement is left to the browser, and so is a wheel turned with Ctrl, which zooms.
    if (!node || event.deltaX || event.ctrlKey) return;
    const before = node.scrollLeft;
    node.scrollLeft += event.deltaY;
    // At its end the row lets the page go on.
    if (node.scrollLeft !== before) event.preventDefault();
  };
  // In a passive listener preventDefault would have no effect.
  node?.addEventListener('wheel', turn, { passive: false });
  return () => node?.removeEventListener('wheel', turn);
};
