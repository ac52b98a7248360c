/*
 * Lays a picture and, over it, a video into the window; either may be missing.
 */
import { Image, StyleSheet, View } from 'react-native';
import { Clip } from '@/ui/Clip';
import type { Sight } from './sight';
import { useSession } from './use-session';

/** Fills the round window. */
export function WindowView({ picture, video, still }: Sight & { still?: boolean }) {
  // The clip pauses when another screen is in front, or when the caller asks for stillness.
  const inFront = useSession((session) => session.screenFocused);
  return (
    <View style={styles.view}>
      {picture && <Image source={picture} style={styles.picture} />}
      {video && <Clip source={video} paused={still || !inFront} />}
    </View>
  );
}

const styles = StyleSheet.create({
  view: { width: '100%', height: '100%' },
  picture: { width: '100%', height: '100%' },
});
