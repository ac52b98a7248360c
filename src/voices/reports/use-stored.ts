import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useState } from 'react';

/** Read again each time that somebody comes to the screen; what can't be read changes nothing. */
export function useStored<Found>(read: () => Promise<Found>) {
  const [found, setFound] = useState<Found | null>(null);
  useFocusEffect(
    useCallback(() => {
      read().then(setFound, () => {});
    }, [read]),
  );
  return found;
}
