export const ink = '#2B2113';
export const warm = '#F1A64E';
export const warmLight = '#F8CD8C';
export const red = '#E05252';
export const water = '#8FBAC6';
export const accent = '#BAD242';
export const paper = '#FDFEF9';
export const petal = '#FFF4DC';
export const cup = '#E7E6DA';
export const shadow = '#0A0000';

/** The one light: it comes from inside the seed, behind the face. A mood turns it up, down or cold. */
export const glows = {
  base: {
    body: ['#F6F9CB', '#DDEB8C', '#BAD54A', '#97BD38'],
    leafShade: '#84AC33',
    leafLight: '#9BC03C',
    youngLeaf: '#A6C940',
  },
  warm: {
    body: ['#FDF8BE', '#EBF083', '#C4DB46', '#9DC036'],
    leafShade: '#84AC33',
    leafLight: '#9BC03C',
    youngLeaf: '#A6C940',
  },
  dim: {
    body: ['#DFE4BC', '#C6D08F', '#A5B75F', '#83994A'],
    leafShade: '#6E8A38',
    leafLight: '#84A044',
    youngLeaf: '#84A044',
  },
  cold: {
    body: ['#F7FAF5', '#DCEADB', '#B0D0BF', '#88B3A2'],
    leafShade: '#6FA493',
    leafLight: '#93C0AF',
    youngLeaf: '#93C0AF',
  },
} as const;
