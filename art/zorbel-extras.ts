/** What surrounds him: props to do something with, sparks that support what the sprout already says. */
import { accent, cup, petal, red, shadow, warm, warmLight, water } from './palette';
import { oval, type Point, path, round, stroke, tag, towards, xy } from './pen';
import type { Figure } from './zorbel-figure';
import type { Extra, Prop } from './zorbel-moods';

/**
 * The petals sit 72 degrees apart, one r out, with a radius of 0.82 r, so neighbours overlap into
 * a closed ring. The hole left in the middle is covered by the heart, which therefore has to be
 * drawn last. With `small`, r is 17: petals of 13.94 and a heart of 11.9.
 */
export function blossomOn(at: Point, small: boolean, kind: 'bud' | 'blossom') {
  const r = small ? 17 : 13;
  if (kind === 'bud') return oval(at, r, r, warm);
  const petals = [0, 72, 144, 216, 288].map((turn) =>
    oval(towards(at, turn, r), r * 0.82, r * 0.82, petal),
  );
  return petals.join('') + oval(at, r * 0.7, r * 0.7, warm);
}

/**
 * The three rays start 8 beyond the rim and end 15 beyond it: 21 to 28 from the middle when r is
 * 13, 25 to 32 when it is 17.
 */
export function sunOn(at: Point, small: boolean) {
  const r = small ? 17 : 13;
  const rays = [-56, 0, 56].map(
    (turn) => `M${xy(towards(at, turn, r + 8))}L${xy(towards(at, turn, r + 15))}`,
  );
  return stroke(rays.join(''), small ? 8 : 5, warm) + oval(at, r, r, warm);
}

// ---- props ----------------------------------------------------------------------------------------

/** `held` moves with him and lies under his hands. */
export function propsOf(figure: Figure): { held: string; beside: string } {
  const { prop, small } = figure;
  return {
    held: prop ? draw[prop](figure) : '',
    beside: prop === 'book' && !small ? mug() : '',
  };
}

/**
 * As a Record over Prop, this does not compile until a newly added prop has an entry here.
 */
const draw: Record<Prop, (figure: Figure) => string> = {
  book: () =>
    path('M160 264Q130 246 100 252V282H220V252Q190 246 160 264Z', '#fff') +
    path(
      'M160 270Q130 252 95 258L98 294Q132 286 160 297Q188 286 222 294L225 258Q190 252 160 270Z',
      warm,
    ) +
    stroke('M160 272V294', 3, '#DC8F3A'),
  edge: () => '', // what he holds on to is the table of the place
  // The cloth is measured from the body, so it still fits when a squash widens him: a squash of
  // 0.12 gives a halfWidth of about 95.4, with edges near 64.6 and 255.4. The oval goes first so
  // that the cloth covers part of it; the light band goes last, over the upper edge.
  blanket: ({ halfWidth, glowing }) => {
    const [left, right] = [160 - halfWidth, 160 + halfWidth];
    return [
      oval([right + 13, 278], 10, 15, glowing.body[3], {
        transform: `rotate(14 ${round(right)} 282)`,
      }),
      path(
        `M${xy([left - 6, 258])}Q110 236 160 250T${xy([right + 6, 254])}Q${xy([right + 22, 291])} ${xy([right - 4, 291])}H${round(left + 4)}Q${xy([left - 22, 291])} ${xy([left - 6, 258])}Z`,
        warm,
      ),
      stroke(`M${xy([left - 4, 258])}Q110 236 160 250T${xy([right + 4, 254])}`, 13, warmLight),
    ].join('');
  },
  // The oval in the body's colour comes last and so lies over the pole at x 240.
  flag: ({ small, glowing }) =>
    [
      stroke('M240 288V60', small ? 9 : 6, '#7A6238'),
      path('M240 62q18 -10 34 0t34 0v46q-18 10 -34 0t-34 0z', warm),
      small ? '' : path('M262 92q-2 -18 22 -20q2 20 -22 20', '#FDF3DC'),
      oval([241, 204], 11, 10, glowing.body[2]),
    ].join(''),
};

