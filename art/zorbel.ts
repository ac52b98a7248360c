/**
 * Zorbel: a plump seed with a sprout. One figure, drawn anew for each mood, gesture and moment, in a
 * square of 320 in which he stands on y = 282.
 */
import { group, movable, oval, type Point, path, reach, svg, tag, xy } from './pen';
import { propsOf, sparksOf } from './zorbel-extras';
import { face } from './zorbel-face';
import { CENTRE, dome, type Figure, figureOf, GROUND, type Pose, SQUARE } from './zorbel-figure';
import { sprout } from './zorbel-sprout';

export { type Pose, SQUARE };

export function zorbel(pose: Pose) {
  return svg(SQUARE, SQUARE, zorbelParts(pose));
}

/** The figure without its square, for a scene. */
export function zorbelParts(pose: Pose) {
  // The pose is resolved once, and each part below is drawn from the same figure, so they agree on
  // place, size and colours.
  const figure = figureOf(pose);
  const { small, portrait, prop, aside, lift, tilt = 0 } = figure;
  // A small figure is enlarged, except with these two props. The zoom hardly moves him: x 160
  // lands on 159.8 and y 282 on 278.7.
  const besideHim = prop === 'edge' || prop === 'flag';
  const zoom = small && !besideHim ? ' translate(-21 -40) scale(1.13)' : '';
  const thing = propsOf(figure);
  // SVG applies these from right to left: zoom, then tilt around a point near his feet, then the
  // shift. Lift is negated because y grows downwards.
  const turned = `translate(${aside} ${-lift}) rotate(${tilt} ${CENTRE} 280)${zoom}`;
  // The leaf layer returns early with the same transform, so it fits over a separately drawn rest.
  // No defs, ground or props come with it.
  if (figure.layer === 'leaf') return group(turned, sprout(figure));

  // The order here is the painting order: what comes later covers what came before. With a prop,
  // the front hands are left out here, since they must come after the thing they hold.
  const body = group(
    turned,
    portrait || prop === 'blanket' ? '' : feet(figure),
    arms(figure, 'behind'),
    path(outline(figure), figure.skin),
    movable(figure, 'sprout', sprout(figure)),
    movable(figure, 'face', face(figure)),
    prop ? '' : arms(figure, 'front'),
  );
  // The edge clip sits on a group outside the transform, so the cutting line stays put in the
  // square while he lifts or tilts. Held things follow only his sideways shift and zoom, not his
  // lift or tilt. A missing prop leaves undefined, which join turns into nothing.
  return [
    tag('defs', {}, ...lights(figure)),
    figure.layer ? '' : ground(figure),
    prop === 'edge' ? tag('g', { 'clip-path': `url(#${figure.id}-edge)` }, body) : body,
    figure.layer || figure.lives ? '' : thing.beside,
    prop &&
      group(`translate(${prop === 'flag' ? 0 : aside})${zoom}`, thing.held, arms(figure, 'front')),
    figure.layer ? '' : sparksOf(figure),
  ].join('');
}

// ---- body -----------------------------------------------------------------------------------------

function outline(figure: Figure) {
  const { halfWidth, top } = figure;
  // The sides begin to curve under at 16% of his height: with ground 282 and top 132, that is 282
  // - 24 = 258.
  const low = GROUND - (GROUND - top) * 0.16;
  // Each side has four points, running down from the crown. The right ones are used in order and
  // the left ones backwards, so that the path ends where it began.
  const [left, right] = [dome(figure, -1), dome(figure, 1)];
  const curve = (...points: Point[]) => `C${points.map(xy).join(' ')}`;
  return [
    `M${xy(figure.crown)}`,
    curve(right[1], right[2], right[3]),
    curve([CENTRE + halfWidth, low], [CENTRE + halfWidth * 0.52, GROUND], [CENTRE, GROUND]),
    curve([CENTRE - halfWidth * 0.52, GROUND], [CENTRE - halfWidth, low], left[3]),
    curve(left[2], left[1], left[0]),
    'Z',
  ].join('');
}

const feet = ({ glowing }: Figure) =>
  [-30, 30].map((x) => oval([CENTRE + x, GROUND + 1], 17, 9, glowing.body[3])).join('');

