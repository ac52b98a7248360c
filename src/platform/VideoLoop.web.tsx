/*
 * Shows the clip in a muted, looping browser video element that fills its box, cropped to cover
 * it; an effect starts and pauses it.
 */
import { useEffect, useRef } from 'react';
import { View } from 'react-native';
import type { VideoLoopProps } from './VideoLoop';

export type { VideoLoopProps };

export function VideoLoop({ source, paused = false, onReady, onFail, style }: VideoLoopProps) {
  const video = useRef<HTMLVideoElement>(null);
  // The element has no autoPlay, so the effect's first run after mounting is what starts the clip.
  useEffect(() => {
    const { current } = video;
    if (paused) current?.pause();
    // It is refused when the clip is taken away while it loads.
    else current?.play().catch(() => {});
  }, [paused]);
  return (
    <View style={style}>
      <video
        ref={video}
        src={String(source)}
        muted
        loop
        playsInline
        aria-hidden
        onLoadedData={onReady}
        onError={onFail}
        style={{ width: '100%', height: '100%', objectFit: 'cover' }}
      />
    </View>
  );
}
