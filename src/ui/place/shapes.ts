/** The geometry of the place, without a view: the app and the pictures are drawn from it alike. */

export interface WindowBox {
  x: number;
  y: number;
  radius: number;
}

export const FRAME = 9;
/** The edges of table and hill are lower at the sides than in the middle. */
export const TABLE_CURVE = 12;
export const HILL_CURVE = 20;

export const round = (n: number) => Math.round(n * 10) / 10;

/** Where the window hangs: high horizons have a big one, a low one leaves room for words beside it. */
export function windowAbove(horizon: number, width: number): WindowBox | undefined {
  if (horizon < 130) return undefined;
  if (horizon < 220) return { x: width * 0.58, y: horizon - width * 0.067, radius: width * 0.2 };
  const radius = Math.min((width - 32) * 0.405, horizon * 0.41);
  return { x: width / 2, y: horizon - radius * 0.85, radius };
}

/** A surface whose upper edge bends: `curve` lower at the sides. */
export const bentEdge = (width: number, height: number, curve: number) =>
  `M0 ${curve}Q${round(width / 2)} ${-curve} ${width} ${curve}V${height}H0Z`;

/** Two hills, drawn into the square around a round window of this radius. */
export function landscape(radius: number) {
  const r = (share: number) => round(share * radius);
  const down = `V${r(2)}H0Z`;
  return {
    farHill: `M0 ${r(1.42)}q${r(0.6)} ${r(-0.34)} ${r(1.2)} ${r(-0.06)}t${r(1)} ${r(-0.1)}${down}`,
    nearHill: `M0 ${r(1.62)}q${r(0.5)} ${r(-0.02)} ${r(1)} ${r(-0.16)}t${r(1.1)} ${r(0.02)}${down}`,
  };
}

export function sunPlace(radius: number, way: number) {
  const angle = Math.PI * (1 - way);
  return {
    x: round(radius + Math.cos(angle) * radius * 0.62),
    y: round(radius * 1.1 - Math.sin(angle) * radius * 0.62),
    radius: round(radius * 0.16),
  };
}

export function rain(radius: number) {
  return Array.from({ length: 22 }, (_, i) => {
    const across = (i * 0.618) % 1; // the golden section never lines up
    const down = (i + 0.5) / 22;
    const length = 10 + (i % 3) * 5;
    return `M${round(across * 2 * radius)} ${round(down * 1.8 * radius)}l${round(-length / 4)} ${length}`;
  }).join('');
}

// ---- the vine ---------------------------------------------------------------------------------------

export const LEAVES = 12;

export const leafOutline = 'M0 0C5-11 20-13 31-1C21 10 7 10 0 0Z';
export const leafLightHalf = 'M0 0C5-11 20-13 31-1C20-3 9-2 0 0Z';

export function softLine(points: { x: number; y: number }[]) {
  const xy = (p: { x: number; y: number }) => `${round(p.x)} ${round(p.y)}`;
  const [first, ...rest] = points;
  const last = rest.at(-1);
  if (!first || !last) return '';
  const bends = rest.slice(0, -1).map((p, i) => {
    const next = rest[i + 1] ?? last;
    return `Q${xy(p)} ${xy({ x: (p.x + next.x) / 2, y: (p.y + next.y) / 2 })}`;
  });
  return `M${xy(first)}${bends.join('')}L${xy(last)}`;
}

/** Five petals around a middle. */
export const petals = [0, 72, 144, 216, 288].map((degrees) => {
  const angle = (degrees * Math.PI) / 180;
  return { x: round(Math.sin(angle) * 7), y: round(-Math.cos(angle) * 7), radius: 6 };
});
