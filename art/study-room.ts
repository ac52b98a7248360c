/** A house full of people who study: its roof is a hill, and a vine climbs past every floor. */
import { petal, warm } from './palette';
import { box, oval, type Point, path, round, stroke, svg, tag, xy } from './pen';
import type { Drawing } from './render';
import { leafShape } from './vine';
import { zorbelParts } from './zorbel';
import { moods } from './zorbel-moods';

const WIDTH = 390;
/**
 * Heights follow from the width, so the parts keep their proportions to each other: a floor is
 * about 167.1 high, the roof 94.5, the ground 12.4, and a door 82.4 by 152.9.
 */
const FLOOR = (WIDTH * 821) / 1916;
const ROOF = (WIDTH * 228) / 941;
const GROUND = (WIDTH * 30) / 941;
const DOOR = { width: 0.2112 * WIDTH, height: 0.915 * FLOOR };

const wall = '#66503F';
const board = '#4A392D';
const boardEdge = '#8A6D54';
const brass = '#B99970';
const light = '#FFE9BF';
const frame = '#F0DDBD';
const [grass, leafLight] = ['#84AC33', '#9BC03C'];
/**
 * The keys become part of the file names, as in `door-warm.png`.
 */
const woods = {
  warm: { wood: '#D98E57', seam: '#C67B46' },
  cool: { wood: '#86A08F', seam: '#738E7D' },
  neutral: { wood: '#CDAF84', seam: brass },
};

const leaf = (x: number, y: number, turn: number, length: number) =>
  leafShape({ x, y, turn, scale: length / 31 }, grass, leafLight);

/** Its upper end is a half circle. */
function arch(inset: number, fill: string) {
  const [left, right] = [inset, DOOR.width - inset];
  // The inset narrows the sides and lowers the top alike, while the lower edge stays. So `arch(5,
  // wood)` over `arch(0, frame)` leaves a rim of 5 at the sides and around the curve, and none at
  // the foot.
  const radius = DOOR.width / 2 - inset;
  return path(
    `M${left} ${DOOR.height}V${DOOR.width / 2}A${radius} ${radius} 0 0 1 ${right} ${DOOR.width / 2}V${DOOR.height}Z`,
    fill,
  );
}

/**
 * `shade` is a finished drawing. It covers everything but the cords, which are added after it and
 * keep their full colour on the darkened door.
 */
function door({ wood, seam }: (typeof woods)['warm'], cords: string, shade = '') {
  const { width, height } = DOOR;
  const radius = width / 2 - 12;
  // The seams begin at `radius + 16`, which is 4 below the flat edge of the half-moon light, and
  // run down to the foot, where the bright strip covers their ends.
  const seams = [0.27, 0.49, 0.71].map((across) =>
    box(width * across, radius + 16, 2, height - radius - 16, seam),
  );
  return svg(
    width,
    height,
    arch(0, frame),
    arch(5, wood),
    ...seams,
    path(
      `M12 ${width / 2}A${radius} ${radius} 0 0 1 ${width - 12} ${width / 2}Z`, // the half-moon light
      light,
    ),
    oval([width - 15, height * 0.72], 3.5, 3.5, light),
    box(5, height - 4, width - 10, 4, light),
    shade,
    ...[-16, 16].map((beside) => {
      const x = width / 2 + beside; // a plaque hangs on them
      return stroke(`M${x} ${height * 0.25}V${height * 0.33}`, 1.5, cords);
    }),
  );
}

/** All floors are this one: the vine leaves at the top where it came in at the bottom. */
function storey() {
  // One whole swing of the sine per floor: at share 0 and at share 1 the vine is at x 20, so
  // stacked floors join. Half a swing more would break it at every ceiling.
  const vineAt = (share: number): Point => [20 + 9 * Math.sin(2 * Math.PI * share), FLOOR * share];
  // 25 points make 24 steps, so that both ends, 0 and 1, are among them.
  const vine = Array.from({ length: 25 }, (_, i) => xy(vineAt(i / 24))).join('L');
  const lamp = WIDTH - 25;
  const leaves = [0.14, 0.4, 0.64, 0.88].map((share, i) =>
    leaf(...vineAt(share), i % 2 ? -150 : -28, 23),
  );
  // The vine is drawn after the floor board and passes in front of it, otherwise it would be
  // interrupted between two floors.
  return svg(
    WIDTH,
    FLOOR,
    box(0, 0, WIDTH, FLOOR, wall),
    path(`M${lamp - 5} 54L${lamp - 21} ${FLOOR - 7}H${lamp + 21}L${lamp + 5} 54Z`, light, {
      opacity: 0.13,
    }),
    box(0, FLOOR - 7, WIDTH, 7, board),
    box(0, FLOOR - 7, WIDTH, 2, boardEdge),
    stroke(`M${lamp} 0V40`, 1.5, brass),
    oval([lamp, 54], 6, 3, petal),
    path(
      `M${lamp - 13} 54C${lamp - 12} 44 ${lamp - 7} 40 ${lamp} 40S${lamp + 12} 44 ${lamp + 13} 54Z`,
      warm,
    ),
    stroke(`M${vine}`, 4, grass),
    ...leaves,
  );
}

