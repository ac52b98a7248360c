/** Small scenes of their own: what one taps, wins or waits for. */
import { iconPaths } from '../src/ui/icon-paths';
import { lights } from '../src/ui/place/lights';
import { accent, ink, paper, petal, warm, warmLight } from './palette';
import { group, oval, type Point, path, stroke, svg, tag, towards, xy } from './pen';
import type { Drawing } from './render';
import { blossom, leafShape } from './vine';
import { type Pose, SQUARE, zorbelParts } from './zorbel';
import { gestures, moods } from './zorbel-moods';

/** Zorbel with his feet on a point. */
const standing = (pose: Pose, [x, y]: Point, scale: number) =>
  group(`translate(${x - 160 * scale} ${y - 290 * scale}) scale(${scale})`, zorbelParts(pose));

/**
 * `at` is the middle of the heart. Transforms work from right to left: the icon's 24 by 24 grid is
 * first moved so that its middle lies on zero, then scaled, then carried to its place. Without the
 * first step a larger scale would also push the heart to the lower right.
 */
const heart = (at: Point, scale: number, colour = '#E8795A') =>
  group(
    `translate(${at[0]} ${at[1]}) scale(${scale}) translate(-12 -12)`,
    path(iconPaths.heart, colour),
  );

const star = (at: Point, radius: number, colour: string) => {
  // Ten corners, 36 degrees apart: the even ones are the five tips, the odd ones lie half as far
  // out. With a radius of 8 they alternate between 8 and 4.
  const points = Array.from({ length: 10 }, (_, i) =>
    towards(at, i * 36, i % 2 ? radius * 0.5 : radius),
  );
  // The outline in the same colour is there to round the tips. Half of it lies outside the shape,
  // so a star of radius 8 gets a stroke of 2 and reaches 9 from its middle.
  return path(`M${points.map(xy).join('L')}Z`, colour, {
    stroke: colour,
    'stroke-width': radius * 0.25,
    'stroke-linejoin': 'round',
  });
};

/** He has been tickled. */
const poked = svg(
  100,
  50,
  standing(
    { mood: { ...moods.confettiHappy, extra: undefined, lift: 0, arms: undefined }, small: true },
    [50, 49],
    0.165,
  ),
  heart([18, 22], 0.62),
  heart([83, 17], 0.48, warm),
  stroke('M27 38l-5 2M73 38l5 2', 2.4, accent),
);

/** The endorphin: what effort feels like afterwards. */
const endorphin = svg(
  24,
  24,
  oval([12, 12], 10, 10, warm),
  stroke('M8 13.500q4 4 8 0', 2, paper),
  stroke('M8.800 9.300v.01M15.200 9.300v.01', 2.6, paper),
);

/** The goals are a dandelion clock: each one a seed on its own thread. */
const dandelion = () => {
  const middle = [22, 20] as const;
  // With 14 seeds they stand about 25.7 degrees apart. The three colours take turns, and where the
  // circle closes, seed 13 has the second colour and seed 0 the first. With 13 seeds, two
  // neighbours would look the same there.
  const seeds = Array.from({ length: 14 }, (_, i) => towards(middle, (i * 360) / 14, 13));
  const colours = [warm, paper, '#E8A0B8'];
  // The order is what hides the joints: threads lie under the seeds, and the green middle covers
  // the point where threads and stem meet. The stem runs to 46, past the edge at 44, so that its
  // round end is cut off.
  return svg(
    44,
    44,
    oval([22, 22], 22, 22, lights.noon.sky),
    stroke('M22 22C21 33 23 37 22 46', 2.7, '#84AC33'),
    ...seeds.map((seed) => stroke(`M${xy(middle)}L${xy(seed)}`, 0.9, paper)),
    ...seeds.map((seed, i) => oval(seed, 2.4, 2.4, colours[i % 3]!)),
    oval(middle, 3.7, 3.7, '#84AC33'),
  );
};

