/** The page's fixed parts, and how long everything in it takes. */
export const room = document.getElementById('room')!;
export const stage = document.getElementById('stage')!;

export const part = <Found extends Element = HTMLElement>(selector: string) =>
  room.querySelector<Found>(selector);
export const parts = <Found extends Element = HTMLElement>(selector: string) => [
  ...room.querySelectorAll<Found>(selector),
];

export const CURVES = {
  out: 'cubic-bezier(.2,.8,.2,1)',
  both: 'cubic-bezier(.35,0,.15,1)',
  soft: 'cubic-bezier(.3,1.35,.5,1)',
  even: 'linear',
};

/** Milliseconds, after how many, and on which curve. The style sheet knows them by their names. */
const TIMES = {
  step: [290, 0, 'even'],
  walk: [580, 0, 'both'],
  turn: [300, 0, 'even'],
  hop: [480, 0, 'even'],
  squash: [350, 0, 'even'],
  tug: [210, 0, 'even'],
  look: [200, 0, 'out'],
  eyes: [220, 70, 'out'],
  dim: [600, 0, 'both'],
  ink: [30, 310, 'even'],
  ink_day: [30, 190, 'even'],
  lamp_down: [520, 60, 'soft'],
  lamp_on: [220, 420, 'even'],
  lamp_up: [380, 0, 'both'],
  leaf: [420, 0, 'soft'],
  cup: [240, 0, 'soft'],
  fall: [460, 90, 'even'],
  steam: [1900, 0, 'out'],
  pass: [1500, 0, 'even'],
  show: [2600, 0, 'even'],
  arrive: [280, 0, 'out'],
  leave: [140, 0, 'even'],
  line: [160, 0, 'even'],
  card: [420, 0, 'soft'],
  words: [260, 0, 'even'],
  between: [2400, 0, 'even'],
  line_stays: [6000, 0, 'even'],
  glow: [1800, 0, 'even'],
} as const satisfies Record<string, [number, number, keyof typeof CURVES]>;

export type Time = keyof typeof TIMES;
export const ms = (name: Time) => TIMES[name][0];
export const delayOf = (name: Time) => TIMES[name][1];

for (const [name, [length, delay, curve]] of Object.entries(TIMES)) {
  room.style.setProperty(`--${name}`, `${length}ms ${CURVES[curve]} ${delay}ms`);
  room.style.setProperty(`--${name}-ms`, `${length}ms`);
}

/** A weak phone, or somebody who asked for it, gets fades in place of movement. */
export const isCalm = () => room.classList.contains('calm');

export function spareMovement(economy: boolean) {
  const reduced = matchMedia('(prefers-reduced-motion: reduce)').matches;
  room.classList.toggle('calm', economy || reduced);
}
