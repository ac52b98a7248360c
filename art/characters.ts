/** The six characters of the house as the app shows them. */
import { bodies } from './character-bodies';
import { face, type Look } from './character-face';
import { paper, shadow } from './palette';
import { group, oval, type Point, path, svg, tag } from './pen';
import type { Drawing } from './render';

export type CharacterName = keyof typeof bodies;

interface Colours {
  sky: string;
  /** From the light inside to the edge. */
  glow: readonly [string, string, string, string];
  light: Point;
}

const cast: Record<CharacterName, Colours> = {
  dawdle: { sky: '#DCEBE6', glow: ['#FFEFE4', '#FBCDB8', '#EFA288', '#D27F66'], light: [102, 222] },
  cairn: { sky: '#E9EDC4', glow: ['#F8F6F2', '#DFDBE0', '#BDB6C6', '#9A92A8'], light: [160, 226] },
  nook: { sky: '#FBE9CF', glow: ['#E6F2EA', '#B5D4C7', '#84AFA1', '#628E82'], light: [160, 234] },
  vesper: { sky: '#9DB4B4', glow: ['#FFF6EA', '#EADBDD', '#BFA5BA', '#95799A'], light: [160, 226] },
  burr: { sky: '#F8CD8C', glow: ['#FFF1D6', '#F4DDB4', '#E3BF8A', '#C99B62'], light: [160, 226] },
  pip: { sky: '#E2ECB4', glow: ['#FFF6C4', '#FCE28A', '#F3C14E', '#DC9C2E'], light: [160, 226] },
};

/** The figure alone, on y = 282 of 320 by 320. */
export function character(name: CharacterName, look: Partial<Look> = {}) {
  const { glow, light } = cast[name];
  const { glad = false, small = false, lives } = look;
  const id = [name, glad && 'glad', small && 'small'].filter(Boolean).join('-');
  const stops = glow.map((colour, i) =>
    tag('stop', { offset: `${[0, 42, 78, 100][i]}%`, 'stop-color': colour }),
  );
  const [cx, cy] = light;
  return [
    tag('radialGradient', { id, gradientUnits: 'userSpaceOnUse', cx, cy, r: 128 }, ...stops),
    tag(
      'filter',
      { id: `${id}-soft`, x: '-50%', y: '-50%', width: '200%', height: '200%' },
      tag('feGaussianBlur', { stdDeviation: 5 }),
    ),
    bodies[name]({
      glow,
      fill: `url(#${id})`,
      glad,
      id,
      face: (features) => face(features, { glad, small, lives }, glow[3], `${id}-soft`),
    }),
  ].join('');
}

const SIDE = 320;
const ground = oval([160, 289], 96, 7, shadow, { opacity: 0.06 });

const outside = (name: CharacterName, ...inside: string[]) =>
  svg(
    SIDE,
    SIDE,
    tag('rect', { width: SIDE, height: SIDE, fill: cast[name].sky }),
    path('M0 236Q160 208 320 236V320H0Z', paper, { opacity: 0.5 }),
    ...inside,
  );

/** In front of its own sky, as large as `size` tells, with its feet on `floor`. */
const standing = (name: CharacterName, size: number, floor: number) =>
  outside(
    name,
    group(
      // The snail carries its house behind it.
      `translate(${160 - (name === 'dawdle' ? 168 : 160) * size} ${floor - 282 * size}) scale(${size})`,
      ground,
      character(name),
    ),
  );

export const characterPictures: Drawing[] = (Object.keys(bodies) as CharacterName[]).flatMap(
  (name) => [
    { file: `characters/${name}.webp`, drawing: standing(name, 1.02, 291), width: 480 },
    // Where it stood, while it is on its way home with somebody.
    { file: `characters/${name}-away.webp`, drawing: outside(name), width: 480 },
    // Fills the round window of home, so nothing of it may stand in the corners.
    { file: `characters/${name}-home.webp`, drawing: standing(name, 0.84, 268), width: 840 },
    {
      file: `characters/${name}-resting.webp`,
      drawing: svg(SIDE, SIDE, character(name)),
      width: 640,
    },
    {
      file: `characters/${name}-glad.webp`,
      drawing: svg(SIDE, SIDE, character(name, { glad: true })),
      width: 640,
    },
  ],
);
