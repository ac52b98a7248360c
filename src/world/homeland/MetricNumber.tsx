/*
 * Shows a formatted number as a row of narrow windows, each with a strip of ten digits behind it
 * that slides to the right one. The keys decide what moves: a sign that stays the same keeps its
 * element, a changed one is mounted anew and rolls in. Screen readers get the whole text once.
 */
import { StyleSheet, View } from 'react-native';
import Animated, { linear } from 'react-native-reanimated';
import { Text } from '@/ui';
import { useArrival } from '@/ui/place/motion';
import { springCurve } from '@/ui/spring';

/**
 * The order matters, since a digit is also the number of slots by which its strip is moved up.
 */
const DIGITS = [0, 1, 2, 3, 4, 5, 6, 7, 8, 9];
const SLOT = { width: 31, height: 45 };
const SIGN_WIDTH = 14;

const MASS = 0.7;
/**
 * Dividing by the mass gives the equal spring of mass 1: about 371.4 and 37.1.
 */
const { points, milliseconds } = springCurve({ stiffness: 260 / MASS, damping: 26 / MASS });
const spring = linear(...points);

/** A total whose changed digits roll into their places, the last one first. */
export function MetricNumber({ text, width }: { text: string; width: number }) {
  const signs = [...text];
  // "1,234" takes 4 * 31 + 14 = 138 points, so at a width of 100 the row shrinks to about 0.72; it
  // is never enlarged.
  const wide = signs.reduce((sum, sign) => sum + (isDigit(sign) ? SLOT.width : SIGN_WIDTH), 0);
  return (
    <View
      accessible
      role="img"
      aria-label={text}
      style={[styles.row, { transform: [{ scale: Math.min(1, width / wide) }] }]}
    >
      {signs.map((sign, place) => {
        // From "1,234" to "1,235" just the last key changes, and that digit rolls from (35 + 52) %
        // 10 = 7 to 5 without delay. A longer number changes the length in every key, so all its
        // digits roll.
        const key = `${signs.length} ${place} ${sign}`;
        return isDigit(sign) ? (
          <MetricDigitRoller
            key={key}
            digit={Number(sign)}
            start={(7 * signs.length + 13 * place) % 10}
            delay={(signs.length - 1 - place) * 20}
          />
        ) : (
          <Text key={key} aria-hidden allowFontScaling={false} style={[styles.digit, styles.sign]}>
            {sign}
          </Text>
        );
      })}
    </View>
  );
}

const isDigit = (sign: string) => /\d/.test(sign);

interface RollerProps {
  digit: number;
  /** The digit that it rolls from. */
  start: number;
  delay: number;
}

function MetricDigitRoller({ digit, start, delay }: RollerProps) {
  const showing = (shown: number) => ({ transform: [{ translateY: -shown * SLOT.height }] });
  // The strip rests at its digit; this adds the way there from the start digit.
  const rolls = useArrival(showing(start), milliseconds, { delay, curve: spring });
  return (
    <View style={styles.slot} aria-hidden>
      <Animated.View style={[showing(digit), rolls]}>
        {DIGITS.map((each) => (
          <Text key={each} allowFontScaling={false} style={styles.digit}>
            {each}
          </Text>
        ))}
      </Animated.View>
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', justifyContent: 'center' },
  slot: { ...SLOT, overflow: 'hidden' },
  digit: {
    height: SLOT.height,
    fontSize: 49,
    lineHeight: SLOT.height,
    fontWeight: '700',
    fontVariant: ['tabular-nums'],
    textAlign: 'center',
  },
  sign: { paddingHorizontal: 0.9 },
});
