import { StyleSheet, View } from 'react-native';
import { Icon, type IconName } from './Icon';
import { useInk } from './ink';
import { Pressable } from './Pressable';
import { Text } from './Text';
import { UI_COLORS, UI_RADIUS, UI_TINTS } from './tokens';

interface RoundButtonProps {
  label: string;
  onPress: () => void;
  /** While a session runs: giving up is there, it doesn't call. */
  quiet?: boolean;
  disabled?: boolean;
}

/** The one big button of a session. */
export function RoundButton({ label, onPress, quiet = false, disabled = false }: RoundButtonProps) {
  return (
    <Pressable
      onPress={onPress}
      disabled={disabled}
      style={[styles.round, quiet && styles.quiet, disabled && styles.disabled]}
    >
      <Text centred shrink={0.6} style={[styles.label, quiet && { color: UI_COLORS.page }]}>
        {label}
      </Text>
    </Pressable>
  );
}

interface TileButtonProps {
  icon: IconName;
  label: string;
  onPress: () => void;
  disabled?: boolean;
}

/** Stands beside the round one, with its outline only. */
export function TileButton({ icon, label, onPress, disabled = false }: TileButtonProps) {
  const ink = useInk();
  return (
    <Pressable
      onPress={onPress}
      disabled={disabled}
      style={[styles.tile, { borderColor: ink.line }, disabled && styles.disabled]}
    >
      <View>
        <Icon name={icon} size={22} color={ink.text} />
      </View>
      <Text kind="caption" bold centred shrink={0.8}>
        {label}
      </Text>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  round: {
    width: 100,
    height: 100,
    borderRadius: 50,
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: 10,
    backgroundColor: UI_COLORS.accent,
  },
  quiet: { backgroundColor: UI_TINTS.lampRunning },
  label: { fontSize: 20, lineHeight: 24, fontWeight: '700', color: UI_COLORS.textPrimary },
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
  disabled: { opacity: 0.45 },
});
