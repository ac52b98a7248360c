import Animated, { css, useReducedMotion } from 'react-native-reanimated';
import { useT } from '@/core/texts/use-texts';
import { focusEngine, isWorking, openRebateMode } from '@/focus-engine';
import { Icon, Pressable, Text, UI_COLORS, UI_INTERACTION, UI_RADIUS, UI_SHADOW } from '@/ui';
import { useSession } from './use-session';

/** The way to the companion that keeps the phone, or may. It breathes while the phone sleeps there. */
export function HandOverButton() {
  const t = useT();
  const isKept = useSession((session) => session.rebateModeEnabled);
  const isSeen = useSession((session) => session.screenFocused && !isWorking(session));
  const reducedMotion = useReducedMotion();
  return (
    <Animated.View style={isKept && isSeen && !reducedMotion && styles.breathing}>
      <Pressable
        label={isKept ? t('交手机（已交）') : t('交手机（未交）')}
        onPress={() => openRebateMode(focusEngine)}
        hitSlop={UI_INTERACTION.iconHitSlop}
        style={[styles.button, isKept && styles.kept]}
      >
        <Icon name={isKept ? 'moon' : 'phone'} size={18} color={UI_COLORS.textPrimary} />
        <Text kind="caption" bold style={styles.words}>
          {isKept ? t('交手机中') : t('交手机')}
        </Text>
      </Pressable>
    </Animated.View>
  );
}

const styles = css.create({
  button: {
    height: 36,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 6,
    paddingHorizontal: 12,
    borderRadius: UI_RADIUS.pill,
    backgroundColor: UI_COLORS.page,
    ...UI_SHADOW.sm,
  },
  kept: { backgroundColor: UI_COLORS.accent },
  words: { color: UI_COLORS.textPrimary },
  breathing: {
    animationName: {
      from: { opacity: 1, transform: [{ scale: 1 }] },
      to: { opacity: 0.68, transform: [{ scale: 0.97 }] },
    },
    animationDuration: 950,
    animationIterationCount: 'infinite',
    animationDirection: 'alternate',
    animationTimingFunction: 'ease-in-out',
  },
});
