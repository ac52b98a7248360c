/*
 * Draws the parts of the house that need no list of rooms: the roof, a wall of doorless floors,
 * and the messages hanging in front of it. AtTheDoor shows either a loading label or a failure
 * notice, depending on the store's failed flag, and its retry button calls loadBuilding again.
 * NobodyHere stands in for the floors when a filter leaves none. Heights come from houseSizes for
 * the window width, so these pictures keep the same measure as the floors in House.
 */
import type { ReactNode } from 'react';
import { Image, StyleSheet, View } from 'react-native';
import { useStore } from 'zustand';
import { studyRoomPictures } from '@/assets/study-room';
import type { StudyRoomFilter } from '@/core/api/study-room';
import { useT } from '@/core/texts/use-texts';
import { Button, Card, Ground, Loading, Text, UI_SPACE, useInsets, useWindowSize } from '@/ui';
import { loadBuilding, type StudyRoom } from './building';
import { houseSizes } from './sizes';

export const DUSK = '#B99970';
export const WALL = '#66503F';

export function Roof() {
  // The full height is the top inset plus the roof picture. House adds up the same two numbers to
  // find where its first floor starts, so a change here must be made there too.
  const { width } = useWindowSize();
  const { top } = useInsets();
  return (
    <View style={[styles.sky, { paddingTop: top }]}>
      <Image source={studyRoomPictures.roof} style={{ width, height: houseSizes(width).roof }} />
    </View>
  );
}

/** Where no doors are, up to a whole window: with few floors the house still reaches the ground. */
export function Walls() {
  // The count follows the window, not the parent: a height of 800 with floors of 300 gives 2.67,
  // rounded up to 3 pictures. What sticks out is cut off by overflow, and the absolute position
  // keeps the wall from taking up space.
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

/** The house stands there at once; its doors come with the first answer. */
export function AtTheDoor({ room }: { room: StudyRoom }) {
  const t = useT();
  const failed = useStore(room.state, (state) => state.failed);
  return (
    <View style={styles.house}>
      <Roof />
      <View style={styles.house}>
        <Walls />
        {failed ? (
          <Notice
            title={t('暂时无法进入自习室')}
            text={t('自习室加载失败，请检查网络后重试')}
            action={<Button label={t('重试')} onPress={() => void loadBuilding(room)} />}
          />
        ) : (
          <Ground is="lamp">
            <Loading label={t('正在进入自习室…')} style={styles.twoFloors} />
          </Ground>
        )}
      </View>
    </View>
  );
}

const emptyTitles = {
  all: '暂无房间',
  mine: '还未参加挑战',
  occupied: '暂时没有人入住',
  vacant: '暂时没有空房间',
} as const;

interface NobodyHereProps {
  filter: StudyRoomFilter;
  onShowVacant: () => void;
}

export function NobodyHere({ filter, onShowVacant }: NobodyHereProps) {
  const t = useT();
  // Without this filter the action is false, and Notice then leaves out the button together with
  // its margin.
  const isMine = filter === 'mine';
  return (
    <View>
      <Walls />
      <Notice
        title={t(emptyTitles[filter])}
        text={t(
          isMine ? '选择一个空房间，和角色一起接受 7 天挑战。' : '可以切换其他筛选条件继续查看。',
        )}
        action={isMine && <Button label={t('查看空房间')} onPress={onShowVacant} />}
      />
    </View>
  );
}

/** Hangs between two floors. */
function Notice({ title, text, action }: { title: string; text: string; action: ReactNode }) {
  // Centring in a box two floors high puts the middle of the card on the line between them: with
  // floors of 300, at 300 of 600.
  const { floor } = houseSizes(useWindowSize().width);
  return (
    <View style={[styles.notice, { height: 2 * floor }]}>
      <Card style={styles.card}>
        <Text kind="sectionTitle" role="heading" centred>
          {title}
        </Text>
        <Text tone="secondary" centred>
          {text}
        </Text>
        {action && <View style={styles.action}>{action}</View>}
      </Card>
    </View>
  );
}

const styles = StyleSheet.create({
  sky: { backgroundColor: DUSK },
  house: { flex: 1, backgroundColor: WALL },
  walls: { ...StyleSheet.absoluteFill, overflow: 'hidden' },
  twoFloors: { flexGrow: 0, height: 300 },
  notice: { justifyContent: 'center', paddingHorizontal: 40 },
  card: { gap: UI_SPACE.xs, padding: UI_SPACE.xl },
  action: { marginTop: UI_SPACE.sm },
});
