/*
 * Moves the companion and the things in the room with the Web Animations API. His place is written
 * at once to `him` and to the inline style of `#him`; animations play over that style and leave
 * nothing behind when they end. `#him` travels, `.walk` squashes and `.duck` dips, so these
 * movements can overlap. `play` and `go` return promises to wait for, and a calm room gets short
 * fades or no movement. The room must be drawn first.
 */
import type { PoseName } from './drawing/companion';
import { CURVES, delayOf, isCalm, ms, part, parts, room, type Time } from './stage';

/**
 * Empty frames mean rest: `play` fills in `transform: none`, so the movement starts from and
 * returns to the normal shape.
 */
export const HOP: Keyframe[] = [
  {},
  { offset: 0.14, transform: 'scale(1.07,.87)' },
  { offset: 0.45, transform: 'translateY(-24px) scale(.975,1.04)' },
  { offset: 0.74, transform: 'scale(1.05,.93)' },
  { offset: 0.88, transform: 'scale(.99,1.012)' },
  {},
];
const DUCK: Keyframe[] = [
  {},
  { offset: 0.33, transform: 'scale(1.07,.86)' },
  { offset: 0.72, transform: 'scale(.985,1.025)' },
  {},
];
export const PRESS: Keyframe[] = [
  {},
  { offset: 0.2, transform: 'scale(1.025,.965)' },
  { offset: 0.6, transform: 'scale(.992,1.012)' },
  {},
];
export const TUG: Keyframe[] = [{}, { offset: 0.35, transform: 'translateY(7px)' }, {}];
const FLUTTER: Keyframe[] = [
  {},
  { offset: 0.22, transform: 'rotate(13deg)' },
  { offset: 0.5, transform: 'rotate(-9deg)' },
  { offset: 0.78, transform: 'rotate(4deg)' },
  {},
];
export const NOD: Keyframe[] = [
  {},
  { offset: 0.18, transform: 'rotate(15deg) scaleY(.95)' },
  { offset: 0.4, transform: 'rotate(-5deg)' },
  { offset: 0.6, transform: 'rotate(11deg) scaleY(.97)' },
  { offset: 0.82, transform: 'rotate(-2deg)' },
  {},
];

const playing = new WeakMap<Element, Animation>();

/** Moves anything; a newer movement takes the place of the one before. A calm room only blinks. */
export function play(
  element: Element,
  frames: Keyframe[],
  time: Time,
  options: KeyframeAnimationOptions = {},
) {
  playing.get(element)?.cancel();
  const animation = isCalm()
    ? element.animate([{ opacity: 0.7 }, { opacity: 1 }], { duration: 200 })
    : element.animate(
        frames.map((frame) => ({
          transform: 'none',
          easing: 'cubic-bezier(.35,0,.3,1)',
          ...frame,
        })),
        { duration: ms(time), delay: delayOf(time), ...options },
      );
  playing.set(element, animation);
  return ended(animation);
}

/**
 * Cancelling rejects `finished`. The catch turns that into a normal end, so whoever waits also
 * goes on when a newer movement has taken over.
 */
const ended = (animation: Animation): Promise<unknown> => animation.finished.catch(() => {});

// ---- him --------------------------------------------------------------------------------------------

/** Behind the table, with the mug under his mouth; and in the nest. */
export const TEA = [100, 644] as const;
export const BED = [290, 487] as const;

/** Where his feet are, and how large he is there. */
export const him = { x: 240, y: 704, size: 1 };
/**
 * Lower on the screen is nearer and larger: 0.8 at y 556, 0.94 at 644 behind the table, 1.05 at
 * 716.
 */
const sizeAt = (y: number) => 0.8 + ((y - 556) / 160) * 0.25;

const standing = (x: number, y: number, size: number) =>
  `translate(${x.toFixed(1)}px,${y.toFixed(1)}px) scale(${size.toFixed(3)})`;

/** He is there, without having gone. */
export function place(x: number, y: number, asleep: boolean) {
  Object.assign(him, { x, y, size: asleep ? 0.8 : sizeAt(y) });
  const element = part('#him')!;
  way?.cancel();
  element.style.transform = standing(x, y, him.size);
  element.style.zIndex = String(asleep ? 0 : Math.round(y));
  pointCard(x);
}

