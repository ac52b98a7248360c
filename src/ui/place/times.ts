import { cubicBezier, useReducedMotion as reducedMotion } from 'react-native-reanimated';

/** How things move here: `soft` goes a little too far and comes back. */
export const curves = {
  out: cubicBezier(0.2, 0.8, 0.2, 1),
  both: cubicBezier(0.35, 0, 0.15, 1),
  soft: cubicBezier(0.3, 1.35, 0.5, 1),
  even: 'linear',
} as const;

interface Timing {
  ms: number;
  after?: number;
  curve?: keyof typeof curves;
}

/** For people whom movement disturbs. In spite of its name it is no hook: it is known from the start. */
export const calm = reducedMotion();

const FADE_MS = 200;

/**
 * Words change their colour in one blink, when their ground is the grey on which dark and light read
 * alike: so long after it began to get dark, light, or bright from the window.
 */
export const INK_AFTER = calm
  ? { lamp: FADE_MS / 2, day: FADE_MS / 2, dawn: FADE_MS / 2 }
  : { lamp: 350, day: 240, dawn: 380 };

/** Between two buttons a green seed stays, so wide: the wide one gathers to it, the round one grows from it. */
export const SEED = 56;

/** Everything that moves in the room, in milliseconds; `after` counts from the change of scene. */
export const TIMES = {
  // From place to place
  horizon: { ms: 520, curve: 'both' }, // it starts softly, for a room has weight
  walk: { ms: 560 }, // he arrives after the table: he walks, he is not carried
  leave: { ms: 140 }, // what goes is gone before anyone would read it again
  handOver: { ms: 160, after: 300 }, // a card stays until the next one lies over it
  arrive: { ms: 280, after: 120, curve: 'out' },
  card: { ms: 420, after: 60, curve: 'soft' },
  gather: { ms: 200, curve: 'both' },
  seed: { ms: 60, after: 130 }, // the wide button is that small by then
  button: { ms: 320, curve: 'soft' },
  sprout: { ms: 420, after: 300, curve: 'soft' }, // nobody waits for less, so nothing flashes up

  // Light
  dim: { ms: 600, curve: 'both' }, // dusk, not a switch
  lampDown: { ms: 520, after: 160, curve: 'soft' },
  lampOn: { ms: 220, after: 520 },
  lampOff: { ms: 120 },
  lampUp: { ms: 380, curve: 'both' },
  window: { ms: 320 }, // the first to be bright
  dawn: { ms: 680, after: 140, curve: 'both' }, // grows out of the window over the wall …
  dawnOver: { ms: 1, after: 820 },
  dawnNear: { ms: 300, after: 360, curve: 'out' }, // … and reaches what lies near when it is that wide

  // Him, and what grows
  turn: { ms: 300 },
  switch: { ms: 1 }, // from one picture of him to the next
  book: { ms: 300, after: 620 }, // he waits for the lamp
  lieDown: { ms: 300, after: 320 }, // when it is light, so that it is seen
  jump: { ms: 620, after: 260 }, // when he sees the light, not before
  poke: { ms: 350 }, // squashed in 70: he answers before the finger is gone
  aside: { ms: 380, after: 660, curve: 'both' }, // room for the cup
  cup: { ms: 240, after: 860, curve: 'soft' },
  cupGone: { ms: 160 },
  leaf: { ms: 420, curve: 'soft' },
  firstLeaf: { ms: 420, after: 980, curve: 'soft' },
  blossom: { ms: 380, after: 520, curve: 'soft' }, // the wall is light by then

  // Words
  news: { ms: 360, after: 740, curve: 'out' }, // when he has landed
  line: { ms: 160 },
} satisfies Record<string, Timing>;

export type TimeName = keyof typeof TIMES;

/** With reduced motion every change is this fade, and nothing else. */
const FADE = {
  transitionProperty: 'opacity',
  transitionDuration: FADE_MS,
  transitionDelay: 0,
  transitionTimingFunction: 'linear',
} as object;

const timing = (name: TimeName): Required<Timing> => ({ after: 0, curve: 'even', ...TIMES[name] });

/** A change of these properties takes its time. Kept apart from their values, which change. */
export function moves(name: TimeName, property: string | string[] = 'transform', later = 0) {
  if (calm) return FADE;
  const { ms, after, curve } = timing(name);
  return {
    transitionProperty: property,
    transitionDuration: ms,
    transitionDelay: after + later,
    transitionTimingFunction: curves[curve],
  } as object;
}

/** For keyframes that play once. */
export function plays(name: TimeName, later = 0) {
  const { ms, after, curve } = timing(name);
  return {
    animationDuration: ms,
    animationDelay: after + later,
    animationTimingFunction: curves[curve],
    animationFillMode: 'backwards',
  } as const;
}
