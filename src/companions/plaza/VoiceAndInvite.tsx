/*
 * Draws the listen and invite buttons for one character, small on a card and large in the persona
 * sheet. A press goes to playPreview or askToInvite, and the outcome comes back through the
 * plaza's store. Card and sheet read the same store, so both show the same progress for the same
 * character.
 */
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import Svg, { Rect } from 'react-native-svg';
import { useStore } from 'zustand';
import type { OfficialRoleRecord } from '@/core/api/official-roles';
import { useOwnText, useT } from '@/core/texts/use-texts';
import { Pressable, Text, UI_COLORS, UI_SPACE } from '@/ui';
import { askToInvite, type Plaza, playPreview } from './plaza';

interface Props {
  plaza: Plaza;
  role: OfficialRoleRecord;
  /** In the sheet they are the buttons; on a card they are small. */
  large?: boolean;
}

/** What one can do with a character: listen, and take it home. */
export function VoiceAndInvite({ plaza, role, large = false }: Props) {
  const t = useT();
  const ownText = useOwnText();
  const { templateKey, nickname: name, invited } = role;
  // The store keeps one key for each of starting, playing and inviting, so at most one character
  // is in each state. Comparing here gives a boolean, and other characters' buttons needn't
  // render.
  const starting = useStore(plaza.state, (state) => state.starting === templateKey);
  const playing = useStore(plaza.state, (state) => state.playing === templateKey);
  const inviting = useStore(plaza.state, (state) => state.inviting === templateKey);
  // Shared by both buttons; each spreads it and adds its colour afterwards.
  const shape = [styles.button, large ? styles.large : styles.small];
  const listen = large ? ownText('试听声音') : t('试听');
  const invite = large ? ownText('邀请到首页') : ownText('邀请');
  const there = large ? ownText('已邀请到首页') : ownText('已邀请');
  // Listening is disabled only while the voice starts, so a tap during playback still reaches
  // playPreview. A running invitation drops the handler without disabling the button, which blocks
  // a second request but keeps the busy state apart from the faded, invited one.
  return (
    <View style={styles.row}>
      <Pressable
        label={ownText('试听{{name}}的声音', { name })}
        aria-selected={playing}
        disabled={starting}
        onPress={() => playPreview(plaza, role)}
        style={[...shape, styles.quiet]}
      >
        {starting ? (
          <ActivityIndicator color={UI_COLORS.textPrimary} />
        ) : (
          <Waveform lit={playing} />
        )}
        <Text kind="button" shrink={0.8} lines={1} style={!large && styles.smallWords}>
          {playing ? ownText('播放中') : listen}
        </Text>
      </Pressable>
      <Pressable
        label={`${invited ? there : invite} ${name}`}
        aria-busy={inviting}
        disabled={invited}
        onPress={inviting ? undefined : () => askToInvite(plaza, role)}
        style={[...shape, large ? styles.green : styles.pale, invited && styles.there]}
      >
        {inviting ? (
          <ActivityIndicator color={UI_COLORS.textPrimary} />
        ) : (
          <Text kind="button" shrink={0.8} lines={1} style={!large && styles.smallWords}>
            {invited ? there : invite}
          </Text>
        )}
      </Pressable>
    </View>
  );
}

const BARS = [6, 12, 17, 10, 6];

/**
 * Each bar is centred on y = 9: the one of 17 runs from 0.5 to 17.5, inside the height of 18. The
 * last begins at 16 and ends at 18.6, inside 19.
 */
const Waveform = ({ lit }: { lit: boolean }) => (
  <Svg width={19} height={18} aria-hidden>
    {BARS.map((height, i) => (
      <Rect
        key={i}
        x={i * 4}
        y={9 - height / 2}
        width={2.6}
        height={height}
        rx={1.3}
        fill={lit ? UI_COLORS.leaf : UI_COLORS.textPrimary}
      />
    ))}
  </Svg>
);

/**
 * A basis of 0 makes the large buttons equally wide. The small ones start from the width of their
 * content and share what is left.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: UI_SPACE.xs },
  button: {
    flexGrow: 1,
    flexShrink: 1,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 6,
    paddingHorizontal: UI_SPACE.xs,
  },
  small: { height: 44, borderRadius: 22 },
  smallWords: { fontSize: 14 },
  large: { flexBasis: 0, height: 56, borderRadius: 24 },
  quiet: { backgroundColor: UI_COLORS.surfaceMuted },
  pale: { backgroundColor: '#E9F0C8' },
  green: { backgroundColor: UI_COLORS.accent },
  there: { opacity: 0.5 },
});
