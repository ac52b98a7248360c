/*
 * Lets somebody choose, bring, rename, delete and play recordings, in a sheet or on a full screen
 * as frame says. No state lives in the components: they read the stores of desk.clones and
 * desk.materials, and taps write back there. A tapped row sets chosen, and the button at the
 * bottom calls clones.chooseMaterial, which looks that id up and goes on to the languages. The
 * naming dialog and the video preview stand beside the frame and open by fields of the materials'
 * store.
 */
import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { useStore } from 'zustand';
import { hostedPage } from '@/core/hosted-pages';
import { navigate } from '@/core/navigation';
import { useOwnText, useT } from '@/core/texts/use-texts';
import {
  Button,
  Empty,
  FadingLayer,
  FlatScreen,
  Icon,
  IconButton,
  Loading,
  Pressable,
  Sheet,
  Text,
  TextButton,
  UI_COLORS,
  UI_RADIUS,
  UI_SPACE,
  useInsets,
  useWindowSize,
} from '@/ui';
import type { VoiceDesk } from '../desk';
import { NameInputModal } from '../NameInputModal';
import { PlayButton } from '../PlayButton';
import { Row } from '../Row';
import { RowMenu } from '../RowMenu';
import type { Material } from './materials';
import { VideoPreview } from './VideoPreview';

/** The recordings that somebody has brought, to clone a voice from one. */
export function VoiceCloneSheet({ desk, frame }: { desk: VoiceDesk; frame: 'sheet' | 'screen' }) {
  const t = useT();
  // The sheet is 534 high on a window 375 wide and grows with the width: 390 gives 555, plus the
  // bottom inset, capped at the window's height.
  const { width, height } = useWindowSize();
  const { bottom } = useInsets();
  const { clones, materials } = desk;
  // True for 'language' as well as 'material', so going on to the languages neither hides the
  // recordings nor runs the cleanup below.
  const visible = useStore(clones.state, ({ choosing }) => choosing !== 'nothing');
  useEffect(() => {
    // Handed to React as the effect's cleanup: it runs when the recordings are hidden or the
    // component unmounts, and ends the sample, the video and the naming. It is passed without its
    // object, so close must not rely on this.
    if (visible) return materials.close;
  }, [visible, materials]);

  const title = t('请选择素材');
  const content = <MaterialRows desk={desk} />;
  const button = <CloneButton desk={desk} />;
  return (
    <>
      {frame === 'sheet' ? (
        <Sheet
          title={title}
          right={<CloneHelp />}
          visible={visible}
          onClose={clones.closeMaterials}
          height={Math.min(height, Math.round((534 * width) / 375) + bottom)}
          buttons={button}
        >
          {content}
        </Sheet>
      ) : (
        <FadingLayer visible={visible} label={title} onClose={clones.closeMaterials}>
          <FlatScreen
            title={title}
            right={<CloneHelp short />}
            onBack={clones.closeMaterials}
            bottom={button}
          >
            {content}
          </FlatScreen>
        </FadingLayer>
      )}
      <MaterialName desk={desk} />
      <VideoPreview desk={desk} />
    </>
  );
}

/** A screen's title leaves no room for a question. */
function CloneHelp({ short }: { short?: boolean }) {
  const t = useT();
  const title = t('克隆失败？');
  const open = () => navigate('WebView', { url: hostedPage('cloneHelp'), title });
  return short ? (
    <IconButton icon="help" label={title} onPress={open} />
  ) : (
    <TextButton label={title} tone="secondary" onPress={open} />
  );
}

/**
 * Progress is deliberately not read here: UploadPercent subscribes to it, so a tick redraws one
 * text and not all the rows.
 */
