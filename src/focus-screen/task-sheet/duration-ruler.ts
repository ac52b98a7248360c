/** How far the options stand apart, from 40 points on the smallest phones. */
export const pitchOf = (width: number) => 5 * Math.round((10 * width) / 375);

/** The option nearest to these minutes; between two it is the smaller one. */
export function nearestOption(options: number[], minutes: number) {
  const distances = options.map((option) => Math.abs(option - minutes));
  return Math.max(0, distances.indexOf(Math.min(...distances)));
}
