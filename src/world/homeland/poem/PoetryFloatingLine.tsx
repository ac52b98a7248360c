/*
 * Draws one line of a verse as a card that fades in when it mounts and fades out once `leaving` is
 * set. The row sets the height on the screen, while the card's transform carries the shift to the
 * side, the tilt and the scale. Both animations name only their hidden end, so the resting style
 * supplies the other one.
 */
import { StyleSheet, View } from 'react-native';
import Animated, {
  type CSSAnimationKeyframes,
  cubicBezier,
  useReducedMotion,
} from 'react-native-reanimated';
import { Text } from '@/ui';
import type { PoetryLinePosition } from './placing';
import { LEAVING_MS } from './verses';

interface LineProps {
  text: string;
  place: PoetryLinePosition;
  maxWidth: number;
  spread: number;
  /** It stands alone, and larger. */
  leads: boolean;
  leaving: boolean;
}

const cubicOut = cubicBezier(1 / 3, 1, 2 / 3, 1);

/** One line on its own leaf of paper. */
export function PoetryFloatingLine({ text, place, maxWidth, spread, leads, leaving }: LineProps) {
  const resting = { ...place, x: place.x * spread };
  // With reduced motion only the opacity differs, so the card fades where it stands.
  const away = { opacity: 0, ...(!useReducedMotion() && floating(resting, 0)) };
  return (
    <View style={[styles.row, { top: `${place.top}%` }]}>
      <Animated.View
        style={[
          styles.card,
          { maxWidth },
          floating(resting, 1),
          leaving ? goes(away) : comes(away),
        ]}
      >
        <Text centred bold={leads} style={leads ? styles.lead : styles.line}>
          {text}
        </Text>
      </Animated.View>
    </View>
  );
}

type Place = CSSAnimationKeyframes['from'];

const comes = (from: Place) =>
  ({
    animationName: { from },
    animationDuration: 850,
    animationTimingFunction: cubicOut,
    animationFillMode: 'backwards',
  }) as const;

/**
 * Lasts as long as `recite` waits between `onLeaving` and `onEnd`, and the forwards fill keeps the
 * card hidden until it is unmounted.
 */
const goes = (to: Place) =>
  ({
    animationName: { to },
    animationDuration: LEAVING_MS,
    animationTimingFunction: cubicOut,
    animationFillMode: 'forwards',
  }) as const;

/** From 0, not there yet, to 1. */
function floating({ x, rotate }: PoetryLinePosition, there: number) {
  // A hidden card has 65% of its shift and tilt: x 20 with spread 0.5 rests at 10 and starts from
  // 6.5, 8 points lower.
  const way = 0.65 + 0.35 * there;
  return {
    transform: [
      { translateX: x * way },
      { translateY: 8 * (1 - there) },
      { rotate: `${rotate * way}deg` },
      { scale: 0.96 + 0.04 * there },
    ],
  };
}

const styles = StyleSheet.create({
  row: { position: 'absolute', left: 0, right: 0, alignItems: 'center' },
  card: {
    paddingVertical: 10,
    paddingHorizontal: 16,
    borderRadius: 18,
    backgroundColor: 'rgba(226, 236, 180, 0.78)',
  },
  line: { fontSize: 15, lineHeight: 22 },
  lead: { fontSize: 18, lineHeight: 24 },
});
