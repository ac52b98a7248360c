/**
 * Zorbel as he lives in the room behind the screens. His body stands at the same spot in every
 * picture; leaf, cup and confetti are pictures of their own, because they move on their own.
 */
import { group, svg } from './pen';
import type { Drawing } from './render';
import { type Pose, SQUARE, zorbel } from './zorbel';
import { mug, sparksOf } from './zorbel-extras';
import { figureOf } from './zorbel-figure';
import { gestures, moods } from './zorbel-moods';

const WIDTH = 720;
/** As in `zorbel-pictures.ts`: the band in which his eyes are. */
const eyeBand = { from: 0.55, to: 0.85 };

const poses = {
  softSmile: { mood: moods.softSmile, layer: 'without leaf' },
  reading: { mood: moods.softSmile, gesture: gestures.read, layer: 'bare' },
  waving: { mood: moods.softSmile, gesture: gestures.wave, layer: 'bare' },
  asleep: { mood: moods.neutral, gesture: gestures.sleep, layer: 'bare' },
  confettiHappy: { mood: { ...moods.confettiHappy, lift: 0 }, layer: 'bare' },
  sunnyHappy: { mood: moods.sunnyHappy, layer: 'bare' },
} satisfies Record<string, Pose>;

const awake = ['softSmile', 'reading', 'waving'];

const people = Object.entries(poses).flatMap(([name, pose]): Drawing[] => {
  const still = { file: `room/${name}.webp`, drawing: zorbel(pose), width: WIDTH };
  if (!awake.includes(name)) return [still];
  const shut = zorbel({ ...pose, blink: 1 });
  return [still, { ...still, file: `room/${name}-shut.webp`, drawing: shut, band: eyeBand }];
});

const confetti = sparksOf(figureOf({ mood: moods.confettiHappy }));

export const roomPictures: Drawing[] = [
  ...people,
  { file: 'room/leaf.webp', drawing: zorbel({ ...poses.softSmile, layer: 'leaf' }), width: WIDTH },
  {
    file: 'room/cup.webp',
    drawing: svg(120, 95, group('translate(-200 -205)', mug())),
    width: 270,
    height: 214,
  },
  { file: 'room/confetti.webp', drawing: svg(SQUARE, SQUARE, confetti), width: WIDTH },
];
