/*
 * Shows the picture or clip of the task being edited, as a card that calls chooseMedia when
 * pressed. Both come from the editor store, where what is local goes before what is in media; a
 * picture goes before a clip, and a plus stands where there is neither.
 */
import { ActivityIndicator, Image, StyleSheet, View } from 'react-native';
import { useStore } from 'zustand';
import { resolveRemoteMediaUri } from '@/core/settings/environment';
import { useT } from '@/core/texts/use-texts';
import { VideoLoop } from '@/platform/VideoLoop';
import { Card, Chip, Icon, Text, UI_COLORS, UI_RADIUS } from '@/ui';
import type { OpenTaskEditor } from './task-editor';

/** The picture or clip that fills the companion's window during this task. */
export function MediaCard({ editor, chooseMedia }: OpenTaskEditor) {
  const t = useT();
  // A local clip hides the preview in media, so the old picture does not cover the new clip.
  const picture = useStore(
    editor,
    ({ local, media }) => local.preview || (!local.video && media.preview),
  );
  const clip = useStore(editor, ({ local, media }) => local.video || media.video);
  const busy = useStore(editor, ({ loadingMedia, uploading }) => loadingMedia || uploading);
  // Keyed by its address, the clip gets a fresh player whenever another one is shown.
  return (
    <Card onPress={chooseMedia} style={styles.card}>
      <View style={styles.window}>
        {picture ? (
          <Image source={{ uri: resolveRemoteMediaUri(picture) }} style={styles.fill} />
        ) : clip ? (
          <VideoLoop key={clip} source={resolveRemoteMediaUri(clip)} paused style={styles.fill} />
        ) : (
          <Icon name="plus" />
        )}
        {busy && (
          <View style={styles.busy}>
            <ActivityIndicator color={UI_COLORS.accent} />
          </View>
        )}
      </View>
      <View style={styles.words}>
        <View style={styles.title}>
          <Text bold>{t('Ta 的场景照片')}</Text>
          {clip !== '' && <Chip label={t('视频')} />}
        </View>
        <Text kind="caption" tone="secondary">
          {t('支持上传图片 & 视频（非必填）')}
        </Text>
      </View>
    </Card>
  );
}

/**
 * The busy layer is see-through and fills the window, which cuts it off at the round corners.
 */
const styles = StyleSheet.create({
  card: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  window: {
    width: 64,
    height: 64,
    borderRadius: UI_RADIUS.md,
    overflow: 'hidden',
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: UI_COLORS.surfaceMuted,
  },
  fill: { width: '100%', height: '100%' },
  busy: {
    ...StyleSheet.absoluteFill,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: 'rgba(253, 254, 249, 0.7)',
  },
  words: { flex: 1, gap: 4 },
  title: { flexDirection: 'row', alignItems: 'center', gap: 8 },
});
