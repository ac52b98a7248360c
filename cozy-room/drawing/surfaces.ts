import { tag } from '../../art/pen';

/** Every surface has two colours, by day and by lamp light. */
const DAY = {
  wall: '#F7F1EB',
  floor: '#F0DFC8',
  frame: '#FDFEF9',
  plank: '#C79A6B',
  nest: '#D9BE9F',
  cushion: '#FDFEF9',
  pillow: '#FDFEF9',
  dent: '#F0F0E9',
  pot: '#D98E57',
  rug: '#E2ECB4',
  rugInside: '#F1F5DA',
  leg: '#AD8154',
  vase: '#DCEBE6',
  mug: '#FDFEF9',
  rim: '#F5F4EC',
};

const LAMP: typeof DAY = {
  wall: '#40524C',
  floor: '#344540',
  frame: '#5C6F66',
  plank: '#6B5A48',
  nest: '#2B3A36',
  cushion: '#4A5D57',
  pillow: '#7E9A9D',
  dent: '#6C8988',
  pot: '#A8603C',
  rug: '#40524C',
  rugInside: '#4D6059',
  leg: '#6B5443',
  vase: '#7E9A9D',
  mug: '#EDE8DA',
  rim: '#DCD6C6',
};

export const SPINES = ['#E8795A', '#F1A64E', '#86A08F', '#E9DFCF', '#BAD242'];

type Box = [x: number, y: number, width: number, height: number];

export const shade = (x: number, y: number, width: number, height: number) =>
  tag('rect', { x, y, width, height, fill: '#0A0000', opacity: 0.12 });

/** A piece of the room, as large as it must be. */
export const layer = ([x, y, width, height]: Box, drawing: string, more = '') =>
  `<svg ${more} width="${width}" height="${height}" viewBox="${x} ${y} ${width} ${height}" style="left:${x}px;top:${y}px">${drawing}</svg>`;

/** The same piece in both lights: the darker one lies on the other and fades. */
export const inBothLights = (at: Box, draw: (colours: typeof DAY) => string) =>
  `<div class="twin layer">${layer(at, draw(DAY))}${layer(at, draw(LAMP), 'class="dark"')}</div>`;

/** Something that moves around a point of its own. */
export const thing = (id: string, [x, y]: [number, number], inside: string) =>
  `<div id="${id}" style="transform-origin:${x}px ${y}px">${inside}</div>`;

export const wall = `<div class="wall"><i style="background:${DAY.wall}"></i><i class="dark" style="background:${LAMP.wall}"></i></div>`;
