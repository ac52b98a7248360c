import { useEffect, useState } from 'react';
import type { ViewStyle } from 'react-native';

/**
 * For a screen that lies below the next one, some time after its things have made way. Only a browser
 * has such screens. They keep their place there, so that their things can come back softly.
 */
export function useWithdrawal(here: boolean, afterMs: number) {
  const [gone, setGone] = useState(false);
  useEffect(() => {
    if (here) return;
    const timer = setTimeout(() => setGone(true), afterMs);
    return () => {
      clearTimeout(timer);
      setGone(false);
    };
  }, [here, afterMs]);
  return (gone || afterMs === 0) && !here && hidden;
}

const hidden = { visibility: 'hidden' } as ViewStyle;
