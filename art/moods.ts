/** Zorbel at the size of a button: the garden's moods, and how a session went. */
import { group, path, stroke, svg } from './pen';
import type { Drawing } from './render';
import { type Pose, SQUARE, zorbel, zorbelParts } from './zorbel';
import { badges, type Mood, moods } from './zorbel-moods';

const garden: [name: string, mood: Mood][] = [
  ['01_gloomy', moods.gloomy],
  ['02_rainy_sad', moods.rainySad],
  ['03_frozen', moods.frozen],
  ['05_tired', moods.tired],
  ['06_neutral', moods.neutral],
  ['07_soft_smile', moods.softSmile],
  ['08_sunny_happy', moods.sunnyHappy],
  ['09_shy_happy', moods.shyHappy],
  ['10_excited', moods.excited],
  ['11_confetti_happy', moods.confettiHappy],
  ['12_fireworks', moods.fireworks],
];

const qualities: [name: string, badge: Mood][] = [
  ['1', badges.through],
  ['2', badges.steady],
  ['3', badges.good],
  ['4', badges.great],
  ['5', badges.brilliant],
];

/** Drawn a little smaller, nothing is lost when the button cuts off the corners. */
const inRoundButton = (pose: Pose) =>
  svg(SQUARE, SQUARE, group('translate(17 12) scale(0.9)', zorbelParts(pose)));

/** Nothing has been said yet: a closed bud that waits for a finger. */
const bud = svg(
  40,
  40,
  stroke('M20 37V24', 3, '#C9D59B'),
  path('M20 29C8 22 10 10 20 3C30 10 32 22 20 29Z', '#E2ECB4'),
  path('M20 29C14 20 15 11 20 3C25 11 26 20 20 29Z', '#D3E093'),
);

export const smallMoods: Drawing[] = [
  ...garden.map(([name, mood]) => ({
    file: `home/garden_mood_${name}.webp`,
    drawing: inRoundButton({ mood, small: true }),
    width: 144,
  })),
  ...qualities.map(([name, mood]) => ({
    file: `focus_quality/zorbel_quality_${name}.webp`,
    drawing: zorbel({ mood, small: true, portrait: true }),
    width: 96,
  })),
  { file: 'focus_quality/zorbel_quality_empty.webp', drawing: bud, width: 96 },
];
