import { UI_SPACE, useWindowSize } from '@/ui';

/** Three square tiles stand side by side in a sheet. */
export function useTileSide() {
  const { width } = useWindowSize();
  return Math.floor((width - 2 * UI_SPACE.md - 2 * UI_SPACE.sm) / 3);
}
