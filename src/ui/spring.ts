/** How a spring moves from 0 to 1, as the evenly spaced points of a CSS timing function. */
export function springCurve({ stiffness, damping }: { stiffness: number; damping: number }) {
  const decay = damping / 2;
  const swing = Math.sqrt(stiffness - decay ** 2);
  const settled = Math.log(1000) / decay; // less than a thousandth is left of the way
  const steps = 30;

  const points = Array.from({ length: steps + 1 }, (_, step) => {
    const time = (step / steps) * settled;
    const left = Math.cos(swing * time) + (decay / swing) * Math.sin(swing * time);
    return Math.round((1 - Math.exp(-decay * time) * left) * 1000) / 1000;
  });
  points[steps] = 1;
  return { points, milliseconds: Math.round(settled * 1000) };
}

/** The toolkit's springs of speed 18, with bounciness 9 and 7, in physical terms. */
export const CARD_SPRING = { stiffness: 470, damping: 27.3 };
export const SHEET_SPRING = { stiffness: 470, damping: 30.5 };
