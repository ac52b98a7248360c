/*
 * Bundles the stills of one figure by mood, some with a second picture for closed eyes. The
 * literal is the single source: the mood names are derived from its keys, so a new entry there
 * also widens the exported type and table.
 */
import type { ImageSourcePropType } from 'react-native';

interface Still {
  still: ImageSourcePropType;
  /** The band of the same picture in which his eyes are closed. */
  blink?: ImageSourcePropType;
}

/**
 * `satisfies` checks each entry but keeps the keys; annotated as a Record of strings, the mood
 * type would be any string.
 */
const stills = {
  gloomy: { still: require('./gloomy.webp'), blink: require('./gloomy-blink.webp') },
  rainySad: { still: require('./rainySad.webp'), blink: require('./rainySad-blink.webp') },
  frozen: { still: require('./frozen.webp'), blink: require('./frozen-blink.webp') },
  wistful: { still: require('./wistful.webp'), blink: require('./wistful-blink.webp') },
  tired: { still: require('./tired.webp') },
  neutral: { still: require('./neutral.webp'), blink: require('./neutral-blink.webp') },
  softSmile: { still: require('./softSmile.webp'), blink: require('./softSmile-blink.webp') },
  sunnyHappy: { still: require('./sunnyHappy.webp') },
  shyHappy: { still: require('./shyHappy.webp'), blink: require('./shyHappy-blink.webp') },
  excited: { still: require('./excited.webp'), blink: require('./excited-blink.webp') },
  confettiHappy: { still: require('./confettiHappy.webp') },
  fireworks: { still: require('./fireworks.webp') },
  reading: { still: require('./reading.webp'), blink: require('./reading-blink.webp') },
  peeking: { still: require('./peeking.webp'), blink: require('./peeking-blink.webp') },
  asleep: { still: require('./asleep.webp') },
  waving: { still: require('./waving.webp'), blink: require('./waving-blink.webp') },
  holdingFlag: { still: require('./holdingFlag.webp') },
} satisfies Record<string, Still>;

export type ZorbelMood = keyof typeof stills;
/**
 * Callers may read `blink` of every mood here and must expect undefined, as for `tired`.
 */
export const zorbelStills: Record<ZorbelMood, Still> = stills;
