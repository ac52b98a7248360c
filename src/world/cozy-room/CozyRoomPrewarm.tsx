import { useEffect, useEffectEvent, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { PageView } from '@/platform/PageView';
import { cozyRoomPrewarmUrl, prewarmResult } from './prewarm';

interface CozyRoomPrewarmProps {
  /** The owner then takes it away. */
  onFinished: (ok: boolean) => void;
}

/** Fetches what a room is made of, out of sight, so that the first one opens sooner. */
export function CozyRoomPrewarm({ onFinished }: CozyRoomPrewarmProps) {
  const [url] = useState(addressIfAny);
  const finish = useEffectEvent(onFinished);
  useEffect(() => {
    if (!url) finish(false);
  }, [url]);
  if (!url) return null;
  return (
    <View aria-hidden importantForAccessibility="no-hide-descendants" style={styles.hidden}>
      <PageView
        source={{ uri: url }}
        httpsOnly
        domStorage={false}
        onMessage={(text) => {
          const ok = prewarmResult(text);
          if (ok !== undefined) onFinished(ok);
        }}
        onFail={() => onFinished(false)}
        style={styles.page}
      />
    </View>
  );
}

/** A developer's server has no https, and home must open all the same. */
function addressIfAny() {
  try {
    return cozyRoomPrewarmUrl();
  } catch {
    return null;
  }
}

const styles = StyleSheet.create({
  hidden: {
    position: 'absolute',
    left: -2,
    bottom: -2,
    width: 1,
    height: 1,
    opacity: 0.01,
    overflow: 'hidden',
    pointerEvents: 'none',
  },
  page: { width: 1, height: 1, backgroundColor: 'transparent' },
});