const pointCard = (x: number) => {
  part('#card .tail')!.style.transform = `translateX(${Math.max(40, Math.min(318, x - 16))}px)`;
};

interface Manner {
  size?: number;
  high?: number;
  /** How far in front he then stands. */
  front?: number;
  steps?: number;
}

let way: Animation | undefined;

/** He hops there from wherever he is: he moves in the air, and stands while he is squashed. */
export function go(x: number, y: number, manner: Manner = {}): Promise<unknown> {
  const { size = sizeAt(y), high = 13, front = y } = manner;
  const element = part('#him')!;
  // Read before the style changes and the old hop is cancelled, so that a hop broken off in the
  // air goes on from where he is seen.
  const now = new DOMMatrix(getComputedStyle(element).transform);
  const far = Math.hypot(x - now.e, y - now.f);
  // From the tea place to (240, 704) it is about 152 pixels, so two steps and 580 ms.
  const steps = manner.steps ?? (far < 60 ? 1 : far < 200 ? 2 : 3);
  // `him` holds the goal from the start: `look` aims from there, and `keep` in main.ts works with
  // it even in mid-hop.
  Object.assign(him, { x, y, size });
  element.style.transform = standing(x, y, size);
  pointCard(x);
  way?.cancel();
  const comeForward = () => {
    element.style.zIndex = String(Math.round(front));
  };
  // Within 6 pixels the new style is enough. A calm room fades him in, and the caller does not
  // wait for that.
  if (isCalm() || far < 6) {
    if (far >= 6) element.animate([{ opacity: 0 }, { opacity: 1 }], { duration: 200 });
    comeForward();
    return Promise.resolve();
  }

  const between = (t: number) =>
    standing(now.e + (x - now.e) * t, now.f + (y - now.f) * t, now.a + (size - now.a) * t);
  const path: Keyframe[] = [{ offset: 0, transform: between(0) }];
  const body: Keyframe[] = [{ offset: 0 }];
  // Each step stands still for its first and last 16 percent and travels in between. With two
  // steps he moves from 0.08 to 0.42 and from 0.58 to 0.92. `path` and `body` share these offsets
  // and the duration, so the squash falls where he stands.
  for (let step = 0; step < steps; step++) {
    const at = (t: number) => (step + t) / steps;
    const lean = step % 2 ? 4 : -4;
    path.push(
      { offset: at(0.16), transform: between(step / steps) },
      { offset: at(0.84), transform: between((step + 1) / steps) },
    );
    body.push(
      { offset: at(0.16), transform: 'scale(1.05,.92)' },
      {
        offset: at(0.5),
        transform: `translateY(${-high}px) rotate(${lean}deg) scale(.98,1.03)`,
      },
      { offset: at(0.84), transform: 'scale(1.035,.95)' },
    );
  }
  const duration = ms('step') * steps;
  play(part('.walk')!, [...body, { offset: 1 }], 'step', { duration });
  const own = element.animate([...path, { offset: 1, transform: between(1) }], { duration });
  // Set before the timer below, which brings him forward only if no later hop has put its own
  // animation here.
  way = own;
  // Half way he passes the table, in front of it or behind it.
  setTimeout(() => way === own && comeForward(), duration * 0.4);
  return ended(own);
}

export const isPosed = (name: PoseName) => room.dataset.pose === name;

export function pose(name: PoseName) {
  if (isPosed(name)) return;
  duck();
  room.dataset.pose = name;
}

export const duck = () => play(part('.duck')!, DUCK, 'turn');

