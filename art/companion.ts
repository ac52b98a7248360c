/** The default companion as others are shown too: in portraits. */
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
    drawing: portrait({ mood: { ...moods.softSmile, look: [0, 0] } }, 1.2),
    width: 840,
  },
  {
    file: HEAD,
    drawing: zorbel({ mood: moods.neutral, portrait: true, small: true }),
    width: 192,
  },
];
