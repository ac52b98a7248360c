import { useReducedMotion } from 'react-native-reanimated';
import { useWithdrawal } from '@/ui';

/** When the things of this screen make way for the result, in ms: words first, then what held them. */
export interface Leaving {
  words: number;
  card: number;
}

const SUCCESS: Leaving = { words: 630, card: 770 };
const GIVEN_UP: Leaving = { words: 330, card: 470 };
const ALL_GONE_MS = 1500;

export function useLeaving(here: boolean, success: boolean) {
  // Without movement the result's cards are there at once, and two lie on one spot.
  const withdrawn = useWithdrawal(here, useReducedMotion() ? 0 : ALL_GONE_MS);
  return { leaving: here ? undefined : success ? SUCCESS : GIVEN_UP, withdrawn };
}
