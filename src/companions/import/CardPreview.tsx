/*
 * Shows what an imported character card contained and lets the user complete it before a companion
 * is made of it. The parts keep nothing themselves: they read the flow's store, and each edit goes
 * back into that store, so the fields always show what the flow holds. While the flow is busy, the
 * texts and the avatar can't be changed.
 */
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { useStore } from 'zustand';
import { resolveWebMediaUri } from '@/core/companion-media';
import { useOwnText, useT } from '@/core/texts/use-texts';
import { Card, Field, Icon, Pressable, Text, UI_COLORS, UI_RADIUS, UI_SPACE } from '@/ui';
import { AvatarWithFallback } from '../AvatarWithFallback';
import { type CardImport, changeAvatar } from './card-import';
import { VoiceChoice } from './VoiceChoice';

/**
 * Further warnings are dropped without a hint that there are more.
 */
const MOST_WARNINGS = 3;

/** What was read, and what a companion needs besides. */
export function CardPreview({ flow }: { flow: CardImport }) {
  const t = useT();
  // No selector is given, so any change in the flow's state renders the preview again, each typed
  // letter included.
  const { busy, name, story, card } = useStore(flow.state);
  // Without a card or a lorebook both counts read 0, and the line about entries is shown all the
  // same.
  const { entryCount = 0, enabledEntryCount = 0 } = card?.lorebook ?? {};
  return (
    <>
      <Text kind="sectionTitle" role="heading">
        {t('必填信息')}
      </Text>
      <AvatarRow flow={flow} />
      <Field
        label={t('角色名')}
        placeholder={t('请输入角色名')}
        value={name}
        maxLength={50}
        editable={!busy}
        onChangeText={(text) => flow.state.setState({ name: text })}
      />
      <Field
        label={t('角色设定')}
        placeholder={t('请输入角色设定')}
        value={story}
        multiline
        numberOfLines={8}
        editable={!busy}
        onChangeText={(text) => flow.state.setState({ story: text })}
      />
      <VoiceChoice flow={flow} />
      <View>
        <Text kind="sectionTitle" role="heading">
          {t('世界书')}
        </Text>
        <Text tone="secondary">
          {t('已识别 {{var0}} 条，启用 {{var1}} 条', { var0: entryCount, var1: enabledEntryCount })}
        </Text>
      </View>
      {card?.warnings?.slice(0, MOST_WARNINGS).map(({ code, message }) => (
        <View key={code + message} style={styles.warning}>
          <Icon name="info" size={18} />
          <Text style={styles.grows}>{message || code}</Text>
        </View>
      ))}
    </>
  );
}

/**
 * The whole row is the button. Its picture has three states: a spinner during an upload, the
 * avatar once there is one, and otherwise a caption in its place. The upload comes first, so a new
 * picture on its way hides the old one.
 */
function AvatarRow({ flow }: { flow: CardImport }) {
  const t = useT();
  const ownText = useOwnText();
  const { busy, avatar } = useStore(flow.state);
  // busy names the work going on, and any work locks the row, while only 'uploading' brings the
  // spinner.
  return (
    <Pressable disabled={!!busy} onPress={() => changeAvatar(flow)}>
      <Card style={styles.row}>
        <View style={styles.picture}>
          {busy === 'uploading' ? (
            <ActivityIndicator color={UI_COLORS.accent} />
          ) : avatar ? (
            <AvatarWithFallback uri={resolveWebMediaUri(avatar)} style={styles.picture} />
          ) : (
            <Text kind="caption" tone="secondary">
              {t('头像')}
            </Text>
          )}
        </View>
        <View style={styles.grows}>
          <Text bold>{ownText('角色头像')}</Text>
          <Text kind="caption" tone="secondary">
            {avatar ? ownText('已就绪，点击可更换') : ownText('点击补充头像')}
          </Text>
        </View>
        <Text bold>{avatar ? t('更换') : t('补充')}</Text>
      </Card>
    </Pressable>
  );
}

/**
 * picture serves both the frame and the image within it, so the row keeps its height whichever of
 * the three states is shown. grows gives a text the width left beside its neighbours, which lets
 * long warnings wrap instead of running out of the row.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: UI_SPACE.sm },
  picture: {
    width: 64,
    height: 64,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: UI_RADIUS.md,
    backgroundColor: UI_COLORS.surfaceMuted,
  },
  grows: { flex: 1 },
  warning: {
    flexDirection: 'row',
    gap: UI_SPACE.xs,
    padding: UI_SPACE.sm,
    borderRadius: UI_RADIUS.md,
    backgroundColor: '#FBEBD3',
  },
});
