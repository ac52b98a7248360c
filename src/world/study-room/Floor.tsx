/*
 * Draws one storey: a picture stretched over the given height, with a door for each room that
 * `hasPlace` accepts. The filter and the two room numbers are turned into plain flags here, so a
 * door needs to know neither.
 */
import { memo } from 'react';
import { Image, StyleSheet, View } from 'react-native';
import { studyRoomPictures } from '@/assets/study-room';
import type { StudyRoomFilter, StudyRoomRecord } from '@/core/api/study-room';
import { isDimmed } from './building';
import { RoomDoor } from './RoomDoor';
import type { StudyRoomFloor } from './records';
import { hasPlace } from './sizes';

interface FloorProps {
  floor: StudyRoomFloor;
  height: number;
  filter: StudyRoomFilter;
  myRoomNo: number | null;
  newRoomNo: number | null;
  requiredMinutes: number;
  /**
   * `memo` compares by reference, so the caller must keep the same function, and the same `floor`
   * object, between renders; a new one draws the floor again.
   */
  onPress: (room: StudyRoomRecord) => void;
}

/** Hundreds of them pass by: one that stays as it is isn't drawn anew when others come. */
export const Floor = memo(({ floor, height, filter, myRoomNo, newRoomNo, ...door }: FloorProps) => (
  <View style={{ height }}>
    <Image source={studyRoomPictures.floor} style={styles.picture} />
    {floor.rooms
      .filter(({ roomNo }) => hasPlace(roomNo))
      .map((room) => (
        <RoomDoor
          key={room.roomNo}
          room={room}
          requiredMinutes={door.requiredMinutes}
          dimmed={isDimmed(room, filter, myRoomNo)}
          isNew={room.roomNo === newRoomNo}
          onPress={() => door.onPress(room)}
        />
      ))}
  </View>
));

const styles = StyleSheet.create({
  picture: { position: 'absolute', width: '100%', height: '100%' },
});
