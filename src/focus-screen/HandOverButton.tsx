/*
 * Draws the pill that opens the rebate mode and tells by icon, colour and words whether the phone
 * is kept. That comes from the session, while the ink's dusk decides whether the coloured layer
 * behind the words is seen. With the layer faded out, the quiet ground of the button remains.
 */
import { StyleSheet, View } from 'react-native';
import Animated, { css, useReducedMotion } from 'react-native-reanimated';
import { useT } from '@/core/texts/use-texts';
import { focusEngine, isWorking, openRebateMode } from '@/focus-engine';
import {
  Icon,
  moves,
  Pressable,
  Text,
  UI_COLORS,
  UI_INTERACTION,
  UI_RADIUS,
  UI_SHADOW,
  UI_TINTS,
  useInk,
} from '@/ui';
import { useSession } from './use-session';

/** The way to the companion that keeps the phone, or may. One that sleeps there breathes. */
export function HandOverButton() {
  const t = useT();
  const isKept = useSession((session) => session.rebateModeEnabled);
  // Breathing needs a kept phone, this screen in front, no work going on and no wish for reduced
  // motion. If one of them fails, the style and its animation are dropped.
  const isSeen = useSession((session) => session.screenFocused && !isWorking(session));
  const reducedMotion = useReducedMotion();
  const ink = useInk();
  return (
    <Animated.View style={isKept && isSeen && !reducedMotion && styles.breathing}>
      <Pressable
        label={isKept ? t('交手机（已交）') : t('交手机（未交）')}
        onPress={() => openRebateMode(focusEngine)}
        hitSlop={UI_INTERACTION.iconHitSlop}
        style={styles.button}
      >
        {/* In a session it is only told, and doesn't call. */}
        <Animated.View
          aria-hidden
          style={[
            styles.calls,
            isKept && styles.kept,
            moves('dim', 'opacity'),
            { opacity: ink.dusk === 'lamp' ? 0 : 1 },
          ]}
        />
        <View>
          <Icon name={isKept ? 'moon' : 'phone'} size={18} color={ink.text} />
        </View>
        <Text kind="caption" bold>
          {isKept ? t('交手机中') : t('交手机')}
        </Text>
      </Pressable>
    </Animated.View>
  );
}

/**
 * Made with css.create because breathing holds keyframes. Its six runs alternate, so they take 6 ×
 * 950 = 5700 ms and the last one ends at full opacity and size. An odd number would end at 0.68
 * and jump back.
 */
const styles = css.create({
  button: {
    height: 36,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 6,
    paddingHorizontal: 12,
    borderRadius: UI_RADIUS.pill,
    backgroundColor: UI_TINTS.lampQuiet,
  },
  calls: {
    ...StyleSheet.absoluteFill,
    borderRadius: UI_RADIUS.pill,
    backgroundColor: UI_COLORS.page,
    ...UI_SHADOW.sm,
  },
  kept: { backgroundColor: UI_COLORS.accent },
  breathing: {
    animationName: {
      from: { opacity: 1, transform: [{ scale: 1 }] },
      to: { opacity: 0.68, transform: [{ scale: 0.97 }] },
    },
    animationDuration: 950,
    animationIterationCount: 6, // three breaths: what moves for ever at the edge of the eye disturbs
    animationDirection: 'alternate',
    animationTimingFunction: 'ease-in-out',
  },
});
