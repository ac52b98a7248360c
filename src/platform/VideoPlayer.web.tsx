/*
 * Plays the video through the browser's own controls, scaled to fit whole in its box; autoPlay
 * asks for the immediate start.
 */
import { View } from 'react-native';
import type { VideoPlayerProps } from './VideoPlayer';

export type { VideoPlayerProps };

export const VideoPlayer = ({ source, style }: VideoPlayerProps) => (
  <View style={style}>
    <video
      src={source}
      autoPlay
      controls
      playsInline
      style={{ width: '100%', height: '100%', objectFit: 'contain' }}
    />
  </View>
);
