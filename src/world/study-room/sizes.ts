/** The house is as wide as the window; all floors have one height, so that a list needs no measuring. */
export const houseSizes = (width: number) => ({
  roof: Math.round((width * 228) / 941),
  floor: Math.round((width * 821) / 1916),
  ground: Math.round((width * 30) / 941),
});

/** Where the floor's picture leaves room for a door. */
const lefts = ['18.04%', '41.96%', '65.88%'] as const;
export const doorAt = (place: number) => ({
  left: lefts[place],
  top: '4.35%' as const,
  width: '21.12%' as const,
  height: '91.5%' as const,
});
export const doorWidth = (width: number) => width * 0.2112;

/** From 0 on the left; a house has no other doors than three to a floor. */
export const placeOf = (roomNo: number) => (roomNo % 100) - 1;
export const hasPlace = (roomNo: number) => lefts[placeOf(roomNo)] !== undefined;
