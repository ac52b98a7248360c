/** Zorbel as the app shows him: a still for each mood, and a band with his eyes closed to blink with. */
import type { Drawing } from './render';
import { type Pose, zorbel } from './zorbel';
import { gestures, type Mood, moods } from './zorbel-moods';

const doing = {
  reading: { mood: moods.softSmile, gesture: gestures.read },
  peeking: { mood: moods.softSmile, gesture: gestures.peek },
  asleep: { mood: moods.neutral, gesture: gestures.sleep },
  waving: { mood: moods.softSmile, gesture: gestures.wave },
  holdingFlag: { mood: moods.softSmile, gesture: gestures.hold },
} satisfies Record<string, Pose>;

const feeling = Object.entries(moods).map(([name, mood]): [string, Pose] => [name, { mood }]);

/** Where the eyes are in every pose; `src/ui/Zorbel.tsx` lays the closed ones over the same band. */
const eyeBand = { from: 0.55, to: 0.85 };

export const zorbelPictures: Drawing[] = [...feeling, ...Object.entries(doing)].flatMap(
  ([name, pose]) => {
    const still = { file: `zorbel/${name}.webp`, drawing: zorbel(pose), width: 720 };
    const { eyes }: Partial<Mood> = { ...pose.mood, ...pose.gesture };
    if (typeof eyes === 'string') return [still]; // they are closed already
    const asleep = zorbel({ ...pose, blink: 1 });
    return [still, { ...still, file: `zorbel/${name}-blink.webp`, drawing: asleep, band: eyeBand }];
  },
);
