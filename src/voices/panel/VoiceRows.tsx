/*
 * Draws the list of voices: the button for a new clone, the slots in their order, a clone under
 * way without a slot, the remaining voices, and a retry after a failed load. Voices come from the
 * store of desk.voices, while the progress of a clone comes from desk.clones. An empty slot and
 * the button both lead to clones.open, the one with its id and the other with null. Choosing is
 * left to the caller through onChoose.
 */
import { StyleSheet, View } from 'react-native';
import { useStore } from 'zustand';
import { useOwnText, useT } from '@/core/texts/use-texts';
import { Chip, Icon, Pressable, Text, UI_COLORS, UI_RADIUS, UI_SPACE, useWindowSize } from '@/ui';
import type { VoiceDesk } from '../desk';
import { PlayButton } from '../PlayButton';
import { Row } from '../Row';
import { RowMenu } from '../RowMenu';
import {
  CLONE_SLOT_ID,
  compareVoiceDisplayOrder,
  resolveCloneSlotVoice,
  showsResetAction,
  type VoiceRecord,
  type VoiceSlotRecord,
  voiceInSlot,
} from '../rules/voice-records';

interface VoiceRowsProps {
  desk: VoiceDesk;
  /** Which of the voices without a slot are offered. */
  shows: (voice: VoiceRecord) => boolean;
  /**
   * Asked for voices outside the slots; one in a slot is shown by its own name.
   */
  nameOf: (voice: VoiceRecord) => string;
  /** The voice that is chosen now; without `onChoose` nobody can choose. */
  chosen?: string;
  onChoose?: (voice: VoiceRecord) => void;
}

/** A clone to be, the slots, and all other voices. */
export function VoiceRows({ desk, shows, nameOf, chosen, onChoose }: VoiceRowsProps) {
  const { voices, slots, userId } = useStore(desk.voices.state);
  const known = { voices, slots, userId };
  // Left out of the others below even when it names no slot itself, or it could be listed twice.
  // The comparison is by identity, so this has to be the very object from voices.
  const inCloneSlot = resolveCloneSlotVoice(known);
  // The filters make a new array, so sorting doesn't reorder the one in the store.
  const others = voices
    .filter(({ slot, slotId }) => !slot && !slotId)
    .filter((voice) => voice !== inCloneSlot && shows(voice))
    .sort(compareVoiceDisplayOrder);

  // Without onChoose the row gets no onPress at all, instead of one that does nothing.
  const row = (voice: VoiceRecord, inSlot: boolean) => (
    <VoiceRow
      key={voice.id}
      desk={desk}
      voice={voice}
      name={inSlot ? voice.name : nameOf(voice)}
      inSlot={inSlot}
      chosen={voice.id === chosen}
      onPress={onChoose && (() => onChoose(voice))}
    />
  );
  return (
    <View style={styles.rows} role={onChoose && 'radiogroup'}>
      <NewClone desk={desk} />
      {slots.map((slot) => {
        const voice = voiceInSlot(slot, known);
        return voice ? row(voice, true) : <EmptySlot key={slot.id} desk={desk} slot={slot} />;
      })}
      <CloneUnderWay desk={desk} />
      {others.map((voice) => row(voice, false))}
      <Again desk={desk} />
    </View>
  );
}

/** Back online, nobody should have to close and open everything. */
function Again({ desk: { voices } }: { desk: VoiceDesk }) {
  const t = useT();
  const ownText = useOwnText();
  const failed = useStore(voices.state, (state) => state.failed);
  if (!failed) return null;
  return (
    <Row name={ownText('声音加载失败')}>
      <Chip label={t('重试')} onPress={() => void voices.load()} />
    </Row>
  );
}

interface VoiceRowProps {
  desk: VoiceDesk;
  voice: VoiceRecord;
  name: string;
  inSlot: boolean;
  chosen: boolean;
  onPress?: () => void;
}

/**
 * In a slot, a voice has a menu and a play button even without audio, then with a null sound.
 * Outside, the menu needs a userId above 0 and the play button needs audio: a voice with userId 0
 * and audio can be heard but not renamed.
 */
