type Point = readonly [at: number, value: number];

/** What the brand mark looks like at a moment of its loop, from 0 to 1. */
export const brandLoopAt = (progress: number) => {
  const at = (...points: Point[]) => between(points, progress);
  return {
    defaultOpacity: at([0.12, 1], [0.4, 0]),
    checkedOpacity: at([0.76, 0], [0.92, 1]),
    outlineOpacity: at([0.78, 1], [0.94, 0]),
    /** How much of each outline is still to be drawn, in parts of its length. */
    firstOutline: at([0.04, 1], [0.32, 0.2], [0.47, 0]),
    secondOutline: at([0.16, 1], [0.48, 0.2], [0.65, 0]),
    fillRadius: at([0.42, 0], [0.75, 118]),
    fillOpacity: at([0.42, 0], [0.58, 0.72], [0.76, 0.5], [0.88, 0]),
    scale: at([0, 1], [0.58, 1.14], [0.8, 0.98], [1, 1]),
  };
};

/** On a straight way between the points, at rest before and behind them. */
function between(points: Point[], at: number) {
  const next = points.findIndex(([end]) => end >= at);
  const [end, value] = points.at(next)!;
  if (next <= 0) return value;
  const [start, from] = points[next - 1]!;
  return from + ((value - from) * (at - start)) / (end - start);
}
