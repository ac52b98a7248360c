import { Image } from 'react-native';
import { endorphinIcon } from '@/assets/endorphin';
import { qualityPictures } from '@/assets/focus_quality';
import { zorbelStills } from '@/assets/zorbel';

/**
 * A session may end without a network. Phones have the app's pictures; a browser, where they are
 * addresses, must have fetched them before.
 */
export function fetchPicturesAhead() {
  for (const picture of [
    zorbelStills.confettiHappy.still,
    endorphinIcon,
    ...Object.values(qualityPictures),
  ]) {
    if (typeof picture !== 'number') Image.prefetch(String(picture)).catch(() => {});
  }
}
