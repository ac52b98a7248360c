/*
 * Shows a label with an optional hint and a switch, and takes a press anywhere on the row. It
 * holds no state: a press hands the opposite of `value` to `onChange`, and the thumb moves only
 * once the parent passes the new value back.
 */
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import Animated from 'react-native-reanimated';
import { useInk } from './ink';
import { Pressable } from './Pressable';
import { Text } from './Text';
import { UI_COLORS, UI_SPACE } from './tokens';

interface SwitchRowProps {
  label: string;
  /** A second, smaller line. */
  hint?: string;
  value: boolean;
  onChange: (value: boolean) => void;
  disabled?: boolean;
  style?: StyleProp<ViewStyle>;
}

/** The whole row is the switch. */
export function SwitchRow({
  label,
  hint,
  value,
  onChange,
  disabled = false,
  style,
}: SwitchRowProps) {
  const ink = useInk();
  // Only the off track depends on the ground; the on track has the accent colour on both.
  const off = ink.ground === 'lamp' ? ink.line : '#DCDDD3';
  return (
    <Pressable
      role="switch"
      label={label}
      aria-checked={value}
      disabled={disabled}
      onPress={() => onChange(!value)}
      style={[styles.row, disabled && styles.disabled, style]}
    >
      <View style={styles.words}>
        <Text>{label}</Text>
        {hint && (
          <Text kind="caption" tone="secondary">
            {hint}
          </Text>
        )}
      </View>
      <View style={[styles.track, { backgroundColor: value ? UI_COLORS.accent : off }]}>
        <Animated.View
          style={[styles.thumb, sliding, { transform: [{ translateX: value ? 18 : 0 }] }]}
        />
      </View>
    </Pressable>
  );
}

/**
 * Only the thumb slides; the colour of the track changes at once.
 */
const sliding = { transitionProperty: 'transform', transitionDuration: 160 } as const;

/**
 * The thumb's way follows from these sizes: 46 wide, less 3 of padding on both sides and 22 of
 * thumb, leaves 18, the shift used when the switch is on. Change one and the others must follow.
 */
const styles = StyleSheet.create({
  row: {
    minHeight: 56,
    flexDirection: 'row',
    alignItems: 'center',
    gap: UI_SPACE.sm,
    paddingVertical: UI_SPACE.xs,
  },
  words: { flex: 1 },
  track: { width: 46, height: 28, borderRadius: 14, padding: 3 },
  thumb: { width: 22, height: 22, borderRadius: 11, backgroundColor: UI_COLORS.surface },
  disabled: { opacity: 0.45 },
});
