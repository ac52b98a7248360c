/** While a session is being prepared: he hops, and around him one sprout after the other comes up. */
import type { Clip } from './clip';
import { shadow } from './palette';
import { group, oval, stroke, svg } from './pen';
import { leafShape } from './place';
import { zorbelParts } from './zorbel';
import { moods } from './zorbel-moods';

const [WIDTH, HEIGHT, GROUND] = [286, 124, 112];
const FRAMES = 30;
const sprouts = [28, 66, 220, 258];

/**
 * Clamped at both ends, so a sprout has size 0 before its turn and stays at 1 after it.
 */
const easeOut = (t: number) => 1 - (1 - Math.max(0, Math.min(1, t))) ** 3;

function sprout(x: number, size: number) {
  if (size <= 0) return '';
  return group(
    `translate(${x} ${GROUND}) scale(${size})`,
    oval([0, 0], 9, 2, shadow, { opacity: 0.06 }),
    stroke('M0 0V-16', 3, '#84AC33'),
    leafShape({ x: 0, y: -15, turn: -32, scale: 0.62 }, '#84AC33', '#9BC03C'),
    leafShape({ x: 0, y: -14, turn: -148, scale: 0.48 }, '#9BC03C', '#A6C940'),
  );
}

/**
 * One frame at `t`, from 0 up to but not including 1. Hop and sway are back at their start when
 * `t` reaches 1, and the sprouts have shrunk away by then, so the clip can run in a circle.
 */
function moment(t: number) {
  // Three hops in a round, on the ground at t = 0, 1/3 and 2/3.
  const hop = Math.abs(Math.sin(t * 3 * Math.PI));
  const leaving = easeOut((t - 0.88) / 0.12);
  // Runs from 0.04 on the ground to -0.02 at the top; the cube keeps the squash close to the
  // landing.
  const squash = 0.06 * (1 - hop) ** 3 - 0.02;
  const mood = { ...moods.softSmile, tilt: 0, squash, lift: hop * 22, blush: 0.8 };
  return svg(
    WIDTH,
    HEIGHT,
    ...sprouts.map((x, i) => sprout(x, easeOut((t - 0.06 - i * 0.17) / 0.16) * (1 - leaving))),
    group(
      `translate(${WIDTH / 2 - 160 * 0.37} ${GROUND - 290 * 0.37}) scale(0.37)`,
      zorbelParts({ mood, small: false, sway: Math.sin(t * 6 * Math.PI) * 8 }),
    ),
  );
}

export const loadingClip: Clip = {
  file: 'home/home_loading.webp',
  rate: 12,
  width: WIDTH * 2,
  height: HEIGHT * 2,
  frames: Array.from({ length: FRAMES }, (_, i) => moment(i / FRAMES)),
};
