import { useEffect, useState } from 'react';

const PATIENCE_MS = 300;

/** True only for those who really wait: what comes at once must not flicker. */
export function useLate(waiting: boolean) {
  const [late, setLate] = useState(false);
  useEffect(() => {
    if (!waiting) return;
    const timer = setTimeout(() => setLate(true), PATIENCE_MS);
    return () => {
      clearTimeout(timer);
      setLate(false);
    };
  }, [waiting]);
  return waiting && late;
}
