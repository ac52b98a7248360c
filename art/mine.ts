/** The pictures of the tab where people find themselves. */
import { lights } from '../src/ui/place/lights';
import { landscape, sunPlace } from '../src/ui/place/shapes';
import { group, oval, path, stroke, svg, tag } from './pen';
import { leafShape } from './place';
import type { Drawing } from './render';

const [shade, light] = ['#84AC33', '#9BC03C'];

/** Somebody without a picture: a young shoot in the round window. */
const nobodyYet = () => {
  const { sky, sun, farHill, nearHill } = lights.morning;
  const hills = landscape(80);
  const disc = sunPlace(80, 0.14);
  return svg(
    160,
    160,
    tag('rect', { width: 160, height: 160, fill: sky }),
    oval([disc.x, disc.y], disc.radius, disc.radius, sun),
    path(hills.farHill, farHill),
    path(hills.nearHill, nearHill),
    stroke('M80 134C79 112 82 96 80 82', 7, shade),
    leafShape({ x: 80, y: 86, turn: -38, scale: 2 }, shade, light),
    group(
      'translate(160 0) scale(-1 1)',
      leafShape({ x: 80, y: 92, turn: -30, scale: 1.6 }, shade, light),
    ),
  );
};

export const minePictures: Drawing[] = [
  { file: 'mine/user_default_avatar.webp', drawing: nobodyYet(), width: 360 },
];
