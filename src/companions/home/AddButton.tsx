/*
 * Shows a round plus button that can draw attention to itself. While hinting is set, and the
 * system doesn't ask for reduced motion, the plus nods and two hearts float beside it. Otherwise
 * the plus is still and the hearts aren't rendered at all.
 */
import { StyleSheet, View } from 'react-native';
import Animated, { useReducedMotion } from 'react-native-reanimated';
import { Icon, Pressable, Text, UI_COLORS } from '@/ui';
import { floatingLeft, floatingRight, nodding } from './hint-motion';
import { PORTRAIT } from './stage';

interface AddButtonProps {
  label: string;
  /** Nobody is here yet whom the user has made. */
  hinting: boolean;
  onPress: () => void;
}

export function AddButton({ label, hinting, onPress }: AddButtonProps) {
  // The hook stands first so that it runs on each render; after hinting it would be skipped at
  // times, which React doesn't allow.
  const moving = !useReducedMotion() && hinting;
  return (
    <Pressable label={label} onPress={onPress} style={styles.disc}>
      <Animated.View style={moving && nodding}>
        <Icon name="plus" size={28} />
      </Animated.View>
      {moving && (
        <View style={styles.hearts} aria-hidden>
          <Heart motion={floatingLeft} />
          <Heart motion={floatingRight} />
        </View>
      )}
    </Pressable>
  );
}

/**
 * Takes its motion from outside, so one component serves both sides.
 */
const Heart = ({ motion }: { motion: typeof floatingLeft }) => (
  <Animated.View style={motion}>
    <Text allowFontScaling={false} style={styles.heart}>
      ♥
    </Text>
  </Animated.View>
);

/**
 * Half of PORTRAIT as the radius makes the disc a circle. The hearts cover it without taking
 * touches, so a press still reaches the button.
 */
const styles = StyleSheet.create({
  disc: {
    width: PORTRAIT,
    height: PORTRAIT,
    marginRight: 12,
    borderRadius: PORTRAIT / 2,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: UI_COLORS.page,
  },
  hearts: {
    ...StyleSheet.absoluteFill,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 4,
    pointerEvents: 'none',
  },
  heart: { fontSize: 12, lineHeight: 14, color: UI_COLORS.accentWarm },
});
