/**
 * Turns shares of a whole into the angles and SVG paths of a ring. Shares of zero or less are
 * dropped and tiny ones widened before the angles are laid end to end, so an index in the result
 * is that of a drawn segment, not of the list handed in.
 */
export interface Segment {
  color: string;
  ratio: number;
}

const SMALLEST = 1 / 72; // 5 degrees can still be seen, and tapped
const CENTRE = { x: 160, y: 88 };
const INNER = 42;

function normalizeDonutSegments<Some extends Segment>(segments: Some[]): Some[] {
  const drawn = segments.filter(({ ratio }) => ratio > 0);
  const large = drawn.filter(({ ratio }) => ratio >= SMALLEST);
  // The large ones divide what the small ones leave. Of 1000/1005 and 5/1005 the second is lifted
  // to 1/72, and the first gets 71/72.
  const rest = Math.max(0, 1 - (drawn.length - large.length) * SMALLEST);
  const sum = large.reduce((total, { ratio }) => total + ratio, 0);
  const share = ({ ratio }: Segment) => {
    // With no large one, or no room left for one, all become equally wide.
    if (sum === 0 || rest === 0) return 1 / drawn.length;
    return ratio < SMALLEST ? SMALLEST : (ratio / sum) * rest;
  };
  return drawn.map((segment) => ({ ...segment, ratio: share(segment) }));
}

/** From twelve o'clock on, clockwise. */
export function sectorAngles(segments: Segment[]) {
  let at = -Math.PI / 2;
  return normalizeDonutSegments(segments).map(({ ratio }) => {
    const startAngle = at;
    at += ratio * 2 * Math.PI;
    return { startAngle, endAngle: at };
  });
}

export const polarPoint = (x: number, y: number, radius: number, angle: number) => ({
  x: x + Math.cos(angle) * radius,
  y: y + Math.sin(angle) * radius,
});

export function donutSectorPath(radius: number, start: number, wantedEnd: number) {
  const end = Math.min(wantedEnd, start + 2 * Math.PI - 0.0001); // a whole turn would end where it began
  const large = end - start > Math.PI ? 1 : 0;
  const point = (distance: number, angle: number) => {
    const { x, y } = polarPoint(CENTRE.x, CENTRE.y, distance, angle);
    return `${x} ${y}`;
  };
  // The inner arc runs back with the opposite sweep flag, which makes a closed band.
  return [
    `M ${point(radius, start)}`,
    `A ${radius} ${radius} 0 ${large} 1 ${point(radius, end)}`,
    `L ${point(INNER, end)}`,
    `A ${INNER} ${INNER} 0 ${large} 0 ${point(INNER, start)}`,
    'Z',
  ].join(' ');
}
