export const cozyRoomPictures = {
  /** 250 by 220 points. */
  house: require('./house.webp'),
  /** Leaves on paper, 120 points square; it repeats without a seam. */
  paper: require('./paper.png'),
} as const;