function VoiceRow({ desk, voice, name, inSlot, chosen, onPress }: VoiceRowProps) {
  const t = useT();
  const { id, audio } = voice;
  // Begins with the voice's own name, as the one displayed may have been altered by nameOf.
  const rename = () => desk.voices.state.setState({ naming: { voice, text: voice.name } });
  return (
    <Row name={name} chosen={chosen} onPress={onPress}>
      {showsResetAction(voice) && (
        <Chip label={t('重置')} onPress={() => desk.voices.askToReset(voice)} />
      )}
      {(inSlot || voice.userId > 0) && (
        <RowMenu name={name} items={[{ label: t('重命名'), onPress: rename }]} />
      )}
      {(inSlot || audio) && (
        <PlayButton
          samples={desk.samples}
          id={id}
          name={name}
          sound={audio ? { base64: audio } : null}
        />
      )}
    </Row>
  );
}

function EmptySlot({ desk, slot }: { desk: VoiceDesk; slot: VoiceSlotRecord }) {
  const t = useT();
  const { state, open } = desk.clones;
  // Yields the same object for the whole clone, so ticks of the progress redraw Percent and not
  // this row. Clones meant for other slots give null.
  const cloned = useStore(state, ({ shown }) => (shown?.slot === slot.id ? shown : null));
  if (cloned) {
    return (
      <Row name={cloned.name || t('克隆中')}>
        <Percent desk={desk} />
      </Row>
    );
  }
  // Once a clone into this slot has ended, shown is null again: the row offers itself anew if no
  // voice has arrived.
  const name = slot.id === CLONE_SLOT_ID ? t('声音克隆') : t('未使用');
  return (
    <Pressable label={`${name} ${t('使用')}`} onPress={() => open(slot.id)}>
      <Row name={name}>
        <View style={styles.use}>
          <Text bold>{t('使用')}</Text>
        </View>
      </Row>
    </Pressable>
  );
}

/** Of a voice that has no slot yet. */
function CloneUnderWay({ desk }: { desk: VoiceDesk }) {
  // False when no clone is shown, as undefined is not null, and false for a clone with a slot,
  // which EmptySlot shows. Otherwise it is the name, which may be empty: hence the comparison with
  // false below, so that a nameless clone keeps its row.
  const name = useStore(desk.clones.state, ({ shown }) => shown?.slot === null && shown.name);
  if (name === false) return null;
  return (
    <Row name={name}>
      <Percent desk={desk} />
    </Row>
  );
}

/**
 * Subscribes to the progress by itself, to keep its frequent changes away from the rows around it.
 */
function Percent({ desk }: { desk: VoiceDesk }) {
  const t = useT();
  const progress = useStore(desk.clones.state, (state) => state.progress);
  return <Text tone="secondary">{t('克隆中{{var0}}%', { var0: progress })}</Text>;
}

/**
 * Opens with null, so handleCloneStart finds no slot to fill and makes a draft to listen to first.
 */
function NewClone({ desk }: { desk: VoiceDesk }) {
  const ownText = useOwnText();
  // The button's least height follows the width: 63 at 375, and 66 at 390, rounded from 65.52.
  const { width } = useWindowSize();
  return (
    <Pressable
      onPress={() => desk.clones.open(null)}
      style={[styles.add, { minHeight: Math.round((63 * width) / 375) }]}
    >
      <Icon name="plus" size={20} />
      <Text bold shrink={0.8}>
        {ownText('克隆新的声音')}
      </Text>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  rows: { gap: UI_SPACE.xs },
  add: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: UI_SPACE.xs,
    paddingHorizontal: UI_SPACE.md,
    borderRadius: UI_RADIUS.lg,
    backgroundColor: UI_COLORS.surfaceMuted,
  },
  use: {
    height: 36,
    minWidth: 82,
    paddingHorizontal: 16,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: UI_RADIUS.pill,
    backgroundColor: UI_COLORS.surfaceMuted,
  },
});
