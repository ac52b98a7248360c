/*
 * Builds endless keyframe animations for react-native-reanimated out of small tables of points.
 * Each table maps progress from 0 to 1 onto a value, and a look function reads several tables at
 * the same progress to make one style. The loop samples that look into percent keyframes that fill
 * the first 1030 ms, then holds the final look for 2600 ms.
 */
import type { CSSAnimationKeyframes } from 'react-native-reanimated';

const MOVING_MS = 1030;
const LOOP_MS = MOVING_MS + 2600; // then it rests
const STEPS = 20;

type Line = readonly (readonly [progress: number, value: number])[];

const turn: Line = [
  [0, 0],
  [0.18, -5],
  [0.32, 5],
  [0.48, 0],
  [1, 0],
];
const growth: Line = [
  [0, 1],
  [0.18, 1.04],
  [0.32, 1.04],
  [0.48, 1],
  [1, 1],
];
/**
 * Ends at 0 because the loop jumps back to its start: the shift left over from aside and rise must
 * be invisible by then.
 */
const glow: Line = [
  [0, 0],
  [0.16, 1],
  [0.48, 0.72],
  [0.78, 0.18],
  [1, 0],
];
const aside: Line = [
  [0, 0],
  [0.16, 7],
  [0.78, 12],
  [1, 12],
];
const rise: Line = [
  [0, 0],
  [0.16, -8],
  [0.78, -13],
  [1, -13],
];
const heartSize: Line = [
  [0, 0.5],
  [0.16, 1],
  [0.78, 0.86],
  [1, 0.7],
];

function at(line: Line, progress: number) {
  // Picks the first point at or after the progress; progress 0 would pick index 0, which has no
  // predecessor, hence the minimum of 1. For glow at 0.32 the neighbours are 0.16 and 0.48, which
  // gives 1 - 0.28 * 0.5 = 0.86.
  const next = Math.max(
    1,
    line.findIndex(([point]) => point >= progress),
  );
  const [[from, start], [to, end]] = [line[next - 1]!, line[next]!];
  return start + ((end - start) * (progress - from)) / (to - from);
}

/** It slows down towards its end. */
function loop(look: (progress: number) => NonNullable<CSSAnimationKeyframes['from']>) {
  // The slowing is baked into the samples, so the timing between them stays linear. Step 10 has
  // time 0.5, lands at 14.19% and shows progress 0.75; step 20 lands at 28.37%.
  const moments = Array.from({ length: STEPS + 1 }, (_, step) => step / STEPS);
  return {
    animationName: {
      ...Object.fromEntries(
        moments.map((time) => [
          `${((time * MOVING_MS * 100) / LOOP_MS).toFixed(2)}%`,
          look(1 - (1 - time) ** 2),
        ]),
      ),
      '100%': look(1),
    } as CSSAnimationKeyframes,
    animationDuration: LOOP_MS,
    animationIterationCount: 'infinite',
    animationTimingFunction: 'linear',
  } as const;
}

export const nodding = loop((progress) => ({
  transform: [{ rotate: `${at(turn, progress)}deg` }, { scale: at(growth, progress) }],
}));

const floating = (side: 1 | -1) =>
  loop((progress) => ({
    opacity: at(glow, progress),
    transform: [
      { translateX: side * at(aside, progress) },
      { translateY: at(rise, progress) },
      { scale: at(heartSize, progress) },
    ],
  }));

export const floatingLeft = floating(-1);
export const floatingRight = floating(1);
