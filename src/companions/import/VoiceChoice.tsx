/*
 * Lists the voices that the import flow has loaded and lets people choose one or listen to it.
 * Choosing writes the voice straight into the flow's store, while listening goes through
 * playSample, which keeps track of the one sample that is heard. Each row reads both facts back
 * from the store, so rows need not know of each other.
 */
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { useStore } from 'zustand';
import type { VoiceRecord } from '@/core/api/voices';
import { useOwnText, useT } from '@/core/texts/use-texts';
import { Icon, ListCard, Pressable, Text, UI_COLORS, UI_SPACE } from '@/ui';
import { type CardImport, playSample } from './card-import';
import { voiceKey, voiceName } from './voice';

/**
 * Later voices are not drawn: of 20 loaded, the first 16 appear in the order of the list.
 */
const MOST_VOICES = 16;

export function VoiceChoice({ flow }: { flow: CardImport }) {
  const t = useT();
  const ownText = useOwnText();
  // The empty notice waits until loading has ended, and also appears after a failed load that left
  // no voices. Voices from an earlier load stay visible beside the spinner.
  const { voices, voicesLoading } = useStore(flow.state);
  return (
    <View style={styles.part}>
      <View style={styles.title}>
        <Text kind="sectionTitle" role="heading">
          {t('选择声音')}
        </Text>
        {voicesLoading && <ActivityIndicator color={UI_COLORS.accent} />}
      </View>
      {voices.length > 0 && (
        <ListCard>
          {voices.slice(0, MOST_VOICES).map((voice) => (
            <VoiceRow key={voiceKey(voice)} flow={flow} voice={voice} />
          ))}
        </ListCard>
      )}
      {!voicesLoading && !voices.length && <Text tone="secondary">{ownText('暂无可用声音')}</Text>}
    </View>
  );
}

function VoiceRow({ flow, voice }: { flow: CardImport; voice: VoiceRecord }) {
  const t = useT();
  const ownText = useOwnText();
  const key = voiceKey(voice);
  const name = voiceName(voice);
  // Compared by key and not by object, so a choice stays marked when the list is loaded anew. The
  // selector yields a boolean, so a row is drawn again only when its own mark changes.
  const chosen = useStore(flow.state, (state) => !!state.voice && voiceKey(state.voice) === key);
  const playing = useStore(flow.state, (state) => state.playing === key);
  return (
    <View style={styles.row}>
      <Pressable
        aria-selected={chosen}
        onPress={() => flow.state.setState({ voice })}
        style={styles.choice}
      >
        <Icon
          name={chosen ? 'checkCircle' : 'circle'}
          size={22}
          color={chosen ? UI_COLORS.accentDark : UI_COLORS.textTertiary}
        />
        <Text bold={chosen} lines={1}>
          {name}
        </Text>
      </Pressable>
      <Pressable
        label={`${playing ? ownText('停止') : t('试听')} ${name}`}
        onPress={() => playSample(flow, voice)}
        hitSlop={4}
        style={styles.listen}
      >
        <Text kind="caption" bold>
          {playing ? ownText('停止') : t('试听')}
        </Text>
      </Pressable>
    </View>
  );
}

const styles = StyleSheet.create({
  part: { gap: UI_SPACE.xs },
  title: { flexDirection: 'row', alignItems: 'center', gap: UI_SPACE.xs },
  row: { minHeight: 56, flexDirection: 'row', alignItems: 'center', gap: UI_SPACE.xs },
  choice: { flex: 1, minHeight: 56, flexDirection: 'row', alignItems: 'center', gap: UI_SPACE.sm },
  listen: {
    height: 36,
    justifyContent: 'center',
    paddingHorizontal: UI_SPACE.md,
    borderRadius: 18,
    backgroundColor: UI_COLORS.surfaceMuted,
  },
});