/** Arms exist only while there is something to do. */
function arms(figure: Figure, layer: 'behind' | 'front') {
  const { arms, halfWidth, skin, glowing, prop, id } = figure;
  // Called once for each layer, but only one call draws. Arms without a front flag count as
  // behind.
  if (!arms || !!arms.front !== (layer === 'front')) return '';
  const { out, up, bend = 0 } = arms.at;
  const sides = arms.hands === 'both' ? [-1, 1] : [1];
  return sides
    .map((side) => {
      // Hands are measured outwards from the centre and upwards from the ground, so one pair of
      // numbers serves both sides.
      const hand: Point = [CENTRE + side * out, GROUND - up];
      if (layer === 'behind') {
        const shoulder: Point = [CENTRE + side * (halfWidth - 30), GROUND - 56];
        // Thick at the shoulder, 13 * 1.45 = 18.85 at t = 0, about 13.6 halfway, and zero at t =
        // 1, which closes the hand.
        const width = (t: number) => 13 * (1 + 0.45 * (1 - t) ** 3) * roundEnd(t, 6);
        return path(reach(shoulder, hand, side * bend, width), skin);
      }
      if (prop) return oval(hand, 12, 10, glowing.body[2]);
      // The forearm comes in from 34 further out, exactly where the hands gradient has faded to
      // nothing, so no elbow edge shows.
      const elbow: Point = [hand[0] + side * 34, hand[1] - 6];
      const fingers: Point = [hand[0] - side * 8, hand[1]];
      const width = (t: number) => 10 * roundEnd(t, 6);
      return path(reach(elbow, fingers, side * -30, width), `url(#${id}-hands)`);
    })
    .join('');
}

/**
 * Stays near 1 and drops late: with power 6 it is 0.99 at t = 0.5, 0.68 at 0.9 and 0 at 1. The max
 * keeps a t slightly above 1 from giving NaN.
 */
const roundEnd = (t: number, power: number) => Math.sqrt(Math.max(0, 1 - t ** power));

// ---- light ----------------------------------------------------------------------------------------

function ground(figure: Figure) {
  const { portrait, small, plate = '#F0F0E9', prop, aside, halfWidth, lift, lives } = figure;
  const disc = small ? 150 : 122;
  if (portrait) return oval([CENTRE, small ? 168 : 187], disc, disc, plate);
  if (prop === 'edge' || lives) return '';
  // The higher he is, the smaller the shadow: a lift of 20 takes 20 off its half width and leaves
  // 5 of its height. Both radii must stay positive, so lifts have to remain well under 70.
  return oval([CENTRE + aside, 290], halfWidth * 0.8 - lift, 7 - lift * 0.1, '#0A0000', {
    opacity: 0.06,
  });
}

function lights(figure: Figure) {
  const { id, glowing, look, small, arms, prop } = figure;
  const stop = (offset: number, colour: string, opacity?: number) =>
    tag('stop', { offset: `${offset * 100}%`, 'stop-color': colour, 'stop-opacity': opacity });
  const inside = { gradientUnits: 'userSpaceOnUse' };
  // The light follows his look. Its centre is divided by 0.8 because the gradient is squashed by
  // that factor: a faceY of 231 gives 225 / 0.8 = 281.25, which is drawn at 225 again.
  const faceY = GROUND - (small ? 58 : 51) + look[1] * 7;
  const blush = '#F58E62';
  // Each id carries the figure's own, so figures on one page need different ids or they would
  // share each other's light.
  return [
    tag(
      'radialGradient',
      {
        id: `${id}-skin`,
        ...inside,
        cx: CENTRE + look[0] * 9,
        cy: (faceY - 6) / 0.8,
        r: 150,
        gradientTransform: 'scale(1 0.8)',
      },
      ...[0, 0.42, 0.78, 1].map((offset, i) => stop(offset, glowing.body[i] as string)),
    ),
    tag(
      'radialGradient',
      { id: `${id}-blush` },
      stop(0, blush),
      stop(0.45, blush, 0.72),
      stop(1, blush, 0),
    ),
    arms?.front && !prop
      ? tag(
          'radialGradient',
          {
            id: `${id}-hands`,
            ...inside,
            cx: CENTRE,
            cy: GROUND - arms.at.up,
            r: arms.at.out + 34,
          },
          stop(0.5, glowing.body[2]),
          stop(1, glowing.body[2], 0),
        )
      : '',
    prop === 'edge'
      ? tag('clipPath', { id: `${id}-edge` }, tag('path', { d: 'M0 0H320V256H0Z' }))
      : '',
  ];
}
