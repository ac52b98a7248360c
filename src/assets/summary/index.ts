export const summaryPictures = {
  /** A wreath; a round portrait of three quarters of its side fits into it. */
  ring: require('./summary_ring.webp'),
  /** The same in blossom. */
  favouriteRing: require('./summary_ring_favourite.webp'),
  favourite: require('./summary_tag.webp'),
} as const;
