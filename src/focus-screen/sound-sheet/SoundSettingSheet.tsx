/*
 * Shows the sheet where the companion's voice is switched and a scene sound is picked. The session
 * decides whether it is visible, while the tiles, the switch and the name dialog all read and
 * write one `choice` store, obtained through `openSoundChoice`. Confirming goes through
 * `opened.confirm`; cancelling just closes the sheet.
 */
import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { useStore } from 'zustand';
import { useT } from '@/core/texts/use-texts';
import { closeSoundSheet, focusEngine } from '@/focus-engine';
import { Button, ButtonRow, Card, Loading, Sheet, SwitchRow, Text, UI_SPACE } from '@/ui';
import { useOpening } from '../use-opening';
import { useSession } from '../use-session';
import { NameDialog } from './NameDialog';
import { AddTile, SoundTile, UploadTile } from './SoundTile';
import { type OpenSoundChoice, openSoundChoice } from './sound-choice';

/** Whether the companion is heard, and what else is. */
export function SoundSettingSheet() {
  const t = useT();
  const visible = useSession((session) => session.soundSheetVisible);
  // May still be missing, in which case the sheet has no content and the confirm button does
  // nothing.
  const opened = useOpening(visible, () => openSoundChoice(focusEngine));
  const close = () => closeSoundSheet(focusEngine);
  return (
    <Sheet
      visible={visible}
      title={t('声音')}
      onClose={close}
      buttons={
        <ButtonRow>
          <Button kind="second" label={t('取消')} onPress={close} />
          <Button label={t('确定')} onPress={() => opened?.confirm()} />
        </ButtonRow>
      }
    >
      {opened && <Content {...opened} />}
    </Sheet>
  );
}

/**
 * A component of its own, because its hooks need a `choice` and so can run only once `opened` is
 * there.
 */
function Content(opened: OpenSoundChoice) {
  const t = useT();
  const { choice, own, begin } = opened;
  // Runs after the first render and again if `begin` is another function; a function that it
  // returns is called by React as the cleanup.
  useEffect(begin, [begin]);
  const soundOn = useStore(choice, (state) => state.soundOn);
  const uploaded = useStore(choice, (state) => state.uploaded);
  // Null means that no upload is running; any other value, 0 included, shows the tile.
  const uploading = useStore(choice, (state) => state.uploading);
  // The spinner is for an empty list only: with three uploaded sounds on show, loading again
  // leaves the tiles without one.
  const loading = useStore(choice, (state) => state.loading && state.uploaded.length === 0);
  return (
    <View style={styles.content}>
      <Card style={styles.voice}>
        <SwitchRow
          label={t('角色语音')}
          hint={t('关闭后只展示文字不播放语音')}
          value={soundOn}
          onChange={(on) => choice.setState({ soundOn: on })}
        />
      </Card>
      <Text kind="title" style={styles.title}>
        {t('场景音')}
      </Text>
      <View style={styles.tiles}>
        <AddTile {...opened} />
        {own.map((sound) => (
          <SoundTile key={sound.id} sound={sound} opened={opened} />
        ))}
        {uploading !== null && <UploadTile />}
        {uploaded.map((sound) => (
          <SoundTile key={sound.id} sound={sound} opened={opened} />
        ))}
      </View>
      {loading && <Loading />}
      <NameDialog {...opened} />
    </View>
  );
}

const styles = StyleSheet.create({
  content: { gap: UI_SPACE.sm },
  voice: { paddingVertical: 4 },
  title: { marginTop: 4, marginLeft: UI_SPACE.xs },
  tiles: { flexDirection: 'row', flexWrap: 'wrap', gap: UI_SPACE.sm },
});
