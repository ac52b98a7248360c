import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { Icon, type IconName } from './Icon';
import { useInk } from './ink';
import { Pressable } from './Pressable';
import { Text } from './Text';
import { UI_COLORS, UI_RADIUS, UI_TINTS } from './tokens';
import { useWindowSize } from './window-size';

/** Windows up to this height have smaller ones. */
const LOW = 820;

interface RoundButtonProps {
  label: string;
  onPress: () => void;
  /** While a session runs: giving up is there, it doesn't call. */
  quiet?: boolean;
  /** A spinner takes the label's place, and taps do nothing. */
  busy?: boolean;
  disabled?: boolean;
}

/** The one big button of a session. */
export function RoundButton({
  label,
  onPress,
  quiet = false,
  busy = false,
  disabled = false,
}: RoundButtonProps) {
  const size = useWindowSize().height > LOW ? 100 : 92;
  const colour = quiet ? UI_COLORS.page : UI_COLORS.textPrimary;
  return (
    <Pressable
      onPress={busy ? undefined : onPress} // disabled, it would lose the focus
      label={label}
      disabled={disabled}
      aria-busy={busy}
      hitSlop={10}
      style={[
        styles.round,
        { width: size, height: size },
        quiet && styles.quiet,
        disabled && styles.disabled,
      ]}
    >
      {busy ? (
        <ActivityIndicator color={colour} />
      ) : (
        <Text centred shrink={0.6} style={[styles.label, { color: colour }]}>
          {label}
        </Text>
      )}
    </Pressable>
  );
}

interface TileButtonProps {
  icon: IconName;
  label: string;
  onPress: () => void;
  disabled?: boolean;
}

/** Stands beside the round one; under the lamp only its outline is left. */
export function TileButton({ icon, label, onPress, disabled = false }: TileButtonProps) {
  const ink = useInk();
  const low = useWindowSize().height <= LOW;
  return (
    <Pressable
      onPress={onPress}
      disabled={disabled}
      style={[
        styles.tile,
        low && styles.low,
        ink.ground === 'lamp' ? { borderColor: ink.line } : styles.raised,
        disabled && styles.disabled,
      ]}
    >
      <View>
        <Icon name={icon} size={22} color={ink.text} />
      </View>
      <Text kind="caption" bold centred lines={2} shrink={0.8} style={styles.name}>
        {label}
      </Text>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  round: {
    borderRadius: 50,
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: 5,
    backgroundColor: UI_COLORS.accent,
  },
  quiet: { backgroundColor: UI_TINTS.lampRunning },
  label: { fontSize: 20, lineHeight: 24, fontWeight: '700' },
  tile: {
    width: 94,
    height: 60,
    alignItems: 'center',
    justifyContent: 'center',
    gap: 2,
    paddingHorizontal: 4,
    borderWidth: 1.5,
    borderRadius: UI_RADIUS.lg,
  },
  name: { lineHeight: 14 }, // two lines of a long language fit
  low: { width: 88, height: 56 },
  raised: { borderColor: UI_COLORS.surface, backgroundColor: UI_COLORS.surface },
  disabled: { opacity: 0.45 },
});