/** Somebody is always at home: he looks out of the attic. */
function roof() {
  // `top` is where the curve is pulled to, not where it arrives: the summit lies halfway between
  // `top` and `sides`. The grass peaks at (70 − 34) / 2 = 18 and the wall at (82 − 22) / 2 = 30,
  // which leaves 12 of grass there as at the sides.
  const hill = (top: number, sides: number, fill: string) =>
    path(`M0 ${ROOF}V${sides}Q${WIDTH / 2} ${top} ${WIDTH} ${sides}V${ROOF}Z`, fill);
  const attic: Point = [140, 67]; // between chimney and buttons
  const size = 40 / 320;
  // The hills hide the foot of the chimney. The light is drawn twice, because a clip path cuts but
  // isn't seen itself. Zorbel's point (160, 282) lands 22 below the middle of the window, outside
  // its radius of 19, so his lowest part is cut away. The last leaf sits at x 20, where the vine
  // of the floor below arrives.
  return svg(
    WIDTH,
    ROOF,
    box(92, 12, 22, 50, '#8A5F45', 4),
    box(87, 8, 32, 9, wall, 4),
    hill(-34, 70, grass),
    hill(-22, 82, wall),
    oval(attic, 24, 24, frame),
    tag('clipPath', { id: 'attic' }, oval(attic, 19, 19, light)),
    oval(attic, 19, 19, light),
    tag(
      'g',
      { 'clip-path': 'url(#attic)' },
      tag(
        'g',
        {
          transform: `translate(${attic[0] - 160 * size} ${round(attic[1] + 22 - 282 * size)}) scale(${size})`,
        },
        zorbelParts({ mood: moods.softSmile, small: true }),
      ),
    ),
    box(0, ROOF - 6, WIDTH, 6, board),
    leaf(20, ROOF, -78, 24),
  );
}

/** The house stands in the grass; what lies below has the colour of its last line. */
const ground = svg(
  WIDTH,
  GROUND,
  box(0, 0, WIDTH, GROUND, board),
  path(`M0 3Q${WIDTH / 2} -3 ${WIDTH} 3V${GROUND}H0Z`, grass),
);

const WIDE = 1290; // the widest phone's
/**
 * Whole pixels: a floor comes to 552.8 and becomes 553.
 */
const scaled = (height: number) => Math.round((WIDE * height) / WIDTH);
/**
 * Rounding shifts the proportions a little. Without `none` the drawing would keep its own and
 * could leave a thin gap at an edge, visible where the parts of the house meet.
 */
const picture = (name: string, drawing: string, height: number, width = WIDTH): Drawing => ({
  file: `study-room/${name}.png`,
  drawing: drawing.replace('<svg ', '<svg preserveAspectRatio="none" '), // to the very edge
  width: scaled(width),
  height: scaled(height),
});

/**
 * Each wood gives a door of its own. The vacant one is the neutral door under a dark arch with
 * inset 0, so that its frame is darkened too.
 */
export const studyRoomPictures: Drawing[] = [
  picture('building-header', roof(), ROOF),
  picture('floor-base', storey(), FLOOR),
  picture('building-footer', ground, GROUND),
  ...Object.entries(woods).map(([name, wood]) =>
    picture(`door-${name}`, door(wood, board), DOOR.height, DOOR.width),
  ),
  // Nobody is in.
  picture(
    'door-vacant',
    door(woods.neutral, brass, arch(0, 'rgba(0, 0, 0, 0.58)')),
    DOOR.height,
    DOOR.width,
  ),
];
