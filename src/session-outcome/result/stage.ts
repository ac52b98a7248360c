import { UI_SPACE } from '@/ui';

/** Where things stand on the result, for every size of window. */
export function stageOf(width: number, height: number) {
  const small = height < 700;
  const compact = height < 760;
  const [wide, high] = small ? [0.74, 0.38] : compact ? [0.82, 0.42] : [0.92, 0.48];
  const hero = Math.round(Math.min(width * wide, height * high));
  /** The companion's words lie over the lower edge of its picture. */
  const words = Math.max(UI_SPACE.sm, hero - UI_SPACE.lg);
  return { compact, words, horizon: words - 49 };
}
