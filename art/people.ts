/** Companions of other kinds, seen through the same round window: flat, a few shapes, one smile. */
import { ink, petal, warm } from './palette';
import { group, oval, type Point, path, stroke, svg, tag } from './pen';
import type { Drawing } from './render';

/**
 * Side of the square that is finally cut out; the figures themselves may reach beyond it.
 */
const SIDE = 320;

interface Face {
  /**
   * The point midway between the eyes. Cheeks and mouth are measured from it, so the whole face
   * moves along with it.
   */
  at: Point;
  /** Half the distance between the eyes. */
  wide: number;
  /**
   * Enlarges eyes, cheeks and mouth about their places, but leaves `wide` alone: larger eyes do
   * not move apart by themselves, only the cheeks move further out.
   */
  size?: number;
  /**
   * With `none` the figure draws its own mouth or beak after the face, as the cat and the owl do.
   */
  mouth?: 'smile' | 'none';
  /**
   * Opacity of the cheeks; at 0 they are still written into the picture but cannot be seen.
   */
  blush?: number;
}

/**
 * For each side the cheek comes first, then the eye, then its light, which lies to the left on
 * both eyes. With `at` 160, 186, `wide` 44 and `size` 1.1 the eyes are at x = 116 and 204, and the
 * cheeks 13.2 further out and 17.6 lower.
 */
const face = ({ at: [x, y], wide, size = 1, mouth = 'smile', blush = 0.35 }: Face) =>
  [
    ...[-1, 1].flatMap((side) => [
      oval([x + side * (wide + 12 * size), y + 16 * size], 12 * size, 8 * size, '#F58E62', {
        opacity: blush,
      }),
      oval([x + side * wide, y], 7 * size, 7.6 * size, ink),
      oval([x + side * wide - 2 * size, y - 2.6 * size], 2.2 * size, 2.2 * size, '#fff'),
    ]),
    mouth === 'smile'
      ? stroke(
          `M${x - 10 * size} ${y + 12 * size}q${10 * size} ${9 * size} ${20 * size} 0`,
          4.4 * size,
          ink,
        )
      : '',
  ].join('');

/**
 * Runs down to y = 330, below the part that is shown, so that no lower edge appears under the
 * shoulders.
 */
const shoulders = (colour: string) =>
  path('M36 330C40 262 104 244 160 244S280 262 284 330Z', colour);
/**
 * The neck is the skin colour slightly darkened, and the head is laid over its upper end. Call
 * this after `shoulders`, or the neck disappears behind the clothes, and before the hair that
 * falls over the forehead.
 */
const head = (skin: string) =>
  path('M140 214H180V250Q160 268 140 250Z', skin, { style: 'filter:brightness(.94)' }) +
  oval([160, 168], 60, 64, skin);

/**
 * The key becomes the file name. Each drawing is a list from back to front, on the 320 square
 * before it is enlarged. Hair that falls behind the body therefore comes before `shoulders`, and a
 * fringe after `head`; the face follows the fringe so that no strand covers the eyes. Whatever
 * should be cut off by the lower edge has to reach past y = 311, because that is where the picture
 * ends after enlarging.
 */