/**
 * Painted from back to front. The rim is as wide as the body, 222 to 286, and the drink is a
 * smaller oval 1 lower, which leaves the rim showing around it.
 */
export const mug = () =>
  [
    oval([254, 290], 40, 5, shadow, { opacity: 0.06 }),
    path('M222 226h64v48q0 16 -16 16h-32q-16 0 -16 -16z', cup),
    stroke('M287 240q18 0 16 16q-2 14 -17 14', 7, cup),
    oval([254, 226], 32, 7, '#F5F4EC'),
    oval([254, 227], 26, 5, '#C98A45'),
  ].join('');

// ---- sparks ---------------------------------------------------------------------------------------

export const sparksOf = (figure: Figure) => (figure.extra ? sparks[figure.extra](figure) : '');

/**
 * (x, y) is the tip at the top. The two curves mirror each other and end where they began, 24 high
 * and 10 wide at size 1. This is bare path data, so several drops can be joined into one path.
 */
const drop = (x: number, y: number, size = 1) =>
  `M${x} ${y}q${10 * size} ${17 * size} 0 ${24 * size}q${-10 * size} ${-7 * size} 0 ${-24 * size}`;

/**
 * (x, y) is the middle of the scrap and also the point it turns around, so changing the turn or
 * the size leaves it in place. At size 1.8 it measures 28.8 by 18.
 */
const confetto = ([x, y, turn, colour]: readonly [number, number, number, string], size: number) =>
  tag('rect', {
    x: x - 8 * size,
    y: y - 5 * size,
    width: 16 * size,
    height: 10 * size,
    rx: 3,
    fill: colour,
    transform: `rotate(${turn} ${x} ${y})`,
  });

/** One burst: short rays around an empty middle. */
const burst = (at: Point, radius: number, width: number, colour: string, rays = 8) =>
  stroke(
    Array.from({ length: rays }, (_, i) => {
      // Starting half a step in puts eight rays at 22.5, 67.5 and so on up to 337.5 degrees, with
      // none straight along an axis.
      const turn = (360 / rays) * (i + 0.5);
      return `M${xy(towards(at, turn, radius * 0.45))}L${xy(towards(at, turn, radius))}`;
    }).join(''),
    width,
    colour,
  );

const sparks: Record<Extra, (figure: Figure) => string> = {
  rain: ({ small }) =>
    path(
      small
        ? drop(36, 100, 1.9) + drop(288, 84, 1.9)
        : drop(48, 104) + drop(274, 92) + drop(288, 172) + drop(34, 188),
      water,
    ),
  sweat: ({ small }) => path(small ? drop(240, 124, 2) : drop(220, 150, 1.2), water),
  drift: ({ small, glowing }) =>
    path(
      small ? 'M264 40q22 -26 40 0q-20 22 -40 0' : 'M272 46q15 -16 28 0q-14 14 -28 0',
      glowing.youngLeaf,
    ),
  ping: ({ pen }) => stroke('M122 34Q112 52 122 70M198 34Q208 52 198 70', pen, accent),
  // Each row is x, y, turn, colour. Without `as const` the rows would widen to plain arrays and no
  // longer fit the tuple that `confetto` takes.
  confetti: ({ small }) => {
    const few = [
      [46, 104, 20, red],
      [76, 52, 60, warm],
      [252, 52, -40, warm],
      [284, 112, 10, red],
    ] as const;
    const many = [
      [30, 106, 20, red],
      [44, 62, 50, warm],
      [74, 22, 80, accent],
      [196, 20, -70, warmLight],
      [236, 50, -40, red],
      [270, 92, -10, red],
      [18, 158, 0, warm],
      [292, 142, 30, warmLight],
    ] as const;
    return (small ? few : many).map((one) => confetto(one, small ? 1.8 : 1)).join('');
  },
  fireworks: ({ small }) =>
    small
      ? burst([66, 78], 40, 10, red, 7) + burst([262, 72], 40, 10, warm, 7)
      : burst([54, 78], 34, 5.5, red) +
        burst([262, 58], 40, 5.5, warm) +
        burst([292, 142], 20, 5, accent, 6),
};
