import { type CSSAnimationProperties, cubicBezier } from 'react-native-reanimated';

const out = cubicBezier(0.5, 1, 0.89, 1);
const inOut = cubicBezier(0.45, 0, 0.55, 1);

/** It rests for a while, then shakes: how long each way takes, and where it ends. */
const ways = [
  { ms: 2400, to: 0, easing: out },
  { ms: 70, to: 1, easing: out },
  { ms: 90, to: -1, easing: inOut },
  { ms: 90, to: 1, easing: inOut },
  { ms: 80, to: -0.6, easing: inOut },
  { ms: 90, to: 0, easing: out },
];
const total = ways.reduce((sum, { ms }) => sum + ms, 0);

const pose = (v: number) => ({
  transform: [{ rotate: `${8 * v}deg` }, { scale: 1 + 0.08 * Math.abs(v) }],
});

const keyframes = Object.fromEntries(
  ways.map(({ to }, i) => {
    const passed = ways.slice(0, i + 1).reduce((sum, { ms }) => sum + ms, 0);
    // A keyframe's easing is that of the way which begins there.
    const animationTimingFunction = ways[i + 1]?.easing ?? out;
    return [`${(passed / total) * 100}%`, { ...pose(to), animationTimingFunction }];
  }),
);

/** Somebody who likes the app should find the star. */
export const wiggle = {
  animationName: { from: pose(0), ...keyframes },
  animationDuration: total,
  animationIterationCount: 'infinite',
} satisfies CSSAnimationProperties;
