import { useEffect, useState } from 'react';
import { StyleSheet } from 'react-native';
import { VideoLoop } from '@/platform/VideoLoop';

interface ClipProps {
  source: string;
  /** Its screen is not in front. */
  paused: boolean;
}

/** Lies over a picture: it is seen from its first frame on, and one that fails leaves the picture. */
export function Clip({ source, paused }: ClipProps) {
  const [ready, setReady] = useState('');
  const [failed, setFailed] = useState('');
  useEffect(() => {
    // Who comes back finds it tried again.
    if (!paused) setFailed('');
  }, [paused]);

  if (source === failed) return null;
  return (
    <VideoLoop
      key={source}
      source={source}
      paused={paused}
      onReady={() => setReady(source)}
      onFail={() => setFailed(source)}
      style={[StyleSheet.absoluteFill, { opacity: source === ready ? 1 : 0 }]}
    />
  );
}
