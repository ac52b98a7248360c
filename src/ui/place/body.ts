import type { CSSAnimationKeyframes } from 'react-native-reanimated';

type Frames = Record<string, CSSAnimationKeyframes['from']>;

/** How far up, how wide and how high, and leaning how much. */
const body = (up = 0, wide = 1, high = 1, lean = 0) => ({
  transform: [{ translateY: up }, { rotate: `${lean}deg` }, { scaleX: wide }, { scaleY: high }],
});
const stands = body();

export const MOVEMENTS = {
  walk: {
    '10%': body(0, 1.03, 0.95),
    '30%': body(-13, 0.98, 1.03, -4),
    '50%': body(0, 1.025, 0.965),
    '70%': body(-9, 0.99, 1.02, 3.5),
    '88%': body(0, 1.03, 0.95),
  },
  /** He ducks: another picture of him comes at the lowest point. */
  turn: { '33%': body(0, 1.07, 0.86), '72%': body(0, 0.985, 1.025) },
  jump: {
    '16%': body(0, 1.08, 0.84),
    '44%': body(-38, 0.97, 1.05),
    '70%': body(0, 1.06, 0.92),
    '86%': body(0, 0.99, 1.015),
  },
  poke: { '20%': body(0, 1.045, 0.94), '62%': body(0, 0.988, 1.018) },
  shake: {
    '20%': { transform: [{ rotate: '13deg' }] },
    '45%': { transform: [{ rotate: '-10deg' }] },
    '70%': { transform: [{ rotate: '5deg' }] },
  },
  /** Over his open eyes. */
  shut: { '4%': { opacity: 1 }, '70%': { opacity: 1 }, '74%': { opacity: 0 } },
} satisfies Record<string, Frames>;

const ends = (name: keyof typeof MOVEMENTS) => {
  if (name === 'shut') return { opacity: 0 };
  return name === 'shake' ? { transform: [{ rotate: '0deg' }] } : stands;
};

/**
 * A movement for the so-manieth time. An animation begins anew only when its keyframes are others,
 * so two that look alike take turns.
 */
export const movement = (name: keyof typeof MOVEMENTS, times: number): CSSAnimationKeyframes => ({
  '0%': ends(name),
  ...(times % 2 ? { '0.1%': ends(name) } : {}),
  ...MOVEMENTS[name],
  '100%': ends(name),
});
