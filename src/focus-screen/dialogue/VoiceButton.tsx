/*
 * Shows whether a message is silent, having its voice made, or being spoken, and starts the voice
 * on a press. The making is known from the talk store by message id, the speaking from the
 * session's voice state by audio path. If both hold, the making decides icon and motion.
 */
import type { ReactNode } from 'react';
import Animated, { useReducedMotion } from 'react-native-reanimated';
import { useOwnText } from '@/core/texts/use-texts';
import { Pressable } from '@/ui';
import { useSession } from '../use-session';
import { LoadingOneIcon, VoiceMessageIcon } from './icons';
import type { MessageItem } from './list-items';
import { talk, useTalk } from './talk';
import { playFocusDialogueMessageVoice } from './voice';

/** Lets the companion say a message aloud. */
export function VoiceButton({ item }: { item: MessageItem }) {
  const ownText = useOwnText();
  const making = useTalk(({ voicing }) => voicing === item.messageId);
  // The next clip counts before the current one, so the sign moves on as soon as another is lined
  // up.
  const speaking = useSession(
    ({ voice: { next, current } }) =>
      item.audioUrl !== '' && (next ?? current)?.audioStreamPath === item.audioUrl,
  );
  return (
    <Pressable
      label={ownText('播放语音')}
      onPress={() => playFocusDialogueMessageVoice(talk, item)}
      hitSlop={8}
      style={styles.button}
    >
      {making || speaking ? (
        <AtWork motion={making ? turning : pulsing}>
          {making ? <LoadingOneIcon /> : <VoiceMessageIcon />}
        </AtWork>
      ) : (
        <VoiceMessageIcon color={AT_REST} />
      )}
    </Pressable>
  );
}

function AtWork({ motion, children }: { motion: object; children: ReactNode }) {
  const still = useReducedMotion();
  // With reduced motion the style is false, which React Native ignores: the icon changes but
  // doesn't move.
  return <Animated.View style={!still && motion}>{children}</Animated.View>;
}

const AT_REST = 'rgba(100, 100, 100, 0.8)';

const styles = {
  button: { width: 20, height: 20, alignItems: 'center', justifyContent: 'center' },
} as const;

const turning = {
  animationName: { to: { transform: [{ rotate: '360deg' }] } },
  animationDuration: 900,
  animationIterationCount: 'infinite',
  animationTimingFunction: 'linear',
} as const;

/**
 * Alternating runs fade out and back in, 1520 ms for both, without a jump at the seam.
 */
const pulsing = {
  animationName: { from: { opacity: 0.8 }, to: { opacity: 0.35 } },
  animationDuration: 760,
  animationDirection: 'alternate',
  animationIterationCount: 'infinite',
  animationTimingFunction: 'ease-in-out',
} as const;
