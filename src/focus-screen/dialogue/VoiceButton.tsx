import Animated, { useReducedMotion } from 'react-native-reanimated';
import { useT } from '@/core/use-texts';
import { Pressable } from '@/ui';
import { useSession } from '../use-session';
import { LoadingOneIcon, VoiceMessageIcon } from './icons';
import type { MessageItem } from './list-items';
import { talk, useTalk } from './talk';
import { playFocusDialogueMessageVoice } from './voice';

/** Lets the companion say a message aloud. */
export function VoiceButton({ item }: { item: MessageItem }) {
  const t = useT();
  const still = useReducedMotion();
  const making = useTalk(({ voicing }) => voicing === item.messageId);
  const speaking = useSession(
    ({ voice: { next, current } }) =>
      Boolean(item.audioUrl) && (next ?? current)?.audioStreamPath === item.audioUrl,
  );
  return (
    <Pressable
      label={t('播放语音')}
      onPress={() => playFocusDialogueMessageVoice(talk, item)}
      hitSlop={8}
      style={styles.button}
    >
      <Animated.View style={[styles.icon, !still && (making ? turning : speaking && pulsing)]}>
        {making ? <LoadingOneIcon /> : <VoiceMessageIcon />}
      </Animated.View>
    </Pressable>
  );
}

const styles = {
  button: { width: 20, height: 20, alignItems: 'center', justifyContent: 'center' },
  icon: { width: 14, height: 14, opacity: 0.8 },
} as const;

const turning = {
  opacity: 1,
  animationName: { to: { transform: [{ rotate: '360deg' }] } },
  animationDuration: 900,
  animationIterationCount: 'infinite',
  animationTimingFunction: 'linear',
} as const;

const pulsing = {
  animationName: { from: { opacity: 0.8 }, to: { opacity: 0.35 } },
  animationDuration: 760,
  animationDirection: 'alternate',
  animationIterationCount: 'infinite',
  animationTimingFunction: 'ease-in-out',
} as const;
