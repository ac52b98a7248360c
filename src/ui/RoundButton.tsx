import { ActivityIndicator, StyleSheet, View } from 'react-native';
import Animated from 'react-native-reanimated';
import { Icon, type IconName } from './Icon';
import { useInk } from './ink';
import { Pressable } from './Pressable';
import { moves } from './place';
import { Skin } from './Skin';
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
  /** And still less during a rest, when it is light again. */
  pale?: boolean;
  /** A spinner takes the label's place, and taps do nothing. */
  busy?: boolean;
}

/** The one big button of a session. */
export function RoundButton({
  label,
  onPress,
  quiet = false,
  pale = false,
  busy = false,
}: RoundButtonProps) {
  const size = useWindowSize().height > LOW ? 100 : 92;
  const colour = quiet && !pale ? UI_COLORS.page : UI_COLORS.textPrimary;
  return (
    <Pressable
      onPress={busy ? undefined : onPress} // disabled, it would lose the focus
      label={label}
      aria-busy={busy}
      hitSlop={10}
      style={[styles.round, { width: size, height: size }]}
    >
      <View style={styles.discs} aria-hidden>
        <Animated.View style={[styles.quiet, changing, { opacity: quiet ? 1 : 0 }]} />
        <Animated.View style={[styles.pale, changing, { opacity: pale ? 1 : 0 }]} />
      </View>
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
}

/** Stands beside the round one; under the lamp only its outline is left. */
export function TileButton({ icon, label, onPress }: TileButtonProps) {
  const ink = useInk();
  const low = useWindowSize().height <= LOW;
  return (
    <Pressable
      onPress={onPress}
      style={[
        styles.tile,
        low && styles.low,
        !ink.dusk && (ink.ground === 'lamp' ? { borderColor: ink.line } : styles.raised),
        ink.dusk && styles.clear,
      ]}
    >
      {ink.dusk && (
        <View style={styles.skin}>
          <Skin radius={UI_RADIUS.lg} />
        </View>
      )}
      <View>
        <Icon name={icon} size={22} color={ink.text} />
      </View>
      <Text kind="caption" bold centred lines={2} shrink={0.8} style={styles.name}>
        {label}
      </Text>
    </Pressable>
  );
}

const changing = moves('line', 'opacity');

const around = (inset: number) =>
  ({ position: 'absolute', inset, borderRadius: 50 - inset }) as const;

const styles = StyleSheet.create({
  round: {
    borderRadius: 50,
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: 5,
    backgroundColor: UI_COLORS.accent,
  },
  discs: { ...StyleSheet.absoluteFill, pointerEvents: 'none' },
  // Each covers the edge of the one below.
  quiet: { ...around(-0.6), backgroundColor: UI_TINTS.lampRunning },
  pale: { ...around(-1.2), backgroundColor: '#E6EACB' },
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
  clear: { borderColor: 'transparent' },
  skin: { position: 'absolute', inset: -1.5 },
  name: { lineHeight: 14 }, // two lines of a long language fit
  low: { width: 88, height: 56 },
  raised: { borderColor: UI_COLORS.surface, backgroundColor: UI_COLORS.surface },
});
