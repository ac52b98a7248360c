/*
 * Plays or stops one sample and shows its state. All buttons given the same samples share one
 * store that holds a single id, so starting another sample turns this button back to play by
 * itself.
 */
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { useStore } from 'zustand';
import { useOwnText, useT } from '@/core/texts/use-texts';
import type { Sound } from '@/platform/audio-player';
import { IconButton, UI_COLORS, useLate } from '@/ui';
import type { Samples } from './listening';

interface PlayButtonProps {
  samples: Samples;
  id: string;
  /** Whose voice it is. */
  name: string;
  /**
   * Null is handed on to toggle as it is; a caller with nothing to play can disable the button.
   */
  sound: Sound | null;
  disabled?: boolean;
  /** For what is not only heard. */
  onPress?: () => void;
}

/**
 * An onPress of the caller's replaces the toggle entirely, while the icon still follows the store.
 */
export function PlayButton({ samples, id, name, sound, disabled, onPress }: PlayButtonProps) {
  const t = useT();
  const ownText = useOwnText();
  const wanted = useStore(samples.state, (state) => state.id === id);
  // Both selectors give a plain boolean, so changes to other samples do not render this button
  // again. The spinner comes only after 300 ms of waiting; until then the stop button stays and
  // can be pressed.
  const waiting = useLate(useStore(samples.state, (state) => state.id === id && state.waiting));
  if (waiting) {
    return (
      <View style={styles.waiting}>
        <ActivityIndicator color={UI_COLORS.textPrimary} />
      </View>
    );
  }
  return (
    <IconButton
      icon={wanted ? 'stop' : 'play'}
      label={`${wanted ? ownText('停止播放') : t('试听')} ${name}`.trim()}
      ground="quiet"
      disabled={disabled}
      onPress={onPress ?? (() => void samples.toggle(id, sound))}
      style={wanted && styles.heard}
    />
  );
}

const styles = StyleSheet.create({
  waiting: { width: 40, height: 40, alignItems: 'center', justifyContent: 'center' },
  heard: { backgroundColor: UI_COLORS.accent },
});
