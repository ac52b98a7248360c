/** The face that the six characters share: eyes far apart, the small mouth between them. */
import { ink } from './palette';
import { movable, oval, type Point, path, stroke } from './pen';

export interface Look {
  glad: boolean;
  /** Bolder strokes for pictures that are seen at 50 points and less. */
  small: boolean;
  /** Its eyes can blink. */
  lives?: boolean;
}

export interface Features {
  /**
   * The point midway between the eyes, from which cheeks and mouth are measured.
   */
  at: Point;
  /** Half the distance between the eyes. */
  wide: number;
  /**
   * Counts only at rest: a glad face laughs whatever is chosen here.
   */
  mouth?: 'smile' | 'calm' | 'wry';
}

const WHITE = '#FFFFFF';
const BLUSH = '#F58E62';

export function face(
  { at: [x, y], wide, mouth = 'smile' }: Features,
  { glad, small, lives }: Look,
  glow: string,
  soft: string,
) {
  // Enlarges eyes and mouth but not the distance between the eyes, which stays `wide`: half an
  // eye's width goes from 12 to 16.2.
  const size = small ? 1.35 : 1;
  const width = small ? 8.5 : 5;
  // The filter named by `soft` has to be defined in the same drawing, as `character` does.
  const cheek = (side: number) =>
    oval([x + side * (wide + 5), y + 18], 20, 12, BLUSH, {
      opacity: glad ? 0.5 : 0.32,
      filter: `url(#${soft})`,
    });
  const eye = (side: number) => {
    const at = x + side * wide;
    if (glad) {
      const arc = `M${at - 13 * size} ${y + 4}Q${at} ${y - 15 * size} ${at + 13 * size} ${y + 4}`;
      return stroke(arc, width + 0.5, ink);
    }
    // Its radius of 8 ignores `size`, because small faces leave the shine out.
    const shine = `M${at - 8} ${y + 4}A8 8 0 0 0 ${at + 8} ${y + 4}Q${at} ${y + 9} ${at - 8} ${y + 4}Z`;
    return [
      oval([at, y], 12 * size, 13 * size, ink),
      oval([at - 3.5 * size, y - 5 * size], 4 * size, 4 * size, WHITE),
      small ? '' : path(shine, glow, { opacity: 0.6 }),
    ].join('');
  };
  // T mirrors the last control point, from x + 12 to x - 12 at normal size, so both sides of the
  // mouth match.
  const laugh = [
    path(
      `M${x - 13 * size} ${y + 1}Q${x} ${y + 5} ${x + 13 * size} ${y + 1}Q${x + 12 * size} ${y + 21 * size} ${x} ${y + 21 * size}T${x - 13 * size} ${y + 1}Z`,
      ink,
    ),
    oval([x, y + 16 * size], 7 * size, 4 * size, '#E8795A'),
  ].join('');
  const lips = {
    smile: `M${x - 10 * size} ${y + 3}Q${x} ${y + 14 * size} ${x + 10 * size} ${y + 3}`,
    calm: `M${x - 7 * size} ${y + 6}H${x + 7 * size}`,
    wry: `M${x - 9 * size} ${y + 8}Q${x + 2} ${y + 9} ${x + 10 * size} ${y + 3}`,
  }[mouth];
  // Only the eyes pass through `movable`, each by itself; cheeks and mouth stay outside.
  const eyes = [-1, 1].map((side) => movable({ lives }, 'eye', eye(side)));
  return [cheek(-1), cheek(1), ...eyes, glad ? laugh : stroke(lips, width, ink)].join('');
}
