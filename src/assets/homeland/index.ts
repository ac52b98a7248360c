import { sceneSounds } from '../sound';

/** Each is 320 by 320; feet at 88.5 % of the height. */
export const homelandPictures = {
  dawdle: require('./dawdle.webp'),
  cairn: require('./cairn.webp'),
} as const;

/** Each plays on into its own beginning. */
export const homelandSounds = {
  sunny: require('./sunshine.m4a'),
  rainy: sceneSounds.rainy,
} as const;
