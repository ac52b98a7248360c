export const RAIN_COLOUR = '#D2E1F0';

export interface RainDrop {
  left: number;
  top: number;
  length: number;
  width: number;
  opacity: number;
  /** In points to the side. */
  drift: number;
  /** In degrees. */
  angle: number;
}

/** The same rain for everybody: it comes from the drops' numbers, not from chance. */
export function rainfall(width: number, height: number): RainDrop[] {
  const count = Math.max(160, Math.min(720, Math.floor((width * height) / 1450)));
  return Array.from({ length: count }, (_, i) => ({
    left: ((47 * i + 18) % Math.max(width + 160, 1)) - 80,
    top: (83 * i + 24) % height,
    length: 14 + ((37 * i) % 120) / 10,
    opacity: 0.12 + ((53 * i) % 240) / 1000,
    width: 0.65 + ((29 * i) % 125) / 100,
    drift: (((11 * i) % 91) - 45) / 100,
    angle: (((19 * i) % 81) - 40) / 10,
  }));
}

/** Each falls at its own speed: milliseconds for the height of the window. */
export const curtains = [
  { name: 'slow', opacity: 0.68, fall: 2300 },
  { name: 'mid', opacity: 0.86, fall: 1900 },
  { name: 'fast', opacity: 1, fall: 1550 },
  { name: 'swift', opacity: 1, fall: 1250 },
] as const;