function MaterialRows({ desk: { materials, samples } }: { desk: VoiceDesk }) {
  const t = useT();
  const ownText = useOwnText();
  const all = useStore(materials.state, (state) => state.materials);
  const chosen = useStore(materials.state, (state) => state.chosen);
  const uploading = useStore(materials.state, (state) => state.uploading);
  const loading = useStore(materials.state, (state) => state.loading);
  // An upload counts as content. The first file ever brought shows its own row, also while the
  // list is loaded again at the upload's end, because uploading is cleared after that load. The
  // spinner is for an empty list alone; a reload leaves the rows in place.
  const isEmpty = all.length === 0 && uploading === null;
  if (isEmpty && loading) return <Loading style={styles.loading} />;
  // A material without an address gets no play button but can still be chosen; chooseMaterial then
  // refuses it with an alert. The sound is null because the tap goes to materials.toggle, which
  // builds the sound from the address or opens the video.
  const row = (material: Material) => (
    <Row
      key={material.id}
      name={material.name}
      chosen={material.id === chosen}
      onPress={() => materials.state.setState({ chosen: material.id })}
    >
      <RowMenu
        name={material.name}
        items={[
          { label: t('重命名'), onPress: () => materials.rename(material) },
          { label: t('删除'), danger: true, onPress: () => materials.askToRemove(material) },
        ]}
      />
      {material.audioOssUrl && (
        <PlayButton
          samples={samples}
          id={material.id}
          name={material.name}
          sound={null}
          onPress={() => void materials.toggle(material)}
        />
      )}
    </Row>
  );
  return (
    <View style={styles.rows} role="radiogroup">
      <Pressable
        onPress={materials.add}
        disabled={uploading !== null}
        style={[styles.add, uploading !== null && styles.waiting]}
      >
        <Icon name="upload" size={20} />
        <Text bold shrink={0.8}>
          {t('上传素材(支持音频、视频)')}
        </Text>
      </Pressable>
      {uploading !== null && (
        <Row name={uploading}>
          <UploadPercent materials={materials} />
        </Row>
      )}
      {all.map(row)}
      {isEmpty && <Empty text={ownText('把喜欢的声音录下来，传到这里，角色就能用它说话')} />}
    </View>
  );
}

function UploadPercent({ materials }: Pick<VoiceDesk, 'materials'>) {
  const t = useT();
  const progress = useStore(materials.state, (state) => state.progress);
  return <Text tone="secondary">{t('上传中{{var0}}%', { var0: progress })}</Text>;
}

/**
 * Waits for an upload because chosen moves to the new recording only after the list has been
 * loaded again; an earlier tap would clone the one chosen before.
 */
function CloneButton({ desk: { clones, materials } }: { desk: VoiceDesk }) {
  const t = useT();
  // Who has just brought a recording means that one.
  const uploading = useStore(materials.state, (state) => state.uploading !== null);
  const running = useStore(clones.state, (state) => state.running);
  // Held at 0 while nothing runs, as the label shows no percentage then.
  const progress = useStore(clones.state, (state) => (state.running ? state.progress : 0));
  return (
    <Button
      label={running ? t('克隆中{{var0}}%', { var0: progress }) : t('克隆')}
      disabled={running || uploading}
      onPress={() => void clones.chooseMaterial()}
    />
  );
}

function MaterialName({ desk: { materials } }: { desk: VoiceDesk }) {
  const t = useT();
  // Null closes the dialog. The text is the name without its extension, which confirmName puts
  // back.
  const naming = useStore(materials.state, (state) => state.naming);
  // Replaces the whole naming object, so onChange has to spread the old one to keep its material.
  // A change that arrives after closing finds null there and is dropped, or it would open the
  // dialog again.
  const named = (next: typeof naming) => materials.state.setState({ naming: next });
  return (
    <NameInputModal
      visible={naming !== null}
      title={t('命名')}
      value={naming?.text ?? ''}
      onChange={(text) => naming && named({ ...naming, text })}
      onCancel={() => named(null)}
      onConfirm={materials.confirmName}
    />
  );
}

const styles = StyleSheet.create({
  loading: { paddingVertical: 80 },
  rows: { gap: UI_SPACE.xs },
  add: {
    minHeight: 56,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: UI_SPACE.xs,
    paddingHorizontal: UI_SPACE.md,
    borderRadius: UI_RADIUS.lg,
    backgroundColor: UI_COLORS.surfaceMuted,
  },
  waiting: { opacity: 0.45 },
});
