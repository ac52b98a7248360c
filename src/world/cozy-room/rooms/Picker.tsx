/*
 * Lists the companions whose rooms can be entered, the one visited last on top. The list, its
 * header, its empty state and its failure line each subscribe to the parts of the rooms store they
 * need, so they change independently. Pressing a card sets the selected companion in that store,
 * which makes CozyRoomScreen leave this view.
 */
import { ActivityIndicator, FlatList, Image, StyleSheet, View } from 'react-native';
import { cozyRoomPictures } from '@/assets/cozy-room';
import type { AgentRecord } from '@/core/api/companions';
import { navigate } from '@/core/navigation';
import { useOwnText } from '@/core/texts/use-texts';
import {
  BackButton,
  Button,
  Icon,
  Pressable,
  Text,
  UI_COLORS,
  UI_RADIUS,
  UI_SPACE,
  useInsets,
} from '@/ui';
import { Paper } from './Paper';
import { RoleCard } from './RoleCard';
import { leaveRoom, loadRoles, type Rooms } from './rooms';
import { useRoomsState } from './use-rooms';

/** Everybody who lives here, and what they are doing. */
export function Picker({ rooms }: { rooms: Rooms }) {
  const roles = useRoomsState(rooms, (state) => state.roles);
  const recent = useRoomsState(rooms, (state) => state.recent);
  // Ids are turned into numbers because recent is one. The two filters built on this move the last
  // visited to the front and keep the order of the others: with 8 visited last, 7, 8, 9 becomes 8,
  // 7, 9. When recent is null nobody matches and the order stays as loaded.
  const wasVisited = ({ id }: AgentRecord) => Number(id) === recent;
  const { top, bottom } = useInsets();
  return (
    <Paper>
      <FlatList
        data={[...roles.filter(wasVisited), ...roles.filter((role) => !wasVisited(role))]}
        keyExtractor={({ id }) => String(id)}
        renderItem={({ item }) => <RoleCard rooms={rooms} role={item} />}
        ItemSeparatorComponent={Gap}
        ListHeaderComponent={<Header rooms={rooms} />}
        ListEmptyComponent={<NobodyYet rooms={rooms} />}
        ListFooterComponent={<Failure rooms={rooms} />}
        contentContainerStyle={{
          paddingTop: Math.max(top, 8) + 4,
          paddingBottom: bottom + UI_SPACE.xl,
          paddingHorizontal: UI_SPACE.md,
        }}
      />
    </Paper>
  );
}

/**
 * A separator stands only between two cards, so the first and the last get no extra space.
 */
const Gap = () => <View style={{ height: UI_SPACE.sm }} />;

function Header({ rooms }: { rooms: Rooms }) {
  const ownText = useOwnText();
  const count = useRoomsState(rooms, (state) => state.roles.length);
  // Only the first load counts as reading. Later loads leave rolesLoaded true, so the number of
  // companions stays on show while they run.
  const reading = useRoomsState(rooms, (state) => state.loadingRoles && !state.rolesLoaded);
  return (
    <View style={styles.header}>
      <BackButton variant="plain" onPress={() => leaveRoom(rooms)} style={styles.back} />
      <View style={styles.title}>
        <Text kind="display" role="heading">
          {ownText('选择入住角色')}
        </Text>
        <Text tone="secondary">{ownText('去喜欢的角色小屋，一起专注与生活')}</Text>
      </View>
      <View style={styles.heading}>
        <Icon name="house" size={20} />
        <Text bold style={styles.grows}>
          {ownText('最近相伴')}
        </Text>
        <Text tone="secondary">
          {reading ? ownText('正在读取') : ownText('{{count}}个角色', { count })}
        </Text>
      </View>
    </View>
  );
}

/**
 * An empty list can mean three things: still loading, failed, or really nobody there. Only the
 * last one invites to create a companion.
 */
function NobodyYet({ rooms }: { rooms: Rooms }) {
  const ownText = useOwnText();
  // True from the creation of the store, so the spinner is there before the first request has even
  // begun.
  const loading = useRoomsState(rooms, (state) => state.loadingRoles);
  const error = useRoomsState(rooms, (state) => state.error);
  if (loading) return <ActivityIndicator color={UI_COLORS.accent} style={styles.waiting} />;
  // The footer already shows the error, and after a failed load nobody can say that there are no
  // companions.
  if (error) return null;
  return (
    <View style={styles.nobody}>
      <Image source={cozyRoomPictures.house} style={styles.house} />
      <Text kind="title" centred>
        {ownText('还没有可入住的角色')}
      </Text>
      <Text tone="secondary" centred>
        {ownText('先创建一个角色，再为 TA 布置专属小屋。')}
      </Text>
      <Button
        label={ownText('创建角色')}
        onPress={() => navigate('AgentEdit', {})}
        style={styles.create}
      />
    </View>
  );
}

/**
 * The same error field also carries a failed read or write of the last role. Whatever the cause, a
 * press loads the companions again, and loadRoles clears the message before it asks.
 */
function Failure({ rooms }: { rooms: Rooms }) {
  const ownText = useOwnText();
  const error = useRoomsState(rooms, (state) => state.error);
  if (!error) return null;
  return (
    <Pressable onPress={() => loadRoles(rooms)} style={styles.failure}>
      <Text centred>{ownText('{{error}} · 点击重试', { error })}</Text>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  header: { gap: 22, marginBottom: UI_SPACE.sm, paddingHorizontal: UI_SPACE.xs },
  back: { marginLeft: -12 },
  title: { gap: 4, marginTop: -8 },
  heading: { flexDirection: 'row', alignItems: 'center', gap: UI_SPACE.xs },
  grows: { flex: 1 },
  waiting: { marginTop: 60 },
  nobody: { alignItems: 'center', gap: UI_SPACE.xs, paddingVertical: 40, paddingHorizontal: 24 },
  house: { width: 170, height: 150, marginBottom: UI_SPACE.sm },
  create: { alignSelf: 'stretch', marginTop: UI_SPACE.lg },
  failure: {
    marginTop: UI_SPACE.sm,
    padding: UI_SPACE.md,
    borderRadius: UI_RADIUS.lg,
    backgroundColor: UI_COLORS.surface,
  },
});
