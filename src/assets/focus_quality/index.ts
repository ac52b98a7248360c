/** By score: the better a session went, the more has grown. */
export const qualityPictures = {
  1: require('./zorbel_quality_1.webp'),
  2: require('./zorbel_quality_2.webp'),
  3: require('./zorbel_quality_3.webp'),
  4: require('./zorbel_quality_4.webp'),
  5: require('./zorbel_quality_5.webp'),
  empty: require('./zorbel_quality_empty.webp'),
} as const;
