/*
 * Bundles pictures by mood, along with a few loose things for the same room. The moods are named
 * once, in a checked literal; the type of mood names and the exported table both follow from it.
 */
import type { ImageSourcePropType } from 'react-native';

/** A picture of him, and the band of it in which his eyes are shut. */
interface RoomPose {
  still: ImageSourcePropType;
  shut?: ImageSourcePropType;
}

const poses = {
  softSmile: { still: require('./softSmile.webp'), shut: require('./softSmile-shut.webp') },
  reading: { still: require('./reading.webp'), shut: require('./reading-shut.webp') },
  waving: { still: require('./waving.webp'), shut: require('./waving-shut.webp') },
  asleep: { still: require('./asleep.webp') },
  confettiHappy: { still: require('./confettiHappy.webp') },
  sunnyHappy: { still: require('./sunnyHappy.webp') },
} satisfies Record<string, RoomPose>;

export type RoomMood = keyof typeof poses;
/**
 * Under this wider type `shut` can be asked of every mood, and is undefined for `asleep`.
 */
export const roomPoses: Record<RoomMood, RoomPose> = poses;

export const roomThings = {
  leaf: require('./leaf.webp'),
  cup: require('./cup.webp'),
  confetti: require('./confetti.webp'),
} as const;
