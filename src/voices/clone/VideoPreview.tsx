/*
 * Plays a video recording in a dialog that is open as long as the materials store holds a video.
 * Whoever puts one there opens it.
 */
import { StyleSheet } from 'react-native';
import { useStore } from 'zustand';
import { useT } from '@/core/texts/use-texts';
import { VideoPlayer } from '@/platform/VideoPlayer';
import { Button, Dialog, UI_RADIUS } from '@/ui';
import type { VoiceDesk } from '../desk';

/** A recording that is a video is watched. */
export function VideoPreview({ desk: { materials } }: { desk: VoiceDesk }) {
  const t = useT();
  const video = useStore(materials.state, (state) => state.video);
  // Clearing the store both hides the dialog and removes the player, since the player is drawn
  // only for a video with an address.
  const close = () => materials.state.setState({ video: null });
  return (
    <Dialog
      visible={video !== null}
      title={video?.name}
      onClose={close}
      buttons={<Button kind="second" label={t('关闭')} onPress={close} />}
    >
      {video?.audioOssUrl && <VideoPlayer source={video.audioOssUrl} style={styles.video} />}
    </Dialog>
  );
}

const styles = StyleSheet.create({
  video: { width: '100%', aspectRatio: 16 / 9, borderRadius: UI_RADIUS.sm, overflow: 'hidden' },
});
