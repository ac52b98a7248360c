import type { CSSAnimationKeyframes } from 'react-native-reanimated';

type Moments = Record<number, CSSAnimationKeyframes['from']>;

/** A browser wakes the page whenever an animation begins anew, so it plays `times` over before. */
export const over = (times: number, moments: Moments): CSSAnimationKeyframes =>
  Object.fromEntries(
    Array.from({ length: times }, (_, turn) =>
      Object.entries(moments).map(([percent, style]) => [
        `${((turn * 100 + Number(percent)) / times).toFixed(3)}%`,
        style,
      ]),
    ).flat(),
  );
