/*
 * Draws the scene with the companion's window and lays a round button over it, through which the
 * avatar is changed. The scene itself takes no presses here; the button matches its window because
 * both reckon with `sceneSize`. Picking and uploading are left to `changeAvatar`, which is told by
 * its second argument whether a picture or a video is wanted.
 */
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { useT } from '@/core/texts/use-texts';
import { clientPlatform } from '@/platform/client-platform';
import { Icon, Pressable, showAlert, UI_COLORS, UI_SPACE, useWindowSize } from '@/ui';
import { avatarImage, avatarVideo } from './avatar';
import { changeAvatar } from './editor';
import { grownBy } from './form';
import { Scene, sceneSize } from './Scene';
import { useEditor, useEditorState } from './use-editor';

/** Somebody is going to look in here; the vine grows with all that is known of them. */
export function CharacterWindow() {
  const t = useT();
  const editor = useEditor();
  const { width } = useWindowSize();
  const media = useEditorState((state) => state.media);
  const uploading = useEditorState((state) => state.avatarUploading);
  // Avatar and sound count towards the growth as well as the texts. The result is a share of the
  // twelve leaves: 0.5 gives 6.
  const grown = useEditorState(({ texts, voice }) =>
    grownBy(texts, { avatar: media.avatar, sound: voice.sound }),
  );

  const choose = () => {
    const image = { text: t('选择图片'), onPress: () => void changeAvatar(editor, avatarImage) };
    const video = { text: t('选择视频'), onPress: () => void changeAvatar(editor, avatarVideo) };
    const cancel = { text: t('取消'), style: 'cancel' } as const;
    // Android gets the same three buttons in reverse, with cancel first and the picture last.
    const isAndroid = clientPlatform() === 'android';
    showAlert(t('选择头像'), '', isAndroid ? [cancel, video, image] : [image, video, cancel]);
  };
  // During an upload the button has no action, so a second one can't be started over the first. On
  // a screen 390 wide its left edge is at 195 - 60 = 135 and its top at 78 - 60 = 18, just where
  // the scene draws the window.
  return (
    <View style={styles.wall}>
      <Scene width={width} media={media} leaves={Math.round(12 * grown)} />
      <Pressable
        label={t('选择头像')}
        aria-busy={uploading}
        onPress={uploading ? undefined : choose}
        style={[styles.window, { left: width / 2 - sceneSize.radius }]}
      >
        {uploading && (
          <View style={styles.veil}>
            <ActivityIndicator color="#FFFFFF" />
          </View>
        )}
        <View style={styles.badge}>
          <Icon name={media.avatar ? 'pencil' : 'plus'} size={16} />
        </View>
      </Pressable>
    </View>
  );
}

/**
 * Has to follow the flat screen's own spacing, or the wall no longer meets the title.
 */
const BELOW_THE_TITLE = 25; // what a flat screen leaves free there

const styles = StyleSheet.create({
  /** The wall behind the title goes on down to the table. */
  wall: {
    height: sceneSize.height,
    marginTop: -BELOW_THE_TITLE,
    marginHorizontal: -UI_SPACE.md,
  },
  window: {
    position: 'absolute',
    top: sceneSize.middle - sceneSize.radius,
    width: 2 * sceneSize.radius,
    height: 2 * sceneSize.radius,
    borderRadius: sceneSize.radius,
  },
  veil: {
    ...StyleSheet.absoluteFill,
    borderRadius: sceneSize.radius,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: 'rgba(10, 0, 0, 0.35)',
  },
  badge: {
    position: 'absolute',
    right: 0,
    bottom: 0,
    width: 32,
    height: 32,
    borderRadius: 16,
    borderWidth: 2,
    borderColor: UI_COLORS.page,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: UI_COLORS.accent,
  },
});