/** At a point of the room; without one, at you. */
export function look(x?: number, y?: number) {
  // Measured from 45 above his feet. Without a point both are 0, `far` becomes 1, and lean, sprout
  // and face go straight.
  const dx = x === undefined ? 0 : x - him.x;
  const dy = y === undefined ? 0 : y - (him.y - 45);
  const far = Math.hypot(dx, dy) || 1;
  const turn = (name: string, transform: string) => {
    const found = part(name);
    if (found) found.style.transform = transform;
  };
  turn('.lean', `rotate(${(dx / far) * 2.5}deg)`);
  turn('.stand .sprout', `skewX(${(dx / far) * -11}deg)`);
  // The face rises up to 8 pixels but sinks 4 at most. From (240, 704) the window's middle gives
  // dy / far = -0.97, so it rises 7.7.
  const down = Math.max(-1, Math.min(0.5, dy / far)) * 8;
  turn('.stand .face', `translate(${(dx / far) * 10}px,${down}px)`);
}

/** For that many milliseconds. */
export function closeEyes(length: number) {
  if (isCalm()) return;
  // Two equal frames hold the eyes shut for the whole length; then they open at once.
  const shut = { transform: 'scaleY(.12)' };
  for (const eye of parts(`.pose.${room.dataset.pose}:not(.sleep) .eye`)) {
    eye.animate([shut, shut], { duration: length });
  }
}

/** A timer, because an endless animation inside a drawing would paint sixty times a second. */
export function blink() {
  if (!document.hidden && !room.classList.contains('away')) closeEyes(120);
  // Each call starts a chain that goes on even while the room is away, so `open` calls it just
  // once.
  setTimeout(blink, 2800 + Math.random() * 4000);
}

// ---- things -----------------------------------------------------------------------------------------

/** Wind comes a little after the touch. */
export function rustle() {
  if (isCalm()) return;
  setTimeout(() => {
    parts('.leaf:not(.young)').forEach((leaf, i) => {
      // `vine` writes the low leaves first, so the flutter climbs: its sixth leaf starts 110 ms
      // after its first.
      play(leaf, FLUTTER, 'hop', { delay: i * 22 });
    });
  }, 40);
}

export function steam(cup: 0 | 1) {
  if (isCalm()) return;
  parts('.steam')[cup]?.animate(
    [
      { opacity: 0, transform: 'translateY(8px) scaleY(.7)' },
      { offset: 0.25, opacity: 0.9 },
      { offset: 0.6, opacity: 0.6 },
      { opacity: 0, transform: 'translateY(-16px) scaleY(1.1)' },
    ],
    { duration: ms('steam') },
  );
}

export function pour() {
  if (isCalm()) return;
  parts('#drops g').forEach((drop, i) => {
    drop.animate(
      [
        { opacity: 0 },
        { offset: 0.1, opacity: 1 },
        { offset: 0.9, opacity: 1, transform: 'translateY(34px)' },
        { opacity: 0, transform: 'translateY(36px)' },
      ],
      { duration: 320, delay: i * 130, easing: 'cubic-bezier(.5,0,1,.8)' },
    );
  });
}

const AWAY = { clear: [152, -30], stars: [54, 26], rain: [0, 96] } as const;

/**
 * `sky` has to match the drawn view, because the shapes in `#passing` were chosen for it. The bird
 * drifts 152 right and 30 up; in a calm room the shapes fade where they are.
 */
export function passBy(sky: keyof typeof AWAY) {
  const [x, y] = AWAY[sky];
  const transform = isCalm() ? 'none' : `translate(${x}px,${y}px)`;
  parts('#passing g').forEach((each, i) => {
    each.animate(
      [
        { opacity: 0 },
        { offset: 0.12, opacity: 1 },
        { offset: 0.8, opacity: 1 },
        { opacity: 0, transform },
      ],
      { duration: sky === 'stars' ? 700 : ms('pass'), delay: i * 160 },
    );
  });
}

export function putBooksBack() {
  for (const book of parts('.book.falling')) book.classList.remove('falling');
  for (const book of parts('.book.out')) {
    // Done before the calm check, so the book is back with or without movement.
    book.classList.remove('out');
    if (isCalm()) continue;
    book.animate(
      [
        { opacity: 0, transform: 'translateY(14px) rotate(-8deg)' },
        { offset: 0.4, opacity: 1 },
        { opacity: 1, transform: 'none' },
      ],
      { duration: ms('leaf'), easing: CURVES.soft },
    );
  }
}
