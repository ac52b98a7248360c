/*
 * Draws what lies above the app's screens, in this order: the host component if the store holds
 * one, the notice, and the busy sign while a task is being ended. All three follow the
 * `rootOverlays` store.
 */
import { StyleSheet, View } from 'react-native';
import { useStore } from 'zustand';
import { rootOverlays } from '@/core/root-overlays';
import { useT } from '@/core/texts/use-texts';
import { Busy, Plate } from '@/ui';

export function RootOverlays() {
  const t = useT();
  const { notice, endingTask, host: Host } = useStore(rootOverlays);
  return (
    <>
      {Host && <Host />}
      <View style={styles.noticeRoom} aria-live="polite">
        {notice !== '' && <Plate text={notice} />}
      </View>
      <Busy visible={endingTask} label={t('正在结束任务...')} />
    </>
  );
}

/**
 * The room spans the whole width, so without pointerEvents 'none' it would take touches meant for
 * the screen below.
 */
const styles = StyleSheet.create({
  noticeRoom: {
    position: 'absolute',
    top: 56,
    left: 0,
    right: 0,
    paddingHorizontal: '8%',
    alignItems: 'center',
    pointerEvents: 'none',
  },
});
