/** What lies behind words: pale, flat, and busy only where nothing is written. */
import { lights } from '../src/ui/place/lights';
import { water } from './palette';
import { path, stroke, svg, tag } from './pen';
import type { Drawing } from './render';
import { blossom, leafShape } from './vine';

const ground = (width: number, height: number, fill: string) =>
  tag('rect', { width, height, fill });

/** A twig that grows in from the lower right corner. */
const twig = (open: number, flowers: boolean) =>
  [
    stroke('M176 196C150 196 132 186 118 190S96 184 84 188', 2.6, '#84AC33'),
    ...[
      { x: 152, y: 193, turn: -70 },
      { x: 136, y: 189, turn: -140 },
      { x: 120, y: 190, turn: -60 },
      { x: 102, y: 187, turn: -150 },
      { x: 86, y: 188, turn: -160 },
    ]
      .slice(0, open)
      .map((leaf) => leafShape({ ...leaf, scale: 0.55 }, '#84AC33', '#9BC03C')),
    flowers
      ? blossom({ x: 160, y: 178, scale: 0.95 }) + blossom({ x: 128, y: 180, scale: 0.6 })
      : '',
  ].join('');

const { farHill, nearHill } = lights.noon;

const reached = svg(
  174,
  200,
  ground(174, 200, '#F7FAE8'),
  path('M0 176Q60 152 120 172T174 168V200H0Z', '#EAF1CC'),
  twig(5, true),
);

/** Not a sad card: rain, and a sprout that likes it. */
const notYet = svg(
  174,
  200,
  ground(174, 200, '#F3F4EE'),
  path('M0 176Q60 152 120 172T174 168V200H0Z', '#E7E9DD'),
  stroke('M112 158l-3 10M132 148l-3 10M160 156l-3 10M148 170l-2 7', 2.4, water, { opacity: 0.6 }),
  stroke('M140 196V182', 2.6, '#84AC33'),
  leafShape({ x: 140, y: 183, turn: -34, scale: 0.5 }, '#84AC33', '#9BC03C'),
  leafShape({ x: 140, y: 184, turn: -146, scale: 0.36 }, '#9BC03C', '#9BC03C'),
);

const wideHill = 'M0 104Q110 76 224 98T358 90V120H0Z';

/** The same two for a card as wide as the screen; words stand left, a button may stand right. */
const favorWon = svg(
  358,
  120,
  ground(358, 120, '#F7FAE8'),
  path(wideHill, '#EAF1CC'),
  tag('g', { transform: 'translate(184 -78)' }, twig(5, true)),
);
const favorLost = svg(
  358,
  120,
  ground(358, 120, '#F3F4EE'),
  path(wideHill, '#E7E9DD'),
  stroke('M176 68l-3 10M194 60l-3 10M222 66l-3 10M212 82l-2 7', 2.4, water, { opacity: 0.6 }),
  stroke('M200 112V98', 2.6, '#84AC33'),
  leafShape({ x: 200, y: 99, turn: -34, scale: 0.5 }, '#84AC33', '#9BC03C'),
  leafShape({ x: 200, y: 100, turn: -146, scale: 0.36 }, '#9BC03C', '#9BC03C'),
);

const companionCard = svg(
  358,
  180,
  ground(358, 180, '#FFFFFF'),
  path('M0 140Q90 104 190 136T358 124V180H0Z', '#F7FAE8'),
  path('M0 162Q120 132 220 154T358 148V180H0Z', '#EFF4D9'),
);

/** Scattered leaves, to be laid over a card. */
const texture = svg(
  360,
  240,
  ...Array.from({ length: 48 }, (_, i) => {
    const [column, row] = [i % 8, Math.floor(i / 8)];
    const place = { x: column * 45 + (row % 2) * 22 + 8, y: row * 40 + 18 };
    return leafShape({ ...place, turn: (i * 137) % 360, scale: 0.34 }, farHill, nearHill);
  }),
);

export const cards: Drawing[] = [
  { file: 'records/user_bg_item_shared_memory1.webp', drawing: reached, width: 522, height: 600 },
  { file: 'records/user_bg_item_shared_memory2.webp', drawing: notYet, width: 522, height: 600 },
  { file: 'records/favor_won.webp', drawing: favorWon, width: 1074, height: 360 },
  { file: 'records/favor_lost.webp', drawing: favorLost, width: 1074, height: 360 },
  { file: 'detail/agent_detail_card_bg.webp', drawing: companionCard, width: 1074, height: 540 },
  { file: 'detail/agent_texture_basic.webp', drawing: texture, width: 1080, height: 720 },
];
