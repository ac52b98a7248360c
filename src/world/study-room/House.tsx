import type { Ref } from 'react';
import { ActivityIndicator, FlatList, Image, RefreshControl, StyleSheet, View } from 'react-native';
import { useStore } from 'zustand';
import { studyRoomPictures } from '@/assets/study-room';
import type { StudyRoomFilter, StudyRoomRecord } from '@/core/api/study-room';
import { useT } from '@/core/texts/use-texts';
import { Button, Card, Text, UI_COLORS, UI_SPACE, useInsets, useWindowSize } from '@/ui';
import {
  chooseFilter,
  loadMoreFloors,
  pressDoor,
  refreshBuilding,
  type StudyRoom,
} from './building';
import { Floor } from './Floor';
import { requiredMinutesOf, type StudyRoomFloor } from './records';
import { houseSizes } from './sizes';

/** From the roof down to the grass; more floors come as one climbs down. */
export function House({ room, list }: { room: StudyRoom; list: Ref<FlatList<StudyRoomFloor>> }) {
  const { width } = useWindowSize();
  const { top } = useInsets();
  const building = useStore(room.state, (state) => state.building);
  const filter = useStore(room.state, (state) => state.filter);
  const refreshing = useStore(room.state, (state) => state.refreshing);
  const newRoomNo = useStore(room.state, (state) => state.newRoomNo);
  const sizes = houseSizes(width);
  const requiredMinutes = requiredMinutesOf(building);
  const myRoomNo = building?.myRoomNo ?? null;
  const press = (pressed: StudyRoomRecord) => pressDoor(room, pressed);
  return (
    <FlatList
      ref={list}
      data={building?.floors}
      keyExtractor={({ floor }) => String(floor)}
      renderItem={({ item }) => (
        <Floor
          floor={item}
          height={sizes.floor}
          filter={filter}
          myRoomNo={myRoomNo}
          newRoomNo={newRoomNo}
          requiredMinutes={requiredMinutes}
          onPress={press}
        />
      )}
      getItemLayout={(_, index) => ({
        index,
        length: sizes.floor,
        offset: top + sizes.roof + index * sizes.floor,
      })}
      ListHeaderComponent={
        <View style={[styles.sky, { paddingTop: top }]}>
          <Image source={studyRoomPictures.roof} style={{ width, height: sizes.roof }} />
        </View>
      }
      ListEmptyComponent={
        <NobodyHere
          filter={filter}
          height={2 * sizes.floor}
          onShowVacant={() => chooseFilter(room, 'vacant')}
        />
      }
      ListFooterComponent={<Foot room={room} />}
      ListFooterComponentStyle={styles.foot}
      contentContainerStyle={styles.content}
      initialNumToRender={5}
      maxToRenderPerBatch={1} // three doors at a time never hold up a finger
      updateCellsBatchingPeriod={16}
      windowSize={7}
      removeClippedSubviews
      onEndReached={() => loadMoreFloors(room)}
      onEndReachedThreshold={0.5}
      refreshControl={
        <RefreshControl
          refreshing={refreshing}
          onRefresh={() => refreshBuilding(room)}
          progressViewOffset={top}
          tintColor={UI_COLORS.page}
          colors={[UI_COLORS.accent]}
        />
      }
      showsVerticalScrollIndicator={false}
    />
  );
}

/** Where no doors are, up to a whole window: with few floors the house still reaches the ground. */
function Walls() {
  const { width, height } = useWindowSize();
  const { floor } = houseSizes(width);
  return (
    <View style={styles.walls}>
      {Array.from({ length: Math.ceil(height / floor) }, (_, i) => (
        <Image key={i} source={studyRoomPictures.floor} style={{ width, height: floor }} />
      ))}
    </View>
  );
}

function Foot({ room }: { room: StudyRoom }) {
  const t = useT();
  const { width } = useWindowSize();
  const { bottom } = useInsets();
  const hasMore = useStore(room.state, ({ building }) => building?.hasMore ?? false);
  const loadingMore = useStore(room.state, (state) => state.loadingMore);
  if (!hasMore) {
    return (
      <>
        <View style={styles.filling}>
          <Walls />
        </View>
        <Image
          source={studyRoomPictures.ground}
          style={{ width, height: houseSizes(width).ground }}
        />
        <View style={[styles.grass, { height: bottom + UI_SPACE.xs }]} />
      </>
    );
  }
  // Its height stays: another one would count as a new end of the list, and ask again at once.
  return (
    <View style={styles.more}>
      {loadingMore && (
        <>
          <ActivityIndicator color={UI_COLORS.page} />
          <Text kind="caption" style={styles.onWall}>
            {t('正在加载更多房间…')}
          </Text>
        </>
      )}
    </View>
  );
}

const emptyTitles = {
  all: '暂无房间',
  mine: '还未参加挑战',
  occupied: '暂时没有人入住',
  vacant: '暂时没有空房间',
} as const;

function NobodyHere({
  filter,
  height,
  onShowVacant,
}: {
  filter: StudyRoomFilter;
  height: number;
  onShowVacant: () => void;
}) {
  const t = useT();
  const isMine = filter === 'mine';
  return (
    <View style={[styles.nobody, { height }]}>
      <Walls />
      <Card style={styles.card}>
        <Text kind="sectionTitle" role="heading" centred>
          {t(emptyTitles[filter])}
        </Text>
        <Text tone="secondary" centred>
          {t(
            isMine ? '选择一个空房间，和角色一起接受 7 天挑战。' : '可以切换其他筛选条件继续查看。',
          )}
        </Text>
        {isMine && <Button label={t('查看空房间')} onPress={onShowVacant} style={styles.action} />}
      </Card>
    </View>
  );
}

const wall = '#66503F'; // also where floors are still to be drawn

const styles = StyleSheet.create({
  content: { flexGrow: 1, backgroundColor: wall },
  sky: { backgroundColor: '#B99970' },
  foot: { flexGrow: 1 },
  filling: { flexGrow: 1 },
  walls: { ...StyleSheet.absoluteFill, overflow: 'hidden' },
  grass: { backgroundColor: '#84AC33' },
  more: {
    height: 64,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: UI_SPACE.xs,
  },
  onWall: { color: UI_COLORS.page },
  nobody: { justifyContent: 'center', paddingHorizontal: 40 },
  card: { gap: UI_SPACE.xs, padding: UI_SPACE.xl },
  action: { marginTop: UI_SPACE.sm },
});