/** A little house with a round window, and a board with a heart where others have a number. */
const cosyRoom = svg(
  100,
  100,
  oval([50, 91], 40, 5, ink, { opacity: 0.08 }),
  path('M18 48Q50 30 82 48V84Q82 90 76 90H24Q18 90 18 84Z', petal),
  path(
    'M8 50Q10 44 22 36Q38 17 50 13Q62 17 78 36Q90 44 92 50Q92 55 86 54Q50 36 14 54Q8 55 8 50Z',
    '#84AC33',
  ),
  path('M50 13Q62 17 78 36Q90 44 92 50Q92 55 86 54Q68 45 50 45Z', '#9BC03C'),
  leafShape({ x: 50, y: 15, turn: -50, scale: 0.5 }, '#84AC33', '#BAD242'),
  oval([39, 64], 10, 10, warmLight),
  stroke('M39 54V74M29 64H49', 2.6, paper),
  path('M56 90V72Q56 60 66 60T76 72V90Z', warm),
  oval([72, 77], 1.7, 1.7, paper),
  path('M8 78H24V88H8Z', '#7A6238', {
    stroke: '#7A6238',
    'stroke-width': 4,
    'stroke-linejoin': 'round',
  }),
  heart([16, 83], 0.48, petal),
);

/**
 * A corner radius of 9 is half the height, which makes both ends half circles. The icon's grid of
 * 24 shrinks to 13.9 and starts at 15, so its middle is at 22, half of the width.
 */
const travelling = svg(
  44,
  18,
  tag('rect', { width: 44, height: 18, rx: 9, fill: warm }),
  group('translate(15 2) scale(0.58)', stroke(iconPaths.travel, 2.6, paper)),
);

/**
 * The stars come after Zorbel and so lie in front wherever they touch him.
 */
const review = svg(
  96,
  96,
  standing({ mood: moods.sunnyHappy, small: true }, [48, 92], 0.27),
  star([14, 32], 8, warm),
  star([83, 26], 10, warm),
  star([88, 56], 5, warmLight),
);

// ---- favourites -----------------------------------------------------------------------------------

/** Lies around a round portrait: three quarters of it are open. Only the favourite's is in blossom. */
const wreath = (blossoms: number[]) =>
  svg(
    96,
    96,
    tag('circle', { cx: 48, cy: 48, r: 39, fill: 'none', stroke: '#84AC33', 'stroke-width': 3 }),
    ...Array.from({ length: 14 }, (_, i) => {
      const turn = (360 / 14) * i;
      const [x, y] = towards([48, 48], turn, 39);
      // Leaves lean 28 degrees to one side and the other in turn. Their number has to stay even,
      // or two neighbours would lean the same way where the ring closes.
      const leaf = { x, y, turn: turn + (i % 2 ? -28 : 28), scale: 0.42 };
      return leafShape(leaf, '#84AC33', '#9BC03C');
    }),
    ...blossoms.map((turn) => {
      // Blossoms sit on the same circle as the leaves and cover them. The favourite's six turns
      // mirror each other, 39 with 321, 90 with 270, 141 with 219, which leaves wider gaps of 78
      // degrees around 0 and 180.
      const [x, y] = towards([48, 48], turn, 39);
      return blossom({ x, y, scale: 0.6 });
    }),
  );

const favourite = svg(32, 32, blossom({ x: 16, y: 16, scale: 1.15 }), heart([16, 16], 0.34));

/**
 * Where `height` is missing, the painter takes the width, so drawings that are not square have to
 * name it in their own proportion: 100 by 50 becomes 300 by 150. A new name also needs a fitting
 * pattern in `sheet.ts`.
 */
export const stickers: Drawing[] = [
  { file: 'home/home_ic_poke_sticker.webp', drawing: poked, width: 300, height: 150 },
  { file: 'home/home_cozy_room_floating_labeled.webp', drawing: cosyRoom, width: 300 },
  { file: 'home/home_ic_travelling.webp', drawing: travelling, width: 132, height: 54 },
  {
    file: 'home/home_ic_widget_color.webp',
    drawing: svg(
      SQUARE,
      SQUARE,
      standing({ mood: moods.softSmile, gesture: gestures.wave, small: true }, [152, 288], 0.9),
    ),
    width: 144,
  },
  { file: 'endorphin/endorphin_icon_android.webp', drawing: endorphin, width: 144 },
  { file: 'mine/user_ic_review.webp', drawing: review, width: 288 },
  { file: 'plan/plan_goal_galaxy.webp', drawing: dandelion(), width: 132 },
  { file: 'summary/summary_ring.webp', drawing: wreath([]), width: 288 },
  {
    file: 'summary/summary_ring_favourite.webp',
    drawing: wreath([39, 90, 141, 219, 270, 321]),
    width: 288,
  },
  { file: 'summary/summary_tag.webp', drawing: favourite, width: 96 },
];
