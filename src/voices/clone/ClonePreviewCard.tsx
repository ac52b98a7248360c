/*
 * Presents a freshly cloned voice with a play button and the choice to discard or keep it, either
 * as a card within a screen or as a sheet. Both are built from the same two parts, which read the
 * draft from the cloning store, so they show the same state and need only the desk.
 */
import { StyleSheet, View } from 'react-native';
import { useStore } from 'zustand';
import { useT } from '@/core/texts/use-texts';
import { Button, ButtonRow, Ground, Sheet, Text, UI_SPACE, useInsets, useWindowSize } from '@/ui';
import type { VoiceDesk } from '../desk';
import { PlayButton } from '../PlayButton';
import { Row } from '../Row';
import { DRAFT_SAMPLE } from './clone-flow';

/** The new voice, to be heard before it is kept. */
export function ClonePreviewCard({ desk }: { desk: VoiceDesk }) {
  const t = useT();
  return (
    <Ground is="sheet">
      <View style={styles.card}>
        <Text kind="sectionTitle" role="heading" style={styles.title}>
          {t('试听')}
        </Text>
        <Draft desk={desk} />
        <Answers desk={desk} />
      </View>
    </Ground>
  );
}

/** The same over the picker, where nothing else can be tapped meanwhile. */
export function ClonePreviewSheet({ desk, visible }: { desk: VoiceDesk; visible: boolean }) {
  const t = useT();
  const { width, height } = useWindowSize();
  const { bottom } = useInsets();
  // The sheet needs a draft as well as the caller's wish, so it closes by itself once the draft is
  // gone from the store.
  const hasDraft = useStore(desk.clones.state, ({ draft }) => draft !== null);
  return (
    <Sheet
      visible={visible && hasDraft}
      title={t('试听')}
      onClose={() => {}} // only its buttons decide
      height={Math.min(height, Math.round((534 * width) / 375) + bottom)}
      buttons={<Answers desk={desk} />}
    >
      <Draft desk={desk} />
    </Sheet>
  );
}

function Draft({ desk }: { desk: VoiceDesk }) {
  const t = useT();
  // The draft may be null, or have no audio yet; then the row still stands, with its play button
  // disabled.
  const draft = useStore(desk.clones.state, (state) => state.draft);
  // An empty name falls back to the general label too, which ?? would not do.
  const name = draft?.name || t('音色试听');
  return (
    <Row name={name}>
      <PlayButton
        samples={desk.samples}
        id={DRAFT_SAMPLE}
        name={name}
        sound={draft?.audio ? { base64: draft.audio } : null}
        disabled={!draft?.audio}
      />
    </Row>
  );
}

function Answers({ desk: { clones } }: { desk: VoiceDesk }) {
  const t = useT();
  // Without a draft this compares undefined with a string and is false.
  const making = useStore(clones.state, ({ draft }) => draft?.draftId === '');
  const keeping = useStore(clones.state, (state) => state.keeping);
  // Once the voice is made the selector gives a constant 0, so further changes of progress no
  // longer render the buttons. While it is being made, the percentage stands in the label and the
  // voice can be discarded but not kept.
  const progress = useStore(clones.state, (state) => (making ? state.progress : 0));
  return (
    <ButtonRow>
      <Button kind="second" label={t('丢弃')} onPress={clones.discardDraft} />
      <Button
        label={making ? t('克隆中{{var0}}%', { var0: progress }) : t('使用')}
        disabled={making}
        busy={keeping}
        onPress={clones.keepDraft}
      />
    </ButtonRow>
  );
}

const styles = StyleSheet.create({
  card: { gap: UI_SPACE.sm },
  title: { marginLeft: UI_SPACE.xs },
});
