/** What springs up under a poking finger. Not every system has these among its letters. */
import { ink, paper, red, warm, warmLight } from './palette';
import { group, oval, path, stroke, svg } from './pen';
import type { Drawing } from './render';

/**
 * Every shape below is placed on a square of 48, with its middle at 24, 24.
 */
const SIDE = 48;
const pink = '#F59BB5';
const skinShade = '#DE9A4C';

/**
 * Reaches from 4 to 44 across and from 5 to 43 down, so its middle is 24, 24. `smallHeart` and the
 * nested hearts count on that when they shrink it.
 */
const heartShape =
  'M24 43C9 32 4 24 4 16.500C4 9.5 9 5 14.5 5C19 5 22.5 7.5 24 11C25.5 7.5 29 5 33.5 5C39 5 44 9.5 44 16.500C44 24 39 32 24 43Z';
/**
 * Half transparent, so that one highlight suits hearts of every colour.
 */
const gloss = stroke('M10.5 17.500Q10.5 12.5 15 11.5', 3.4, paper, { opacity: 0.75 });

const heart = (colour: string) => path(heartShape, colour) + gloss;
/**
 * `x` and `y` are the middle of the heart, not its corner: at scale 0.36 and x = 38 the group
 * moves by 38 - 8.64 = 29.36, and the heart reaches from 30.8 to 45.2.
 */
const smallHeart = (x: number, y: number, scale: number) =>
  group(`translate(${x - 24 * scale} ${y - 24 * scale}) scale(${scale})`, path(heartShape, red));

/**
 * Four tips at distance `size`. Each side is a curve pulled to the centre, which makes it hollow;
 * the stroke in the same colour rounds the tips and adds one unit all round.
 */
const spark = (x: number, y: number, size: number) =>
  path(
    `M${x} ${y - size}Q${x} ${y} ${x + size} ${y}Q${x} ${y} ${x} ${y + size}Q${x} ${y} ${x - size} ${y}Q${x} ${y} ${x} ${y - size}Z`,
    '#FFD166',
    { stroke: '#FFD166', 'stroke-width': 2, 'stroke-linejoin': 'round' },
  );

/**
 * The flame lies behind. The heart at 0.7 stays centred, 7.2 + 24 × 0.7 = 24, but sits lower,
 * around y = 30.8, where the flame is widest.
 */
const burning = [
  path(
    'M24 45C10 45 5 36 7 26C8 20 12 18 13 11C17 13 18 16 18 19C22 15 23 9 21 2C30 5 33 12 33 18C35 17 36 15 36 12C41 17 43 24 42 30C41 39 35 45 24 45Z',
    warm,
  ),
  group('translate(7.2 14) scale(0.7)', heart(red)),
];

/**
 * Three hearts, one inside the other, the largest first because each would cover the smaller ones.
 * The offsets keep all of them centred near x = 24.
 */
const growing = [
  path(heartShape, '#FAC6D5'),
  group('translate(5.8 5.5) scale(0.76)', path(heartShape, pink)),
  group('translate(11.8 11) scale(0.51)', path(heartShape, '#E8557F')),
];

/**
 * The arrow comes in two parts: the shaft before the heart, which hides its inner end, and the
 * head and feathers after it. That is why it seems to go through.
 */
const struck = [
  stroke('M4 44L24 24', 3, '#7A6238'),
  heart('#E8557F'),
  stroke('M30 18L44 4M35.5 4H44V12.5M11.5 36.5H4.5M11.5 36.5V43.5', 3, '#7A6238'),
];

/**
 * Shared by the three faces; it has to come first in each list, since eyes and mouth lie on top of
 * it.
 */
const face = oval([24, 24], 19, 19, '#FFD166');
const cheeks =
  oval([12.5, 27.5], 3.6, 2.6, pink, { opacity: 0.8 }) +
  oval([35.5, 27.5], 3.6, 2.6, pink, { opacity: 0.8 });

const kissing = [
  face,
  cheeks,
  oval([17, 20], 2.4, 3, ink),
  stroke('M28 20.500Q31.5 17.5 35 20.5', 2.6, ink),
  stroke('M22.5 27Q27 28 23.5 30.500Q27 32 22.5 34', 2.4, ink),
  smallHeart(38, 37, 0.36),
];

const inLove = [
  face,
  cheeks,
  stroke('M13.5 21Q17 17 20.5 21M27.5 21Q31 17 34.5 21', 2.6, ink),
  stroke('M17 29.500Q24 36.5 31 29.5', 2.6, ink),
  smallHeart(8, 10, 0.34),
  smallHeart(40, 13, 0.3),
  smallHeart(38, 39, 0.36),
];

/**
 * The face is shrunk about its middle, 4.8 + 24 × 0.8 = 24, and then reaches only from 8.8 to
 * 39.2. That leaves room at both sides for the lines that show the trembling.
 */
