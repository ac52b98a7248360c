/** The house is as wide as the window; all floors have one height, so that a list needs no measuring. */
export const houseSizes = (width: number) => ({
  roof: Math.round((width * 228) / 941),
  floor: Math.round((width * 821) / 1916),
  ground: Math.round((width * 30) / 941),
});

/** Where the floor's picture leaves room for a door, in shares of its width. */
const lefts = [0.1804, 0.4196, 0.6588];

/** In whole points, or the cords of a plaque would be of two widths. */
export function doorAt(place: number, width: number) {
  const { floor } = houseSizes(width);
  return {
    left: Math.round(lefts[place]! * width),
    top: Math.round(0.0435 * floor),
    width: Math.round(0.2112 * width),
    height: Math.round(0.915 * floor),
  };
}

/** From 0 on the left; a house has no other doors than three to a floor. */
export const placeOf = (roomNo: number) => (roomNo % 100) - 1;
export const hasPlace = (roomNo: number) => lefts[placeOf(roomNo)] !== undefined;
