/** The face sits very low and wide: two thirds of him are forehead. */
import { ink } from './palette';
import { movable, oval, type Point, path, round, stroke, xy } from './pen';
import type { Figure } from './zorbel-figure';
import type { Mouth } from './zorbel-moods';

export function face(figure: Figure) {
  const { look, small } = figure;
  // A full unit of `look` moves the face 9 sideways and 7 up or down, and nothing here clamps it:
  // a look of [0, -1.6] lifts the middle from 231 to 219.8.
  const middle: Point = [160 + look[0] * 9, 282 - (small ? 58 : 51) + look[1] * 7];
  return (
    blush(figure, middle[1]) + eyes(figure, middle) + brows(figure, middle) + mouth(figure, middle)
  );
}

/** Turns points of a feature, seen from its middle, into path data at its place and scale. */
const around =
  ([cx, cy]: Point, scale: number) =>
  (x: number, y: number) =>
    xy([cx + x * scale, cy + y * scale]);

/**
 * The cheeks follow a sideways look by 3 where the face moves 9. Looking down, they are pulled
 * back by 6 of the 7, so they hardly sink; looking up, they go the whole way. The cap matters for
 * small figures, where a blush of 0.7 would become 1.05.
 */
function blush({ look, blush, small, id }: Figure, y: number) {
  const opacity = small ? Math.min(1, blush * 1.5) : blush;
  return [-56, 56]
    .map((x) =>
      oval(
        [160 + look[0] * 3 + x, y + 18 - Math.max(0, look[1]) * 6],
        21,
        14,
        `url(#${id}-blush)`,
        {
          opacity,
        },
      ),
    )
    .join('');
}

function eyes(figure: Figure, [x, y]: Point) {
  const { look, faceScale, pen, blink } = figure;
  const eye = (side: -1 | 1) => {
    // The distance of 52 is not scaled, so a small figure gets larger eyes in the same places. The
    // 2.6 is taken off the face's own 9, which leaves the eyes moving 6.4 per unit of `look`.
    const centre: Point = [x + side * 52 - 2.6 * look[0], y];
    const p = around(centre, faceScale);
    const line = (d: string) => stroke(d, pen + 0.5, ink);
    const closed = () => line(`M${p(-12, -1)}Q${p(0, 12)} ${p(12, -1)}`);
    switch (figure.eyes) {
      case 'none':
        return '';
      case 'arc':
        return line(`M${p(-13, 4)}Q${p(0, -15)} ${p(13, 4)}`);
      case 'squeeze':
        // Multiplying by `side` mirrors the angle, so both points face the nose.
        return line(`M${p(side * 11, -9)}L${p(-side * 9, 0)}L${p(side * 11, 9)}`);
      case 'closed':
        return closed();
      default:
        // Past 0.7 a line replaces the oval. This also keeps a full blink out of `openEye`, where
        // ry would be 0 and the lid's division by it would give NaN.
        return blink > 0.7 ? closed() : openEye(figure, centre, figure.eyes);
    }
  };
  return ([-1, 1] as const).map((side) => movable(figure, 'eye', eye(side))).join('');
}

