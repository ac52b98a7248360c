import { useVideoPlayer, VideoView } from 'expo-video';
import type { StyleProp, ViewStyle } from 'react-native';

export interface VideoPlayerProps {
  source: string;
  style?: StyleProp<ViewStyle>;
}

/** A video with its sound, and controls to stop and to go back; it begins at once. */
export function VideoPlayer({ source, style }: VideoPlayerProps) {
  const player = useVideoPlayer(source, (created) => created.play());
  return <VideoView player={player} style={style} contentFit="contain" nativeControls />;
}
