export const summaryPictures = {
  /** A wreath; a round portrait of three quarters of its side fits into it. */
  ring: require('./summary_ring.webp'),
  favourite: require('./summary_tag.webp'),
} as const;
