import { useWindowDimensions } from 'react-native';

/** Labels grow with somebody's large letters up to here, so that buttons and chips keep their height. */
export const LARGEST_LABEL = 1.3;
/** Words that are read at length have room to grow further. */
export const LARGEST_TEXT = 2;

/** How much larger than drawn the labels are on this phone: 1 to 1.3. */
export const useLetters = () =>
  Math.min(LARGEST_LABEL, Math.max(1, useWindowDimensions().fontScale));
