import { useEffect, useState } from 'react';
import { Image, StyleSheet, View } from 'react-native';
import { VideoLoop } from '@/platform/VideoLoop';
import type { Sight } from './sight';
import { useSession } from './use-session';

/** Fills the round window: a picture, and over it a clip as soon as its first frame is there. */
export function WindowView({ picture, video }: Sight) {
  const inFront = useSession((session) => session.screenFocused);
  const [ready, setReady] = useState<string | null>(null);
  const [failed, setFailed] = useState<string | null>(null);
  useEffect(() => {
    // Who comes back finds it tried again.
    if (inFront) setFailed(null);
  }, [inFront]);

  return (
    <View style={styles.view}>
      {picture && <Image source={picture} style={styles.picture} />}
      {video && video !== failed && (
        <VideoLoop
          key={video}
          source={video}
          paused={!inFront}
          onReady={() => setReady(video)}
          onFail={() => setFailed(video)}
          style={[StyleSheet.absoluteFill, { opacity: ready === video ? 1 : 0 }]}
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  view: { width: '100%', height: '100%' },
  picture: { width: '100%', height: '100%' },
});
