import { useEventListener } from 'expo';
import { useVideoPlayer, VideoView } from 'expo-video';
import { useEffect } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';

export interface VideoLoopProps {
  /** An address, or a clip of the app's own (`require('….mp4')`). */
  source: string | number;
  /** Holds the picture still. */
  paused?: boolean;
  /** The first picture is there. */
  onReady?: () => void;
  onFail?: () => void;
  style?: StyleProp<ViewStyle>;
}

/** A silent clip without end that covers its room. */
export function VideoLoop({ source, paused = false, onReady, onFail, style }: VideoLoopProps) {
  const player = useVideoPlayer(source, (created) => {
    created.loop = true;
    created.muted = true;
    created.audioMixingMode = 'mixWithOthers';
  });
  useEffect(() => {
    if (paused) player.pause();
    else player.play();
  }, [player, paused]);
  useEventListener(player, 'statusChange', ({ status }) => {
    if (status === 'error') onFail?.();
  });
  return (
    <VideoView
      player={player}
      style={style}
      contentFit="cover"
      nativeControls={false}
      surfaceType="textureView"
      onFirstFrameRender={onReady}
    />
  );
}