const shaking = [
  group('translate(4.8 4.8) scale(0.8)', face),
  oval([18.5, 21], 2.6, 3.2, ink),
  oval([29.5, 21], 2.6, 3.2, ink),
  stroke('M16.5 31Q18.5 28.5 20.5 31T24.5 31T28.5 31T31.5 30', 2.4, ink),
  stroke('M5.5 15Q2 24 5.5 33M42.5 15Q46 24 42.5 33', 2.8, warm),
];

/** Fingers above, thumbs below, and the sleeves they come out of. */
const heartOfHands = [
  stroke('M13 33L8 42M35 33L40 42', 9, warmLight),
  stroke('M23 14C20 6 8 7 8 17C8 25 15 30 23 36', 7, warmLight),
  stroke('M25 14C28 6 40 7 40 17C40 25 33 30 25 36', 7, warmLight),
  stroke('M24 12V16M24 34.500V38', 1.6, skinShade),
  stroke('M4.5 40.500L12 44.500M43.5 40.500L36 44.5', 5, '#84AC33'),
];

/**
 * The same line twice: the darker one is 2 units wider and leaves a rim of 1 on each side, which
 * keeps crossing fingers apart.
 */
const finger = (line: string) => stroke(line, 8.6, skinShade) + stroke(line, 6.6, warmLight);

/**
 * The second finger crosses over the first. The patch of skin after them covers their lower ends
 * and joins them to the hand, so it must not move ahead of them.
 */
const fingerHeart = [
  stroke('M27 36V43', 15, warmLight),
  path('M15 29Q15 22 22 22H35Q41 22 41 28V34Q41 41 33 41H24Q15 41 15 33Z', warmLight),
  finger('M35 25L17 16'),
  finger('M19 32L25 14'),
  path('M15 33H23L30 25L37 27V36H20Z', warmLight),
  stroke('M32 30.5H38.5M32 35.5H37.5', 1.8, skinShade),
  stroke('M21 44.5H33', 5, '#84AC33'),
  smallHeart(20, 5.5, 0.26),
];

/**
 * `shade` is laid over the right side and follows the same outer edge as the body; a change to one
 * outline needs the same change in the other.
 */
const apple = (colour: string, shade: string) => [
  path(
    'M24 15C19 11 6 11 6 25C6 35 13 44 19 44C21.5 44 22.5 43 24 43S26.5 44 29 44C35 44 42 35 42 25C42 11 29 11 24 15Z',
    colour,
  ),
  path(
    'M42 25C42 35 35 44 29 44C26.5 44 25.5 43 24 43C33 40 37 29 34 13C39 14.5 42 18 42 25Z',
    shade,
  ),
  stroke('M24 15Q23.5 10 21 6.5', 3, '#7A6238'),
  path('M25 11C26 5 31 3 37 4C36 9.5 31 12.5 25 11Z', '#84AC33'),
  stroke('M12 25Q12 20 16 18.5', 3.2, paper, { opacity: 0.75 }),
];

/**
 * String and knot come first, so that the body covers the places where they meet it.
 */
const balloon = [
  stroke('M24 36Q20 39.5 24 42T23 47', 2, '#7A6238'),
  path('M24 33L28.5 38.500H19.500Z', '#C63F45', {
    stroke: '#C63F45',
    'stroke-width': 2,
    'stroke-linejoin': 'round',
  }),
  path('M24 35C15 34 9 26 9 17.500C9 8.5 15.5 2 24 2S39 8.5 39 17.500C39 26 33 34 24 35Z', red),
  stroke('M15 17.500Q15 10.5 20.5 8.5', 3.4, paper, { opacity: 0.75 }),
];

/**
 * Four separate arcs, each bent towards the middle, with their backs to one another.
 */
const cross = [
  stroke('M19 6Q20 19 6 19M29 6Q28 19 42 19M19 42Q20 29 6 29M29 42Q28 29 42 29', 5.4, red),
];

/**
 * The keys become file names under `poke/`; the parts of each list are painted in order, the last
 * on top.
 */
const pictures: Record<string, string[]> = {
  red_heart: [heart(red)],
  pink_heart: [heart(pink)],
  orange_heart: [heart('#F28C3A')],
  yellow_heart: [heart('#F7C843')],
  green_heart: [heart('#84AC33')],
  light_blue_heart: [heart('#7CC7E0')],
  blue_heart: [heart('#4A86D8')],
  purple_heart: [heart('#9A70D6')],
  burning_heart: burning,
  growing_heart: growing,
  sparkling_heart: [heart(pink), spark(38, 9, 7), spark(9, 36, 6), spark(30, 25, 5)],
  struck_heart: struck,
  kissing,
  in_love: inLove,
  shaking,
  heart_of_hands: heartOfHands,
  finger_heart: fingerHeart,
  red_apple: apple(red, '#C63F45'),
  green_apple: apple('#A6C940', '#84AC33'),
  balloon,
  cross,
};

export const pokes: Drawing[] = Object.entries(pictures).map(([name, parts]) => ({
  file: `poke/${name}.webp`,
  drawing: svg(SIDE, SIDE, ...parts),
  width: 132,
}));