const people: Record<string, { sky: string; drawing: string }> = {
  // a girl who writes
  ink: {
    sky: '#DCEBE6',
    drawing: [
      path('M84 292C72 208 66 82 160 82S248 208 236 292Q160 312 84 292Z', '#4B3B35'),
      shoulders('#E8795A'),
      head('#F6D9BF'),
      path(
        'M97 176C88 112 122 92 160 92S232 112 223 176C208 164 192 142 184 116C170 148 132 170 97 176Z',
        '#4B3B35',
      ),
      face({ at: [160, 178], wide: 27 }),
    ].join(''),
  },
  // someone small with good ears
  ash: {
    sky: '#FBE9CF',
    drawing: [
      path('M50 330C56 258 108 236 160 236S264 258 270 330Z', '#8B8F86'),
      ...[-1, 1].map((side) =>
        group(
          `translate(${160 + side * 82} 116) rotate(${side * 24})`,
          oval([0, 0], 42, 46, '#8B8F86'),
          oval([0, 6], 25, 29, '#E9C9B4'),
        ),
      ),
      path(
        'M70 190C70 124 112 104 160 104S250 124 250 190S206 256 160 256S70 244 70 190Z',
        '#A3A79C',
      ),
      oval([160, 206], 17, 12, '#5C5F58'),
      face({ at: [160, 186], wide: 44, size: 1.1, mouth: 'none' }),
      stroke('M148 226q12 8 24 0', 4.4, ink),
    ].join(''),
  },
  // a boy who asks
  hazel: {
    sky: '#E9EDC4',
    drawing: [
      shoulders('#6F8F8C'),
      ...[-1, 1].map((side) => oval([160 + side * 60, 176], 11, 14, '#E2B68F')),
      head('#EDC5A0'),
      path(
        'M94 172C78 96 118 70 166 78C214 66 246 108 226 172C220 154 212 142 204 130C176 140 140 136 122 122C112 136 100 152 94 172Z',
        '#7A6238',
      ),
      face({ at: [160, 180], wide: 27 }),
    ].join(''),
  },
  // a rice ball, always calm
  rice: {
    sky: '#F8CD8C',
    drawing: [
      path(
        'M160 64C192 64 214 108 240 158C268 212 264 268 160 268S52 212 80 158C106 108 128 64 160 64Z',
        '#FDFEF9',
      ),
      path('M118 216H202V262Q160 270 118 262Z', '#4E656B'),
      face({ at: [160, 170], wide: 36, size: 1.1 }),
    ].join(''),
  },
  // a cat that sits beside you
  ginger: {
    sky: '#DCEBE6',
    drawing: [
      path('M62 330C66 258 112 238 160 238S254 258 258 330Z', '#E8934A'),
      path('M78 150L84 74Q88 62 100 70L146 108ZM242 150L236 74Q232 62 220 70L174 108Z', warm),
      path('M92 122L95 88L118 106ZM228 122L225 88L202 106Z', '#E9C9B4'),
      path('M70 184C70 126 112 102 160 102S250 126 250 184S208 252 160 252S70 240 70 184Z', warm),
      stroke('M160 106V132M138 110V126M182 110V126', 8, '#DC8F3A'),
      path(
        'M160 196C196 196 210 214 200 232C190 246 176 251 160 251S130 246 120 232C110 214 124 196 160 196Z',
        petal,
      ),
      path('M151 202H169Q168 212 160 212T151 202Z', ink),
      face({ at: [160, 180], wide: 42, size: 1.1, mouth: 'none' }),
      stroke('M144 220q8 8 16 0q8 8 16 0', 4.4, ink),
    ].join(''),
  },
  // a grandmother who has seen worse
  sage: {
    sky: '#F8EFDC',
    drawing: [
      oval([160, 74], 30, 28, '#C9CABC'),
      shoulders('#84AC33'),
      head('#F0CFB2'),
      path(
        'M96 172C84 104 122 88 160 88S236 104 224 172C214 140 190 122 160 120S106 140 96 172Z',
        '#D6D7CB',
      ),
      face({ at: [160, 175], wide: 28 }),
      stroke(
        'M113 174A19 19 0 1 1 151 174A19 19 0 1 1 113 174M169 174A19 19 0 1 1 207 174A19 19 0 1 1 169 174M151 172Q160 167 169 172',
        4,
        '#7A6238',
      ),
    ].join(''),
  },
  // an owl for the late hours
  dusk: {
    sky: '#4E656B',
    drawing: [
      path(
        'M58 330C50 270 62 236 70 190C66 150 58 112 72 84C90 96 106 100 124 98Q160 90 196 98C214 100 230 96 248 84C262 112 254 150 250 190C258 236 270 270 262 330Z',
        '#8A7258',
      ),
      path('M112 330C104 270 124 236 160 236S216 270 208 330Z', '#D9C3A0'),
      oval([120, 176], 46, 46, '#F4E6CC'),
      oval([200, 176], 46, 46, '#F4E6CC'),
      face({ at: [160, 176], wide: 34, size: 1.9, mouth: 'none', blush: 0 }),
      path('M148 196H172Q172 214 160 222Q148 214 148 196Z', warm),
    ].join(''),
  },
  // someone who hums while working
  sol: {
    sky: '#E2ECB4',
    drawing: [
      ...(
        [
          [160, 86, 44],
          [112, 104, 38],
          [208, 104, 38],
          [86, 146, 34],
          [234, 146, 34],
          [84, 190, 28],
          [236, 190, 28],
        ] as const
      ).map(([x, y, r]) => oval([x, y], r, r, '#3E2C24')),
      shoulders('#F8CD8C'),
      head('#A9714B'),
      path(
        'M100 158C100 112 126 102 160 102S220 112 220 158C206 138 190 130 176 132C162 122 146 124 136 134C122 132 110 142 100 158Z',
        '#3E2C24',
      ),
      face({ at: [160, 180], wide: 27 }),
    ].join(''),
  },
};

/**
 * The sky stays outside the group and fills the whole square, while the figure is enlarged by 1.14
 * and moved. Its middle line hardly shifts, 160 × 1.14 - 22 = 160.4, but only x from about 19 to
 * 300 and y from about 30 to 311 remain visible.
 */
export const portraits: Drawing[] = Object.entries(people).map(([name, { sky, drawing }]) => ({
  file: `people/${name}.webp`,
  drawing: svg(
    SIDE,
    SIDE,
    tag('rect', { width: SIDE, height: SIDE, fill: sky }),
    group('translate(-22 -34) scale(1.14)', drawing),
  ),
  width: 720,
}));
