import { useEffect, useState } from 'react';

/** The value as it was that many milliseconds ago. */
export function useLater<Value>(value: Value, ms: number) {
  const [later, setLater] = useState(value);
  useEffect(() => {
    const timer = setTimeout(() => setLater(value), ms);
    return () => clearTimeout(timer);
  }, [value, ms]);
  return later;
}
