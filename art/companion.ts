/** The default companion as others are shown too: a portrait, and a short clip in which he lives. */
import { lights } from '../src/ui/place/lights';
import { landscape, sunPlace } from '../src/ui/place/shapes';
import { saveAsText } from './files';
import { group, oval, path, svg, tag } from './pen';
import type { Drawing } from './render';
import { type Pose, zorbel, zorbelParts } from './zorbel';
import { moods } from './zorbel-moods';

const SIDE = 400;

/** He stands before the open window. All that matters lies in the circle that some screens cut out. */
function portrait(pose: Pose, size: number) {
  const { sky, sun, farHill, nearHill } = lights.morning;
  const hills = landscape(SIDE / 2);
  const disc = sunPlace(SIDE / 2, 0.2);
  return svg(
    SIDE,
    SIDE,
    tag('rect', { width: SIDE, height: SIDE, fill: sky }),
    oval([disc.x, disc.y], disc.radius, disc.radius, sun),
    path(hills.farHill, farHill),
    path(hills.nearHill, nearHill),
    group(
      `translate(${SIDE / 2 - 160 * size} ${362 - 282 * size}) scale(${size})`,
      zorbelParts(pose),
    ),
  );
}

// ---- the clip -------------------------------------------------------------------------------------

const SECONDS = 8;
const RATE = 24;

type Keys = readonly (readonly [time: number, value: number])[];

/** Moves softly from one key to the next; the last one leads back to the first. */
function along(keys: Keys, time: number) {
  const next = keys.findIndex(([at]) => at > time);
  const [from, to] = [keys.at(next - 1), keys.at(next)];
  if (!from || !to || next < 1) return keys[0]?.[1] ?? 0;
  const t = (time - from[0]) / (to[0] - from[0]);
  return from[1] + (to[1] - from[1]) * t * t * (3 - 2 * t);
}

// He looks up to the right, then to the left; the sprout always turns first, the eyes follow.
const lookAside: Keys = [
  [0, 0],
  [2.2, 0],
  [2.7, 0.85],
  [3.9, 0.85],
  [4.4, 0],
  [5.5, 0],
  [6, -0.75],
  [7, -0.75],
  [7.5, 0],
  [8, 0],
];
const lookUp: Keys = [
  [0, 0],
  [2.2, 0],
  [2.7, -0.6],
  [3.9, -0.6],
  [4.4, 0],
  [8, 0],
];
const sway: Keys = [
  [0, 0],
  [1.7, 0],
  [2.3, 16],
  [3.6, 12],
  [4.3, -2],
  [4.9, 0],
  [5, 0],
  [5.6, -15],
  [6.7, -12],
  [7.4, 2],
  [8, 0],
];
const blink: Keys = [
  [0, 0],
  [1, 0],
  [1.1, 1],
  [1.2, 0],
  [4.3, 0],
  [4.4, 1],
  [4.5, 0],
  [4.65, 0],
  [4.75, 1],
  [4.85, 0],
  [8, 0],
];

function moment(time: number) {
  const pose = {
    mood: { ...moods.softSmile, look: [along(lookAside, time), along(lookUp, time)] },
    breath: (1 - Math.cos((time / 4) * 2 * Math.PI)) / 2,
    sway: along(sway, time),
    blink: along(blink, time),
  } satisfies Pose;
  return portrait(pose, 1.2);
}

export const companionClip = {
  file: 'home/home_default_role_avatar_video_zh.mp4',
  rate: RATE,
  width: 840,
  frames: Array.from({ length: SECONDS * RATE }, (_, i) => moment(i / RATE)),
};

const HEAD = 'home/home_ic_zorbel_avatar.webp';

/** For the phone's own windows over other apps. */
export const writeHeadText = () =>
  saveAsText(HEAD, {
    file: 'home/zorbel-head.ts',
    name: 'ZORBEL_HEAD_BASE64',
    command: 'npm run art home',
  });

export const companionPictures: Drawing[] = [
  {
    file: 'home/home_default_role_avatar.webp',
    drawing: portrait({ mood: moods.sunnyHappy }, 1.25),
    width: 840,
  },
  {
    file: 'home/home_default_role_avatar_video_cover_zh.webp',
    drawing: moment(0),
    width: 840,
  },
  {
    file: HEAD,
    drawing: zorbel({ mood: moods.neutral, portrait: true, small: true }),
    width: 192,
  },
];
