/*
 * Lets users pick a picture or return to the default, and saves it from a sheet of half height.
 * The choice stays in `chosen` until the save button sends it; as long as it equals `baseline`,
 * that button is disabled. `work` says what is under way and blocks the other buttons and closing
 * meanwhile. After a save the record is kept first, then `onSaved` and `onClose` are called; a
 * failure leaves the sheet open with its choice.
 */
import { useState } from 'react';
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { defaultUserAvatar } from '@/assets/mine';
import { updateAvatar } from '@/core/api/accounts';
import { pickAndUploadAvatarImage, resolveAvatarUploadFailureMessage } from '@/core/avatar-upload';
import { useOwnText, useT } from '@/core/texts/use-texts';
import { keepUserRecord } from '@/core/user-record';
import { Avatar } from './Avatar';
import { showAlert } from './alert';
import { Button } from './Button';
import { ButtonRow } from './ButtonRow';
import { showFailure } from './failure';
import { IconButton } from './IconButton';
import { useInsets } from './insets';
import { Sheet } from './Sheet';
import { Text } from './Text';
import { UI_SPACE } from './tokens';
import { useWindowSize } from './window-size';

interface UserAvatarEditorModalProps {
  visible: boolean;
  /** As the user's record has it. */
  currentAvatar: string | null;
  onClose: () => void;
  /** Gets null for the default picture; `onClose` follows. */
  onSaved?: (avatar: string | null) => void;
}

/**
 * Null, undefined, an empty text and mere blanks all become null, the one sign for the default
 * picture, so that two avatars can be compared with `===`.
 */
const normalizeAvatar = (avatar: unknown) => String(avatar ?? '').trim() || null;

/**
 * The only place where people change their own picture. `@/ui` leaves it out, so that only the screens
 * that need it load it.
 */
export function UserAvatarEditorModal({
  visible,
  currentAvatar,
  onClose,
  onSaved,
}: UserAvatarEditorModalProps) {
  const t = useT();
  const ownText = useOwnText();
  const height = useHalfHeight();
  const baseline = normalizeAvatar(currentAvatar);
  const [chosen, setChosen] = useState(baseline);
  const [work, setWork] = useState<'picking' | 'saving' | null>(null);

  // Each opening begins with the picture of the record.
  const opening = visible ? { baseline } : null;
  const [opened, setOpened] = useState(opening);
  // `opening` is a new object at each render, so the baselines are compared, not the objects. A
  // closed sheet gives undefined and an open one with the default picture gives null, so that
  // opening is noticed too. Setting state during the render makes React start over before an old
  // choice can be seen.
  if (opened?.baseline !== opening?.baseline) {
    setOpened(opening);
    // This also runs when the record's picture changes while the sheet is open, and then replaces
    // the choice.
    if (opening) setChosen(baseline);
    if (opening) setWork(null);
  }

  const pick = async () => {
    setWork('picking');
    try {
      const picked = await pickAndUploadAvatarImage();
      // An empty result leaves the earlier choice alone.
      if (picked) setChosen(picked);
    } catch (failure) {
      showAlert(resolveAvatarUploadFailureMessage(failure));
    }
    // Reached after a failure too, since the catch does not throw again; otherwise the sheet could
    // not be closed.
    setWork(null);
  };
  const save = async () => {
    setWork('saving');
    try {
      const answer = await updateAvatar({ avatar: chosen });
      // Awaited inside the `try`: if it fails, neither callback is called.
      await keepUserRecord(answer);
      // An answer without the field means the choice was taken as sent, while null or an empty
      // text in it means the default. With 'new' chosen, `{ id: 7 }` tells 'new' and `{ id: 7,
      // avatar: '' }` tells null.
      onSaved?.(normalizeAvatar(answer.avatar === undefined ? chosen : answer.avatar));
      onClose();
    } catch (failure) {
      showFailure(t('保存失败'))(failure);
    }
    setWork(null);
  };
  // The close button and the sheet's own ways out end here, so none of them interrupts a picking
  // or a saving.
  const close = () => {
    if (!work) onClose();
  };

  const busy = work !== null;
  // On a low sheet the picture shrinks and the note moves beside it, which saves the height of a
  // separate line.
  const isLow = height < 360;
  const size = isLow ? 64 : 112;
  const note = (
    <Text kind="caption" tone="secondary" centred={!isLow} style={isLow && styles.beside}>
      {ownText('保存后会同步更新自习室和个人资料头像，角色头像不会改变。')}
    </Text>
  );
  return (
    <Sheet
      visible={visible}
      height={height}
      title={ownText('更换我的头像')}
      right={<IconButton icon="close" label={t('关闭')} onPress={close} disabled={busy} />}
      onClose={close}
      buttons={
        <Button
          label={ownText('保存头像')}
          busy={work === 'saving'}
          disabled={work === 'picking' || chosen === baseline}
          onPress={save}
        />
      }
    >
      <View style={styles.content}>
        <View style={styles.preview}>
          <Avatar name={ownText('头像预览')} picture={chosen ?? defaultUserAvatar} size={size} />
          {work === 'picking' && (
            <View style={[styles.veil, { width: size, borderRadius: size / 2 }]}>
              <ActivityIndicator color="#FFFFFF" />
            </View>
          )}
          {isLow && note}
        </View>
        <View style={styles.ways}>
          <ButtonRow>
            <Button
              kind="second"
              label={work === 'picking' ? ownText('审核上传中…') : t('从相册选择')}
              disabled={busy}
              onPress={pick}
              style={styles.way}
            />
            <Button
              kind="second"
              label={ownText('恢复默认')}
              disabled={busy}
              onPress={() => setChosen(null)}
              style={styles.way}
            />
          </ButtonRow>
        </View>
        {!isLow && note}
      </View>
    </Sheet>
  );
}

/** Half of what the system's bars leave: whose picture it is stays in sight. */
function useHalfHeight() {
  const { height } = useWindowSize();
  const { top, bottom } = useInsets();
  // A window of 844 with insets of 47 and 34 leaves 844 - 47 - 42 = 755, so the sheet is 378 high.
  // The lower bound of 1 keeps the height positive in a tiny window.
  return Math.round(Math.max(1, height - top - Math.max(14, bottom + 8)) / 2);
}

const styles = StyleSheet.create({
  content: { alignItems: 'center', gap: UI_SPACE.sm },
  preview: { flexDirection: 'row', alignItems: 'center', gap: UI_SPACE.md },
  beside: { flex: 1 },
  veil: {
    position: 'absolute',
    top: 0,
    bottom: 0,
    left: 0,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: 'rgba(10, 0, 0, 0.35)',
  },
  ways: { alignSelf: 'stretch' },
  way: { height: 48 },
});
