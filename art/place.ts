/** The place as a picture, from the same geometry as the app's own (`src/ui/place`). */
import { type Light, lights, sunAt } from '../src/ui/place/lights';
import {
  bentEdge,
  FRAME,
  landscape,
  rain,
  sunPlace,
  TABLE_CURVE,
  type WindowBox,
} from '../src/ui/place/shapes';
import { group, oval, path, stroke, tag } from './pen';
import { vineOf } from './vine';

export interface Scene {
  width: number;
  height: number;
  light: Light;
  /**
   * Distance from the top of the picture to the table, which fills everything from there down.
   */
  horizon: number;
  window: WindowBox;
  /**
   * Handed to `vineOf` as `leaves`. Left out, there is no vine and `blossoms` has no effect; 0
   * still calls `vineOf`.
   */
  vine?: number;
  blossoms?: boolean;
}

/**
 * Painted from back to front: wall, window, vine, table. The table comes last and covers whatever
 * reaches below the horizon.
 */
export function place({ width, height, light, horizon, window, vine, blossoms }: Scene) {
  const { wall, table } = lights[light];
  return [
    tag('rect', { width, height, fill: wall }),
    windowWithView(window, light),
    vine === undefined ? '' : vineOf({ window, horizon, light, leaves: vine, blossoms }),
    group(`translate(0 ${horizon})`, path(bentEdge(width, height - horizon, TABLE_CURVE), table)),
  ].join('');
}

function windowWithView({ x, y, radius }: WindowBox, light: Light) {
  return (
    oval([x, y], radius + FRAME, radius + FRAME, lights[light].frame) +
    group(`translate(${x - radius} ${y - radius})`, outside(radius, light))
  );
}

/** The view from the window, in a round cut. */
function outside(radius: number, light: Light) {
  const { sky, sun: sunColour, farHill, nearHill } = lights[light];
  const hills = landscape(radius);
  const sun = sunPlace(radius, sunAt[light]);
  // Only one of the two is drawn: rain by lamplight, otherwise the sun. The sun goes behind the
  // hills, the rain in front of them.
  const weather =
    light === 'lamp'
      ? stroke(rain(radius), 2.5, '#B9CFCF', { opacity: 0.55 })
      : oval([sun.x, sun.y], sun.radius, sun.radius, sunColour);
  // The id carries the radius, so windows of different sizes on one page keep their own cut. A
  // radius of 62.5 gives `round-62-5`, without a dot.
  const cut = `round-${radius}`.replace('.', '-');
  return [
    tag('clipPath', { id: cut }, oval([radius, radius], radius, radius, sky)),
    tag(
      'g',
      { 'clip-path': `url(#${cut})` },
      oval([radius, radius], radius, radius, sky),
      light === 'lamp' ? '' : weather,
      path(hills.farHill, farHill),
      path(hills.nearHill, nearHill),
      light === 'lamp' ? weather : '',
    ),
  ].join('');
}
