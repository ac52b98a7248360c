/*
 * Shows the state of the handed-over phone in a companion's card: a chip for the mode, the
 * companion's words, and two tiles that lead to unlocking and to the whitelist. Everything comes
 * from the shared rebate state through narrow selectors, and presses go out through the callbacks.
 * The countdown sits in a component with its own subscriptions, so its ticks don't have to redraw
 * the card.
 */
import { StyleSheet, View } from 'react-native';
import { portraitOf } from '@/core/companion-media';
import { useT } from '@/core/texts/use-texts';
import { formatRebateDuration } from '@/focus-engine';
import {
  Avatar,
  Chip,
  CompanionCard,
  Icon,
  Pressable,
  Shoot,
  Text,
  UI_COLORS,
  UI_RADIUS,
  UI_SPACE,
} from '@/ui';
import { modeOf } from './rebate-mode';
import { useRebate, useRebateState } from './use-rebate';

interface StatusCardProps {
  /** Where the companion stands, from the card's left edge. */
  tail: number;
  /**
   * Reachable in idle too, even without credit; the tile is shut while busy, during an unlock, and
   * when locked with no credit left.
   */
  onUnlock: () => void;
  onWhitelist: () => void;
}

/** Who has the phone, what he says to it, and what it still can. */
export function StatusCard({ tail, onUnlock, onWhitelist }: StatusCardProps) {
  const t = useT();
  const { name, params } = useRebate();
  const mode = useRebateState(modeOf);
  // A line from the state takes precedence over the standing words of the mode.
  const line = useRebateState((state) => state.line);
  // Covers both a missing unlock and an empty purpose. Selecting the text alone keeps the ticking
  // seconds from redrawing the card.
  const purpose = useRebateState(({ unlock }) => unlock?.purpose) || t('使用手机');
  const credit = useRebateState((state) => state.creditSeconds);
  const busy = useRebateState((state) => state.busy);
  // An id that matches no group gives undefined, and the tile then says that nothing is chosen.
  const group = useRebateState(
    ({ groups, groupId }) => groups.find(({ id }) => id === groupId)?.name,
  );
  // All three texts are put together at each drawing and the mode picks one, so each must bear
  // being built in any mode; hence the fallback for the purpose.
  const words = {
    idle: t('今天要我接管手机吗？开启后，我会锁住非白名单 App。'),
    locked: t('非白名单 App 会被锁定。想继续专注就回任务，想拿回手机就发起要回。'),
    unlock: t('本次目的：{{var0}}。下面是本次临时解锁倒计时进度。', { var0: purpose }),
  }[mode];
  return (
    <CompanionCard
      name={t('手机交给“{{var0}}”', { var0: name })}
      nameLines={2}
      tail={tail}
      chip={
        <Chip
          kind={mode === 'unlock' ? 'gift' : 'plain'}
          label={{ idle: t('未开启'), locked: t('接管中'), unlock: t('解锁中') }[mode]}
          style={mode === 'locked' && styles.locked}
        />
      }
      style={styles.card}
    >
      <View style={styles.guide}>
        <Avatar name={name} picture={portraitOf(params.agent)} size={40} />
        <Text lines={3} style={styles.words} aria-live="polite">
          {line || words}
        </Text>
      </View>
      {mode === 'unlock' && <Meter />}
      <View style={styles.tiles}>
        <Tile
          label={t('可临时解锁')}
          value={formatRebateDuration(credit)}
          disabled={busy || mode === 'unlock' || (mode === 'locked' && credit === 0)}
          onPress={onUnlock}
        />
        <Tile
          label={t('当前白名单')}
          value={group || t('未选择')}
          disabled={busy}
          onPress={onWhitelist}
        />
      </View>
    </CompanionCard>
  );
}

/** Only this is drawn each second. */
function Meter() {
  const t = useT();
  // Zero stands in when the unlock has just ended and this is drawn once more before the card
  // removes it.
  const left = useRebateState(({ unlock }) => unlock?.remainingSeconds ?? 0);
  const all = useRebateState(({ unlock }) => unlock?.reservedSeconds ?? 0);
  // With 90 of 300 seconds left the ratio is 0.3. A reserved time of zero gives 0 and not a
  // division by zero.
  return (
    <View style={styles.meter}>
      <Shoot ratio={all > 0 ? left / all : 0} label={t('临时解锁中')} style={styles.shoot} />
      <Text kind="sectionTitle" style={styles.time}>
        {formatRebateDuration(left)}
      </Text>
    </View>
  );
}

interface TileProps {
  label: string;
  value: string;
  disabled: boolean;
  onPress: () => void;
}

/**
 * A disabled tile also loses its arrow, so it doesn't look as if it led anywhere.
 */
const Tile = ({ label, value, disabled, onPress }: TileProps) => (
  <Pressable
    onPress={onPress}
    disabled={disabled}
    style={[styles.tile, disabled && styles.disabled]}
  >
    <View style={styles.label}>
      <Text kind="caption" tone="secondary" lines={2} style={styles.words}>
        {label}
      </Text>
      {!disabled && <Icon name="next" size={14} color={UI_COLORS.textSecondary} />}
    </View>
    <Text kind="sectionTitle" lines={1} style={styles.time}>
      {value}
    </Text>
  </Pressable>
);

/**
 * Digits of equal width keep the countdown from jittering as it changes.
 */
const styles = StyleSheet.create({
  card: { marginHorizontal: UI_SPACE.md },
  locked: { backgroundColor: UI_COLORS.accentPale },
  guide: {
    minHeight: 44,
    flexDirection: 'row',
    alignItems: 'center',
    gap: UI_SPACE.sm,
    marginTop: UI_SPACE.xs,
    marginBottom: UI_SPACE.sm,
  },
  words: { flex: 1 },
  meter: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: UI_SPACE.xl,
    marginBottom: UI_SPACE.sm,
  },
  shoot: { flex: 1 },
  time: { fontVariant: ['tabular-nums'] },
  tiles: { flexDirection: 'row', gap: UI_SPACE.sm },
  tile: {
    flex: 1,
    justifyContent: 'space-between',
    paddingVertical: 10,
    paddingHorizontal: 14,
    borderRadius: UI_RADIUS.md,
    backgroundColor: UI_COLORS.surfaceMuted,
  },
  disabled: { opacity: 0.6 },
  label: { flexDirection: 'row', alignItems: 'center' },
});
