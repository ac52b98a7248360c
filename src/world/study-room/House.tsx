import type { Ref } from 'react';
import { ActivityIndicator, FlatList, Image, RefreshControl, StyleSheet, View } from 'react-native';
import { useStore } from 'zustand';
import { studyRoomPictures } from '@/assets/study-room';
import type { StudyRoomFilter } from '@/core/api/study-room';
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
  const { building, filter, refreshing, newRoomNo } = useStore(room.state);
  const sizes = houseSizes(width);
  const requiredMinutes = requiredMinutesOf(building);
  const myRoomNo = building?.myRoomNo ?? null;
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
          onPress={(pressed) => pressDoor(room, pressed)}
        />
      )}
      getItemLayout={(_, index) => ({
        index,
        length: sizes.floor,
        offset: top + sizes.roof + index * sizes.floor,
      })}
      ListHeaderComponent={
        <Image
          source={studyRoomPictures.roof}
          style={{ width, height: sizes.roof, marginTop: top }}
        />
      }
      ListEmptyComponent={
        <NobodyHere filter={filter} onShowVacant={() => chooseFilter(room, 'vacant')} />
      }
      ListFooterComponent={<Foot room={room} height={sizes.ground} />}
      ListFooterComponentStyle={styles.foot}
      contentContainerStyle={styles.content}
      initialNumToRender={5}
      maxToRenderPerBatch={6}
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

function Foot({ room, height }: { room: StudyRoom; height: number }) {
  const t = useT();
  const { bottom } = useInsets();
  const hasMore = useStore(room.state, ({ building }) => building?.hasMore ?? false);
  const loadingMore = useStore(room.state, (state) => state.loadingMore);
  if (!hasMore) {
    return (
      <>
        <Image source={studyRoomPictures.ground} style={{ width: '100%', height }} />
        <View style={[styles.grass, { minHeight: bottom + UI_SPACE.xl }]} />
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
  onShowVacant,
}: {
  filter: StudyRoomFilter;
  onShowVacant: () => void;
}) {
  const t = useT();
  const isMine = filter === 'mine';
  return (
    <View style={styles.nobody}>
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

const wall = '#66503F';

const styles = StyleSheet.create({
  content: { flexGrow: 1 },
  foot: { flexGrow: 1 },
  grass: { flexGrow: 1, backgroundColor: '#84AC33' },
  more: {
    height: 64,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: UI_SPACE.xs,
    backgroundColor: wall,
  },
  onWall: { color: UI_COLORS.page },
  nobody: { backgroundColor: wall, padding: UI_SPACE.md, paddingVertical: UI_SPACE.xxl },
  card: { gap: UI_SPACE.xs, padding: UI_SPACE.xl },
  action: { marginTop: UI_SPACE.sm },
});