function openEye(
  { faceScale, pen, blink, small, glowing }: Figure,
  [x, y]: Point,
  { size = 1, lid = 0 }: { size?: number; lid?: number },
) {
  const rx = 13.2 * size * faceScale;
  const ry = 14.2 * size * faceScale * (1 - blink);
  if (lid) {
    // The lid's edge runs from the top of the eye at 0 to its bottom at 1; beyond that range the
    // root below has no real result. A lid of 0.42 with ry 14.2 lies 2.27 above the middle, where
    // half the eye's width is 13.03 instead of 13.2.
    const height = -ry + 2 * ry * lid;
    const half = rx * Math.sqrt(1 - (height / ry) ** 2);
    // The outline is split at the bottom of the eye so that neither arc exceeds half an ellipse,
    // and the large-arc flag can stay 0 even for a lid above the middle.
    const arc = `A${round(rx)} ${round(ry)} 0 0 1`;
    return (
      path(
        `M${xy([x - half, y + height])}H${round(x + half)}${arc} ${xy([x, y + ry])}${arc} ${xy([x - half, y + height])}Z`,
        ink,
      ) + stroke(`M${xy([x - rx - 1, y + height])}H${round(x + rx + 1)}`, pen, ink)
    );
  }
  const p = (dx: number, dy: number) => xy([x + dx * rx, y + dy * ry]);
  const below = `M${p(-0.66, 0.3)}A${round(rx * 0.7)} ${round(ry * 0.62)} 0 0 0 ${p(0.66, 0.3)}Q${p(0, 0.65)} ${p(-0.66, 0.3)}Z`;
  // The highlight is a circle that does not flatten with the blink. At a blink of 0.6 it would
  // reach 6.27 above the middle of an eye only 5.68 high, so it has to go before then.
  const awake = blink <= 0.4;
  return [
    oval([x, y], rx, ry, ink),
    awake ? oval([x - rx * 0.28, y - ry * 0.36], rx * 0.32, rx * 0.32, '#fff') : '',
    awake && !small ? path(below, glowing.body[3], { opacity: 0.6 }) : '',
  ].join('');
}

function brows({ brows, faceScale, pen, glowing }: Figure, [x, y]: Point) {
  if (!brows) return '';
  const [height, slant] = brows;
  return [-1, 1]
    .map((side) => {
      // The brow clears an eye of normal size and then adds `height`. With the face at 231, brows
      // of [5, 0.5] are centred on 206, the inner end at 200 and the outer at 212.
      const centre: Point = [x + side * 49, y - 14 * faceScale - 6 - height];
      const p = around(centre, 1);
      return stroke(
        `M${p(-side * 9, -slant * 12)}L${p(side * 9, slant * 12)}`,
        pen,
        glowing.leafShade,
      );
    })
    .join('');
}

function mouth(figure: Figure, [x, y]: Point) {
  const { faceScale, pen, small } = figure;
  const p = around([x, y + 3], faceScale);
  const line = (d: string) => stroke(d, pen, ink);
  const draw: Record<Mouth, () => string> = {
    none: () => '',
    neutral: () =>
      line(small ? `M${p(-3, 3)}H${round(x + 4)}` : `M${p(-6, 2)}Q${p(0, 5)} ${p(6, 2)}`),
    smile: () => line(`M${p(-12, -2)}Q${p(0, 13)} ${p(12, -2)}`),
    grin: () => line(`M${p(-14, -2)}Q${p(0, 17)} ${p(14, -2)}`),
    frown: () => line(`M${p(-8, 7)}Q${p(0, 0)} ${p(8, 7)}`),
    sigh: () => line(`M${p(-5, 4)}Q${p(0, 1)} ${p(5, 4)}`),
    wobble: () => line(`M${p(-10, 6)}Q${p(-5, -1)} ${p(0, 4)}T${p(10, 4)}`),
    zigzag: () => line(`M${p(-12, 5)}L${p(-6, 1)}L${p(0, 6)}L${p(6, 1)}L${p(12, 5)}`),
    // T mirrors the last control point, which makes the left half match the right. The tongue
    // bypasses `p`, so it adds the offset of 3 and the scale itself.
    open: () =>
      path(`M${p(-16, -4)}Q${p(0, 0)} ${p(16, -4)}Q${p(15, 20)} ${p(0, 20)}T${p(-16, -4)}Z`, ink) +
      oval([x, y + 3 + 14 * faceScale], 8 * faceScale, 5 * faceScale, '#E8795A'),
    yawn: () => oval([x, y + 8], 8 * faceScale, 10 * faceScale, ink),
  };
  return draw[figure.mouth]();
}
