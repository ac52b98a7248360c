import { useEffect, useState } from 'react';

const FIRST_WAIT_MS = 2000;
const LONGEST_WAIT_MS = 60_000;

/**
 * For a picture from the server. One that could not be loaded is tried again, later each time:
 * networks come back, and nobody restarts an app for a face.
 */
export function usePictureTries(uri: string | null | undefined) {
  const [tries, setTries] = useState({ uri, failures: 0, waiting: false });
  if (tries.uri !== uri) setTries({ uri, failures: 0, waiting: false });
  const { failures, waiting } = tries;

  useEffect(() => {
    if (!waiting) return;
    const timer = setTimeout(
      () => setTries((now) => ({ ...now, waiting: false })),
      Math.min(LONGEST_WAIT_MS, FIRST_WAIT_MS * 2 ** (failures - 1)),
    );
    return () => clearTimeout(timer);
  }, [waiting, failures]);

  return {
    /** Its stand-in is needed. */
    missing: failures > 0,
    /** It may be drawn, over the stand-in. */
    trying: !waiting,
    onError: () => setTries((now) => ({ ...now, failures: now.failures + 1, waiting: true })),
    onLoad: () => setTries((now) => (now.failures ? { ...now, failures: 0 } : now)),
  };
}
