import { useEffect, useState } from 'react';
import { useStore } from 'zustand';
import { createStore } from 'zustand/vanilla';

/** The value as it was that many milliseconds ago. */
export function useLater<Value>(value: Value, ms: number) {
  // A state of React's own would wait until a screen that is being built meanwhile is whole.
  const [later] = useState(() => createStore(() => value));
  useEffect(() => {
    const timer = setTimeout(() => later.setState(value, true), ms);
    return () => clearTimeout(timer);
  }, [later, value, ms]);
  return useStore(later);
}
