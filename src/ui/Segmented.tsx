/*
 * Draws a row of tabs with a plate that slides behind the chosen one. The parent holds the value:
 * a tap merely reports the option's value through `onChange`, and the plate moves when the new
 * `value` comes back down.
 */
import { StyleSheet, View } from 'react-native';
import Animated from 'react-native-reanimated';
import { useInk } from './ink';
import { Pressable } from './Pressable';
import { Text } from './Text';
import { UI_COLORS, UI_RADIUS, UI_SHADOW } from './tokens';

interface SegmentedProps<Value> {
  /**
   * The values serve as React keys too, so they must differ from one another.
   */
  options: readonly { value: Value; label: string }[];
  value: Value;
  onChange: (value: Value) => void;
}

/** One of a few, side by side. */
export function Segmented<Value extends string | number>({
  options,
  value,
  onChange,
}: SegmentedProps<Value>) {
  const ink = useInk();
  // A value that is not among the options gives -1, and then no plate is drawn.
  const chosen = options.findIndex((option) => option.value === value);
  return (
    <View role="tablist" style={[styles.track, { backgroundColor: ink.quiet }]}>
      {chosen >= 0 && (
        <View style={styles.way}>
          <Animated.View
            style={[
              styles.plate,
              sliding,
              {
                width: `${100 / options.length}%`,
                transform: [{ translateX: `${chosen * 100}%` }],
              },
            ]}
          />
        </View>
      )}
      {options.map((option) => (
        <Pressable
          key={option.value}
          role="tab"
          aria-selected={option.value === value}
          onPress={() => onChange(option.value)}
          hitSlop={4}
          style={styles.part}
        >
          <Text
            bold={option.value === value}
            centred
            shrink={0.8}
            style={option.value === value && { color: UI_COLORS.textPrimary }}
          >
            {option.label}
          </Text>
        </Pressable>
      ))}
    </View>
  );
}

/**
 * The shift is in percent of the plate's own width, which is one part. With four options and the
 * third chosen, the plate is 25% wide and moves by 200%, to the middle of the track.
 */
const sliding = { transitionProperty: 'transform', transitionDuration: 200 } as const;

/**
 * The insets of `way` equal the track's padding of 4; if one changes without the other, plate and
 * labels no longer line up.
 */
const styles = StyleSheet.create({
  track: { flexDirection: 'row', height: 44, borderRadius: UI_RADIUS.pill, padding: 4 },
  way: { position: 'absolute', top: 4, bottom: 4, left: 4, right: 4 },
  plate: {
    height: '100%',
    borderRadius: UI_RADIUS.pill,
    backgroundColor: UI_COLORS.surface,
    ...UI_SHADOW.sm,
  },
  part: { flex: 1, alignItems: 'center', justifyContent: 'center', paddingHorizontal: 8 },
});
