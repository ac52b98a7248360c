import { Image } from 'react-native';
import { endorphinIcon } from '@/assets/endorphin';
import { qualityPictures } from '@/assets/focus_quality';
import { pokePictures } from '@/assets/poke';
import { roomPoses, roomThings } from '@/assets/room';

/**
 * A session may go on and end without a network. Phones have the app's pictures; a browser, where they are
 * addresses, must have fetched them before.
 */
export function fetchPicturesAhead() {
  for (const picture of [
    roomPoses.confettiHappy.still,
    roomThings.confetti,
    endorphinIcon,
    ...Object.values(qualityPictures),
    ...Object.values(pokePictures),
  ]) {
    if (typeof picture !== 'number') Image.prefetch(String(picture)).catch(() => {});
  }
}
