import { useEffect, useState } from 'react';

const PATIENCE_MS = 300;

/** Only for those who really wait: most answers come before anybody could read that. */
export function useWaiting(busy: boolean) {
  const [late, setLate] = useState(false);
  useEffect(() => {
    if (!busy) return;
    const timer = setTimeout(() => setLate(true), PATIENCE_MS);
    return () => {
      clearTimeout(timer);
      setLate(false);
    };
  }, [busy]);
  return busy && late;
}
