/** What lies behind words: pale, flat, and busy only where nothing is written. */
import { lights } from '../src/ui/place/lights';
import { path, stroke, svg, tag } from './pen';
import type { Drawing } from './render';
import { blossom, leafShape } from './vine';

const ground = (width: number, height: number, fill: string) =>
  tag('rect', { width, height, fill });

/** What has grown since: the flower of a session that was reached, else a young shoot. */
const flower = (x: number, foot: number) =>
  [
    stroke(`M${x} ${foot}Q${x - 4} ${foot - 30} ${x + 4} ${foot - 54}`, 3, '#84AC33'),
    leafShape({ x: x - 1, y: foot - 28, turn: -150, scale: 0.64 }, '#84AC33', '#9BC03C'),
    blossom({ x: x + 4, y: foot - 56, scale: 1.2 }),
  ].join('');
const shoot = (x: number, foot: number) =>
  [
    stroke(`M${x} ${foot}Q${x - 1} ${foot - 14} ${x + 1} ${foot - 26}`, 3, '#84AC33'),
    leafShape({ x: x + 1, y: foot - 24, turn: -50, scale: 0.58 }, '#84AC33', '#9BC03C'),
  ].join('');

const { farHill, nearHill } = lights.noon;

/** The same hill by day and in grey; a flower or a shoot stands on it, right of the words. */
const memory = (width: number, height: number, hill: string) => ({
  reached: (x: number) =>
    svg(width, height, ground(width, height, '#F7FAE8'), path(hill, farHill), flower(x, height)),
  notYet: (x: number) =>
    svg(width, height, ground(width, height, '#F3F4EE'), path(hill, '#E6E7DD'), shoot(x, height)),
});
const narrow = memory(174, 200, 'M0 150Q60 118 110 136T174 124V200H0Z');
/** For a card as wide as the screen, where a button may stand on the right. */
const wide = memory(358, 120, 'M0 88Q110 56 224 78T358 68V120H0Z');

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
  {
    file: 'records/user_bg_item_shared_memory1.webp',
    drawing: narrow.reached(148),
    width: 522,
    height: 600,
  },
  {
    file: 'records/user_bg_item_shared_memory2.webp',
    drawing: narrow.notYet(148),
    width: 522,
    height: 600,
  },
  { file: 'records/favor_won.webp', drawing: wide.reached(322), width: 1074, height: 360 },
  { file: 'records/favor_lost.webp', drawing: wide.notYet(210), width: 1074, height: 360 },
  { file: 'detail/agent_detail_card_bg.webp', drawing: companionCard, width: 1074, height: 540 },
  { file: 'detail/agent_texture_basic.webp', drawing: texture, width: 1080, height: 720 },
];
