/*
 * Shows numbers as a wheel of five rows, the middle one being the choice, and acts as a single
 * slider for screen readers and keys. Taps, keys and accessibility actions merely scroll; the
 * scroll events then work out the entry and call `onChange`. The `shown` ref holds the entry the
 * wheel stands at, so a value that comes back from its own `onChange` scrolls nothing, while one
 * set from outside does.
 */
import { useLayoutEffect, useRef, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { haptics } from '@/platform/haptics';
import { useInk } from './ink';
import { Pressable } from './Pressable';
import { createTicks, entryAt, sliderKeys, snapping } from './snapping';
import { Text } from './Text';
import { UI_COLORS, UI_RADIUS } from './tokens';

interface TimeWheelProps {
  /** What it counts, for a screen reader. */
  label: string;
  /**
   * Must be distinct, as they serve as keys, and ascending, as the first and last are told as the
   * minimum and maximum.
   */
  values: number[];
  /** The one in the band. */
  value: number;
  /** In place of two digits. */
  textOf?: (value: number) => string;
  onChange: (value: number) => void;
}

const ROW = 36;
const twoDigits = (value: number) => String(value).padStart(2, '0');

/** Turns under a finger and always comes to rest on one of its values. */
export function TimeWheel({ label, values, value, textOf = twoDigits, onChange }: TimeWheelProps) {
  const ink = useInk();
  const wheel = useRef<ScrollView>(null);
  // A value that is not in the list gives -1 and is shown as entry 0, without `onChange` being
  // called for it.
  const wanted = Math.max(0, values.indexOf(value));
  // Stays as it was at the first render, so that the `contentOffset` prop does not change while
  // the wheel turns.
  const [first] = useState(wanted);
  const [ticks] = useState(() => createTicks(first, haptics.tick));
  /** Where the wheel itself stands: its own news must not pull it back under the finger. */
  const shown = useRef(-1);

  useLayoutEffect(() => {
    // The ref begins at -1, which no entry has, so the first run always scrolls.
    if (shown.current === wanted) return;
    // Noted before scrolling: the scroll event that follows finds the same entry and does not
    // report it as a choice.
    shown.current = wanted;
    wheel.current?.scrollTo({ y: wanted * ROW, animated: false });
  }, [wanted]);

  // Steps past an end stay there: with 24 values, entry 24 becomes 23 and scrolls to 828, and -1
  // becomes 0.
  const turn = (entry: number) =>
    wheel.current?.scrollTo({ y: Math.min(values.length - 1, Math.max(0, entry)) * ROW });
  const turned = (offset: number) => {
    const entry = entryAt(offset, ROW, values.length);
    ticks(entry);
    if (entry === shown.current) return;
    // Must precede `onChange`, whose new `value` makes the effect above compare `wanted` with it.
    // Many scroll events within one row thus lead to one call.
    shown.current = entry;
    onChange(values[entry]!);
  };

  return (
    <View
      accessible
      role="slider"
      aria-label={label}
      aria-valuemin={values[0]}
      aria-valuemax={values.at(-1)}
      aria-valuenow={value}
      accessibilityActions={[{ name: 'increment' }, { name: 'decrement' }]}
      onAccessibilityAction={({ nativeEvent }) =>
        turn(wanted + (nativeEvent.actionName === 'increment' ? 1 : -1))
      }
      {...sliderKeys((by) => turn(wanted + by), -1)}
      style={styles.window}
    >
      <View style={[styles.band, { backgroundColor: UI_COLORS.accent }]} />
      <ScrollView
        ref={wheel}
        aria-hidden // the slider tells it all
        tabIndex={-1}
        contentOffset={{ x: 0, y: first * ROW }}
        contentContainerStyle={styles.content}
        style={snapping.y}
        snapToInterval={ROW}
        decelerationRate="fast"
        overScrollMode="never"
        nestedScrollEnabled
        showsVerticalScrollIndicator={false}
        scrollEventThrottle={16}
        onScroll={({ nativeEvent }) => turned(nativeEvent.contentOffset.y)}
      >
        {values.map((one, entry) => (
          <Pressable
            key={one}
            tabIndex={-1}
            onPress={() => turn(entry)}
            style={[styles.row, snapping.entry]}
          >
            <Text
              style={[
                styles.number,
                one === value ? styles.chosen : { color: ink.secondText },
                one === value && { color: UI_COLORS.textPrimary },
              ]}
            >
              {textOf(one)}
            </Text>
          </Pressable>
        ))}
      </ScrollView>
    </View>
  );
}

/**
 * Two rows of padding at both ends let the first and the last value reach the band, which begins
 * 72 below the top of a window 180 high.
 */
const styles = StyleSheet.create({
  window: { flex: 1, height: 5 * ROW },
  band: {
    position: 'absolute',
    top: 2 * ROW,
    left: 0,
    right: 0,
    height: ROW,
    borderRadius: UI_RADIUS.md,
    pointerEvents: 'none',
  },
  content: { paddingVertical: 2 * ROW },
  row: { height: ROW, alignItems: 'center', justifyContent: 'center' },
  number: { fontSize: 18, lineHeight: 24, fontVariant: ['tabular-nums'] },
  chosen: { fontWeight: '700' },
});
