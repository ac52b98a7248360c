/** What a pose comes down to: the measures that every part of him is drawn from. */
import { glows } from './palette';
import type { Point } from './pen';
import type { Gesture, Mood } from './zorbel-moods';

export const SQUARE = 320;
export const GROUND = 282;
export const CENTRE = 160;

export interface Pose {
  mood: Mood;
  gesture?: Gesture;
  /** Head only, on a disc. */
  portrait?: boolean;
  /** For 64 points and less: bigger face, thicker pen, shorter stem, no fine detail. */
  small?: boolean;
  /** 0 open to 1 closed. */
  blink?: number;
  /** 0 to 1. */
  breath?: number;
  /** Degrees by which the sprout leans away from its place. */
  sway?: number;
  /** Sets apart several figures in one drawing. */
  id?: string;
  /** Lives in a room with a floor and cups of its own; what moves there has a name. */
  lives?: boolean;
  /** For the room, where his shadow, his cup and his leaf move on their own: him, or only the leaf. */
  layer?: 'bare' | 'without leaf' | 'leaf';
}

export interface Figure extends Mood {
  small: boolean;
  portrait: boolean;
  blink: number;
  look: [number, number];
  glowing: (typeof glows)[keyof typeof glows];
  /** Line width, and how much larger than life the face is. */
  pen: number;
  faceScale: number;
  halfWidth: number;
  top: number;
  /** Where the sprout grows: the tip of the body leans to where the sprout goes. */
  crown: Point;
  aside: number;
  lift: number;
  prop?: Gesture['prop'];
  skin: string;
  id: string;
  lives: boolean;
  layer?: Pose['layer'];
}

export function figureOf({ mood, gesture, portrait = false, small = false, ...now }: Pose): Figure {
  const merged = { ...mood, ...gesture };
  const sprout = { ...merged.sprout, lean: merged.sprout.lean + (now.sway ?? 0) };
  const squash = (merged.squash ?? 0) - (now.breath ?? 0) * 0.02;
  const top = GROUND - 152 * (1 - squash);
  const lean = sprout.lean * 0.4 + (sprout.bend ?? 0) * 0.08;
  const lift = merged.lift ?? 0;
  const id = now.id ?? 'zorbel';
  return {
    ...merged,
    sprout,
    small,
    portrait,
    blink: now.blink ?? 0,
    look: merged.look ?? [0, 0],
    glowing: glows[merged.glow ?? 'base'],
    pen: small ? 8.5 : 5,
    faceScale: small ? 1.3 : 1,
    halfWidth: (small ? 106 : 88) * (1 + squash * 0.7),
    top,
    crown: [CENTRE + Math.max(-16, Math.min(16, lean)), top],
    aside: (small && merged.prop === 'book') || now.layer ? 0 : (merged.aside ?? 0),
    lift: portrait ? (small ? -20 : -7) : small ? lift / 2 : lift,
    skin: `url(#${id}-skin)`,
    id,
    lives: now.lives ?? false,
    layer: now.layer,
  };
}

export type Cubic = readonly [Point, Point, Point, Point];

/** One side of the dome, from the crown to the widest place. */
export function dome({ halfWidth, top, crown }: Figure, side: -1 | 1): Cubic {
  return [
    crown,
    [crown[0] + side * halfWidth * 0.42, top + 2],
    [CENTRE + side * halfWidth, GROUND - (GROUND - top) * 0.75],
    [CENTRE + side * halfWidth, GROUND - (GROUND - top) * 0.41],
  ];
}
