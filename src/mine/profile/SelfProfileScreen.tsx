/*
 * Lets users edit what companions know of them: nickname, age, gender and a free description. The
 * form holds raw strings, filled from the user record and changed by the fields; readProfileForm
 * trims and checks them on saving. A valid profile goes to the server, the reply is kept as the
 * user record, and the screen goes back. The picture is no part of the form: it is read from the
 * record at each render and changed in a modal of its own.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { defaultUserAvatar } from '@/assets/mine';
import { updateSelfProfile } from '@/core/api/accounts';
import { useAuth } from '@/core/auth';
import type { ScreenProps } from '@/core/routes';
import { useOwnText, useT } from '@/core/texts/use-texts';
import { keepUserRecord } from '@/core/user-record';
import {
  Avatar,
  Button,
  Field,
  FlatScreen,
  Icon,
  Pressable,
  showAlert,
  showFailure,
  Text,
  UI_COLORS,
  UI_SPACE,
} from '@/ui';
import { UserAvatarEditorModal } from '@/ui/UserAvatarEditorModal';
import {
  PROFILE_LIMITS,
  type ProfileForm,
  profileFormOf,
  readProfileForm,
  resolveUserNickname,
} from './self-profile';

/** Who one is to one's companions. */
export function SelfProfileScreen({ navigation }: ScreenProps<'SelfProfile'>) {
  const t = useT();
  const { user, userId } = useAuth();
  const [form, setForm] = useProfileForm();
  const [saving, setSaving] = useState(false);
  const [changingAvatar, setChangingAvatar] = useState(false);

  // Ties a field to its entry in the form, so name has to be a key of PROFILE_LIMITS as well. The
  // limit already stops the typing, before readProfileForm looks at the result.
  const write = (name: keyof ProfileForm) => ({
    value: form[name],
    maxLength: PROFILE_LIMITS[name],
    onChangeText: (text: string) => setForm({ ...form, [name]: text }),
  });
  // The 'problem' key tells a refused form from a profile ready to send, so nothing leaves before
  // the form is right. While saving is true the button is disabled, which keeps a second press
  // from sending again. A failure leaves the form as it was written.
  const save = async () => {
    const profile = readProfileForm(form);
    if ('problem' in profile) return showAlert(t(profile.problem));
    setSaving(true);
    try {
      await keepUserRecord(await updateSelfProfile(profile));
      // Who has already left must not lose the screen below as well.
      if (navigation.isFocused()) navigation.goBack();
    } catch (failure) {
      showFailure(t('保存失败'))(failure);
    }
    setSaving(false);
  };

  // A blank address becomes '' and a missing one null; OwnAvatar tests with || and so shows the
  // default picture for both.
  const avatar = user?.avatar?.trim() ?? null;
  return (
    <FlatScreen
      title={t('编辑自设')}
      bottom={
        <Button label={saving ? t('保存中...') : t('保存')} disabled={saving} onPress={save} />
      }
    >
      <OwnAvatar
        name={resolveUserNickname(user?.nickname, userId)}
        avatar={avatar}
        onPress={() => setChangingAvatar(true)}
      />
      <Field
        label={t('我的昵称')}
        placeholder="OrlenzaXXXX"
        returnKeyType="next"
        {...write('nickname')}
      />
      <Field
        label={t('我的年龄')}
        placeholder={t('请输入（选填）')}
        inputMode="numeric"
        {...write('age')}
      />
      <Field
        label={t('我的性别')}
        placeholder={t('请输入（选填）')}
        returnKeyType="next"
        {...write('gender')}
      />
      <Field
        label={t('我的设定')}
        placeholder={t('比如：我是医学生，容易焦虑，希望 TA 监督我但不要太凶。')}
        multiline
        {...write('setting')}
      />
      <UserAvatarEditorModal
        key={userId}
        visible={changingAvatar}
        currentAvatar={avatar}
        onClose={() => setChangingAvatar(false)}
      />
    </FlatScreen>
  );
}

/** Filled once for each person: a record that comes later must not take away what they wrote. */
function useProfileForm() {
  const { user, userId } = useAuth();
  const [form, setForm] = useState(() => profileFormOf(user, userId));
  const [filledFor, setFilledFor] = useState(userId);
  // Setting state while rendering makes React render again before anything is shown, so the former
  // person's words never appear under a new id. Updating filledFor is what ends the repetition. A
  // newer record under the same id leaves the form alone.
  if (filledFor !== userId) {
    setFilledFor(userId);
    setForm(profileFormOf(user, userId));
  }
  return [form, setForm] as const;
}

interface OwnAvatarProps {
  name: string;
  avatar: string | null;
  onPress: () => void;
}

function OwnAvatar({ name, avatar, onPress }: OwnAvatarProps) {
  const ownText = useOwnText();
  return (
    <Pressable label={ownText('更换我的头像')} onPress={onPress} style={styles.avatar}>
      <View>
        <Avatar name={name} picture={avatar || defaultUserAvatar} size={96} />
        <View style={styles.badge}>
          <Icon name="pencil" size={14} />
        </View>
      </View>
      <Text kind="caption" tone="secondary">
        {ownText('点击修改头像')}
      </Text>
    </Pressable>
  );
}

/**
 * The badge is placed against the inner View, which wraps the avatar alone, so it sits on the
 * picture's corner and not beside the caption.
 */
const styles = StyleSheet.create({
  avatar: { alignSelf: 'center', alignItems: 'center', gap: UI_SPACE.xs },
  badge: {
    position: 'absolute',
    right: 0,
    bottom: 0,
    width: 28,
    height: 28,
    borderRadius: 14,
    borderWidth: 2,
    borderColor: UI_COLORS.page,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: UI_COLORS.accent,
  },
});
