/*
 * Shows the building as one virtualised list: the roof is its header, each row is a floor, and the
 * footer is either the ground or a place for loading more. Everything shown is read from the
 * room's store, and every action goes back to the functions of building with that same room. A
 * pressed door, a pull to refresh and the end of the list thus change nothing here directly; the
 * screen follows when the store does. The list ref belongs to the caller, who can scroll with it.
 */
import type { Ref } from 'react';
import { ActivityIndicator, FlatList, Image, RefreshControl, StyleSheet, View } from 'react-native';
import { useStore } from 'zustand';
import { studyRoomPictures } from '@/assets/study-room';
import type { StudyRoomRecord } from '@/core/api/study-room';
import { useT } from '@/core/texts/use-texts';
import { Ground, Text, TextButton, UI_COLORS, UI_SPACE, useInsets, useWindowSize } from '@/ui';
import {
  chooseFilter,
  loadMoreFloors,
  pressDoor,
  refreshBuilding,
  type StudyRoom,
} from './building';
import { Floor } from './Floor';
import { NobodyHere, Roof, WALL, Walls } from './Front';
import { requiredMinutesOf, type StudyRoomFloor } from './records';
import { houseSizes } from './sizes';

/** From the roof down to the grass; more floors come as one climbs down. */
export function House({ room, list }: { room: StudyRoom; list: Ref<FlatList<StudyRoomFloor>> }) {
  const { width } = useWindowSize();
  // Used twice: Roof pads itself by this inset, so it is part of each row's offset, and the
  // refresh spinner starts below it.
  const { top } = useInsets();
  // Each value has its own selector, so a change elsewhere in the store does not redraw the whole
  // list. Without a building the data is undefined, and the list shows NobodyHere.
  const building = useStore(room.state, (state) => state.building);
  const filter = useStore(room.state, (state) => state.filter);
  const refreshing = useStore(room.state, (state) => state.refreshing);
  const newRoomNo = useStore(room.state, (state) => state.newRoomNo);
  // Rows are never measured, so these numbers must match what Roof and Floor really draw. With an
  // inset of 40, a roof of 200 and floors of 300, the floor at index 2 starts at 40 + 200 + 2 ×
  // 300 = 840. If one height were off, scrolling to an index would miss and the wrong rows would
  // be drawn.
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
      ListHeaderComponent={<Roof />}
      ListEmptyComponent={
        <NobodyHere filter={filter} onShowVacant={() => chooseFilter(room, 'vacant')} />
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

function Foot({ room }: { room: StudyRoom }) {
  const t = useT();
  const { width } = useWindowSize();
  const { bottom } = useInsets();
  // No building counts as nothing more to load, so the ground is drawn then too.
  const hasMore = useStore(room.state, ({ building }) => building?.hasMore ?? false);
  const loadingMore = useStore(room.state, (state) => state.loadingMore);
  const failed = useStore(room.state, (state) => state.moreFailed);
  // The last floor is reached: the wall stretches over whatever height is left, then come the
  // ground picture and a strip of grass that covers the bottom inset.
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
      {failed && (
        <Ground is="lamp">
          <TextButton label={t('重试')} onPress={() => void loadMoreFloors(room)} />
        </Ground>
      )}
    </View>
  );
}

/**
 * The chain of flexGrow matters: content fills at least the window, foot takes what the floors
 * leave over, and filling takes what ground and grass leave of that. With many floors nothing is
 * left over and filling shrinks to nothing.
 */
const styles = StyleSheet.create({
  content: { flexGrow: 1, backgroundColor: WALL }, // also where floors are still to be drawn
  foot: { flexGrow: 1 },
  filling: { flexGrow: 1 },
  grass: { backgroundColor: UI_COLORS.leaf },
  more: {
    height: 64,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: UI_SPACE.xs,
  },
  onWall: { color: UI_COLORS.page },
});
