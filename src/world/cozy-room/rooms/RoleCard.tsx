/*
 * Draws one companion as a card that can be pressed as a whole, with portrait, name, status and a
 * mark on the one visited last. It reads its own status and the last visited id from the rooms
 * store. A press goes to selectRole, and the store's new selection then leads on to the loading
 * view.
 */
import { StyleSheet, View } from 'react-native';
import { AvatarWithFallback } from '@/companions';
import type { AgentRecord } from '@/core/api/companions';
import { resolveAgentAvatarUri } from '@/core/companion-media';
import { useOwnText } from '@/core/texts/use-texts';
import {
  Icon,
  Pressable,
  Text,
  UI_COLORS,
  UI_RADIUS,
  UI_SHADOW,
  UI_SPACE,
  UI_TINTS,
  useWindowSize,
} from '@/ui';
import { type Rooms, selectRole } from './rooms';
import { useRoomsState } from './use-rooms';

/**
 * Narrower windows get a portrait of 92 instead of 116, and the enter chip moves from beside the
 * name to a line of its own.
 */
const WIDE = 370;

/** Somebody looks out of the arched door. */
export function RoleCard({ rooms, role }: { rooms: Rooms; role: AgentRecord }) {
  const ownText = useOwnText();
  const compact = useWindowSize().width < WIDE;
  // The id is converted first, because recent is a number and a strict comparison with a string
  // would fail.
  const isRecent = useRoomsState(rooms, (state) => state.recent === Number(role.id));
  // Statuses are kept under the id as a string. The selector picks one text, so new statuses wake
  // this subscription only when this companion's own text has changed.
  const status = useRoomsState(rooms, (state) => state.statuses[String(role.id)]);
  // An empty nickname counts as none, which ?? would not do.
  const name = role.nickname || ownText('未命名角色');
  const size = compact ? 92 : 116;
  // Built once and placed in one of two spots, depending on compact. It has no press handler of
  // its own; the card around it takes the press.
  const enter = (
    <View style={[styles.enter, isRecent && styles.green]}>
      <Text kind="caption" bold>
        {ownText('进入小屋')}
      </Text>
      <Icon name="next" size={14} />
    </View>
  );
  return (
    <Pressable
      label={ownText('进入{{name}}的小屋', { name })}
      onPress={() => selectRole(rooms, Number(role.id))}
      style={[styles.card, isRecent && styles.recent]}
    >
      <View style={[styles.door, { width: size, height: size }]}>
        <AvatarWithFallback uri={resolveAgentAvatarUri(role)} style={styles.portrait} />
      </View>
      <View style={styles.words}>
        {isRecent && (
          <View style={styles.badge}>
            <Text kind="caption" bold>
              {ownText('最近进入')}
            </Text>
          </View>
        )}
        <View style={styles.head}>
          <Text kind="sectionTitle" lines={1}>
            {name}
          </Text>
          {!compact && enter}
        </View>
        {compact && enter}
        <View style={styles.status}>
          <Icon name="house" size={16} color={UI_COLORS.textSecondary} />
          <Text kind="caption" tone="secondary" lines={2} style={styles.line}>
            {status || ownText('等待你回家')}
          </Text>
        </View>
      </View>
    </Pressable>
  );
}

/**
 * Each card has a border of 2 in the colour of its surface, so marking the recent one only changes
 * a colour and moves nothing. The door clips the portrait to its arch: a radius of 58 is half of
 * the full width of 116, which makes the top a half circle. In words, minWidth 0 lets the column
 * shrink, so that a long name is cut instead of pushing the card wider.
 */
const styles = StyleSheet.create({
  card: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 14,
    padding: 14,
    borderWidth: 2,
    borderColor: UI_COLORS.surface,
    borderRadius: UI_RADIUS.lg,
    backgroundColor: UI_COLORS.surface,
    ...UI_SHADOW.sm,
  },
  recent: { borderColor: UI_COLORS.accent },
  door: {
    overflow: 'hidden',
    borderWidth: 5,
    borderColor: '#F0DDBD',
    borderTopLeftRadius: 58,
    borderTopRightRadius: 58,
    borderBottomLeftRadius: 12,
    borderBottomRightRadius: 12,
    backgroundColor: '#F1F5DA',
  },
  portrait: { width: '100%', height: '100%' },
  words: { flex: 1, minWidth: 0, gap: UI_SPACE.xs, alignItems: 'flex-start' },
  badge: {
    paddingHorizontal: 10,
    paddingVertical: 4,
    borderRadius: UI_RADIUS.pill,
    backgroundColor: UI_TINTS.gift,
  },
  head: {
    alignSelf: 'stretch',
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: UI_SPACE.xs,
  },
  enter: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 2,
    paddingLeft: 12,
    paddingRight: 8,
    paddingVertical: 7,
    borderRadius: UI_RADIUS.pill,
    backgroundColor: UI_COLORS.surfaceMuted,
  },
  green: { backgroundColor: UI_COLORS.accent },
  status: { alignSelf: 'stretch', flexDirection: 'row', gap: 6 },
  line: { flex: 1 },
});
