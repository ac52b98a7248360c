/*
 * Draws one door at its place on a floor, in one of three states: occupied with a plaque about the
 * pair, vacant with a sign, or vacant with a spinner while somebody moves in. Once a new room's
 * record turns occupied, three animations tell of it: the plaque unfolds, the picture of the
 * vacant door fades away, and a glow flickers around the door. With reduced motion none of them
 * runs and the final state is there at once. The door itself keeps no state; room and isNew decide
 * everything.
 */
import { ActivityIndicator, Image, StyleSheet, View } from 'react-native';
import Animated, { useReducedMotion } from 'react-native-reanimated';
import { studyRoomPictures } from '@/assets/study-room';
import type { StudyRoomRecord } from '@/core/api/study-room';
import { colon, gapOfWords, type Translate } from '@/core/texts';
import { useT } from '@/core/texts/use-texts';
import { curves, Icon, Pressable, Text, UI_COLORS, useWindowSize } from '@/ui';
import { SoulAvatar, UserAvatar } from './Resident';
import { formatMinutes, formatMonthDay, type StudyRoomResident } from './records';
import { doorAt, placeOf } from './sizes';

interface RoomDoorProps {
  room: StudyRoomRecord;
  requiredMinutes: number;
  /**
   * Faded and not pressable, yet still in its place.
   */
  dimmed: boolean;
  /** Somebody is just moving in. */
  isNew: boolean;
  onPress: () => void;
}

/** Behind a lit door two are studying; a dark one has a lit sign: it waits for somebody. */
export function RoomDoor({ room, requiredMinutes, dimmed, isNew, onPress }: RoomDoorProps) {
  const t = useT();
  // Serves twice: for the position of the door and for which of the lit door pictures it gets.
  const place = placeOf(room.roomNo);
  const box = doorAt(place, useWindowSize().width);
  // Letters and icons are fractions of this width, so they shrink and grow with the door: at 100,
  // the number is 16 high in a line of 20, starting 20 from the top. System font scaling is held
  // at 1, because larger letters would leave the painted frame.
  const { width } = box;
  // Null means vacant. The layers below depend on their order: Shine lies behind the door picture
  // so that only its glow shows around it, Darkness covers that picture, and number and plaque
  // come last to stay readable throughout.
  const resident = room.occupied ? (room as StudyRoomResident) : null;
  return (
    <Pressable
      label={labelOf(room, t)}
      disabled={dimmed}
      onPress={onPress}
      style={[styles.door, box, dimmed && styles.dimmed]}
    >
      {isNew && resident && <Shine />}
      <Image
        source={resident ? studyRoomPictures.doors[place]! : studyRoomPictures.vacantDoor}
        style={styles.picture}
      />
      {isNew && resident && <Darkness />}
      <Text
        bold
        centred
        maxFontSizeMultiplier={1}
        style={[
          styles.number,
          { fontSize: width * 0.16, lineHeight: width * 0.2, top: width * 0.2 },
          !resident && styles.faint,
        ]}
      >
        {room.roomNo}
      </Text>
      {resident ? (
        <Plaque room={resident} requiredMinutes={requiredMinutes} width={width} isNew={isNew} />
      ) : isNew ? (
        <View style={[styles.plaque, styles.vacant]}>
          <ActivityIndicator size="small" color="#66503F" />
        </View>
      ) : (
        <View style={[styles.plaque, styles.vacant]}>
          <Icon name="sprout" size={width * 0.2} color={UI_COLORS.leaf} />
          <Text
            bold
            centred
            shrink={0.6}
            maxFontSizeMultiplier={1}
            style={{ fontSize: width * 0.135, lineHeight: width * 0.19, color: '#66503F' }}
          >
            {t('空房间')}
          </Text>
        </View>
      )}
    </Pressable>
  );
}

/**
 * Spoken in place of the tiny texts on the door: for a vacant room the invitation and its number,
 * otherwise the number and both names. Colon and word gap come from helpers, as they differ
 * between languages.
 */
function labelOf(room: StudyRoomRecord, t: Translate) {
  if (!room.occupied) return `${t('加入空房间')} ${room.roomNo}`;
  const pair = [room.userName, t('和'), room.soulName].join(gapOfWords());
  return `${t('查看房间')} ${room.roomNo}${colon()}${pair}`;
}

interface PlaqueProps {
  room: StudyRoomResident;
  requiredMinutes: number;
  width: number;
  isNew: boolean;
}

/** So small that what counts comes first: the rest of a line is cut. */
function Plaque({ room, requiredMinutes, width, isNew }: PlaqueProps) {
  const t = useT();
  const reduced = useReducedMotion();
  // A door 100 wide gives letters of 10 in lines of 13.5, and the plaque's height is fixed, so
  // each text is held to one line.
  const letters = { fontSize: width * 0.1, lineHeight: width * 0.135 };
  const today =
    room.challengeStatus === 'upcoming'
      ? t('{{date}}开始', { date: formatMonthDay(room.challengeStartDate, t) ?? '' })
      : t('第 {{day}} 天 · 今日 {{minutes}}/{{required}} 分钟', {
          day: room.challengeDay,
          minutes: room.todayMinutes,
          required: requiredMinutes,
        });
  return (
    <Animated.View style={[styles.plaque, room.isMine && styles.own, isNew && !reduced && hungUp]}>
      <View style={styles.pair}>
        <UserAvatar room={room} size={width * 0.18} style={styles.frameless} />
        <SoulAvatar room={room} size={width * 0.18} style={styles.frameless} />
      </View>
      <Text bold lines={1} maxFontSizeMultiplier={1} style={letters}>
        {today}
      </Text>
      <Text lines={1} maxFontSizeMultiplier={1} style={letters}>
        {`${t('共学')} ${formatMinutes(room.cumulativeMinutes, t)}`}
      </Text>
    </Animated.View>
  );
}

/** Leaves the door when the plaque hangs. */
function Darkness() {
  // Without motion the lit door must not stay covered, so the layer is left out altogether.
  const reduced = useReducedMotion();
  if (reduced) return null;
  return (
    <Animated.View style={[styles.picture, leaving]}>
      <Image source={studyRoomPictures.vacantDoor} style={styles.picture} />
    </Animated.View>
  );
}

/** Last the lamp over the door goes on: it flickers once, as old lamps do, and calms down. */
function Shine() {
  const reduced = useReducedMotion();
  return reduced ? null : <Animated.View style={[styles.shine, goingOn]} />;
}

/**
 * No fill mode is needed: the animation starts at once and ends at the plaque's normal width.
 */
const hungUp = {
  transformOrigin: 'top',
  animationName: { from: { transform: [{ scaleX: 0 }] }, to: { transform: [{ scaleX: 1 }] } },
  animationDuration: 420,
  animationTimingFunction: curves.soft,
} as const;

/**
 * The fill mode holds both ends: opaque during the delay of 80 ms, so the lit door does not flash
 * up first, and transparent afterwards, as the layer stays mounted. It ends at 80 + 420 = 500 ms.
 */
const leaving = {
  animationName: { from: { opacity: 1 }, to: { opacity: 0 } },
  animationDelay: 80,
  animationDuration: 420,
  animationTimingFunction: curves.both,
  animationFillMode: 'both',
} as const;

/**
 * Starts at 520 ms, just after the dark door is gone. Of its 900 ms, the first peak comes at 108,
 * the dip at 270 and the second peak at 378; then it fades out until 1420 ms in all. The fill mode
 * keeps the glow invisible before and after.
 */
const goingOn = {
  animationName: {
    from: { opacity: 0 },
    '12%': { opacity: 1 },
    '30%': { opacity: 0.35 },
    '42%': { opacity: 0.9 },
    to: { opacity: 0 },
  },
  animationDelay: 520,
  animationDuration: 900,
  animationFillMode: 'both',
} as const;

/**
 * The plaque is placed in percent of the door to sit on the painted one: 11.5% free on either side
 * leaves 77% of the width. The shine has no background of its own, only a shadow.
 */
const styles = StyleSheet.create({
  door: { position: 'absolute' },
  dimmed: { opacity: 0.26 },
  picture: { position: 'absolute', width: '100%', height: '100%' },
  number: { position: 'absolute', left: 0, right: 0, color: '#66503F' },
  faint: { color: '#D9C3A0', opacity: 0.8 },
  plaque: {
    position: 'absolute',
    top: '31%',
    left: '11.5%',
    right: '11.5%',
    height: '31%',
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: 1,
    borderRadius: 8,
    overflow: 'hidden',
    backgroundColor: '#FDF3DC',
  },
  own: { backgroundColor: UI_COLORS.accentPale },
  vacant: { backgroundColor: '#F0DDBD' },
  pair: { flexDirection: 'row', gap: 3, marginBottom: 2 },
  frameless: { borderWidth: 0 },
  shine: {
    ...StyleSheet.absoluteFill,
    borderTopLeftRadius: 100,
    borderTopRightRadius: 100,
    boxShadow: '0 0 24px 8px #FFE9BF',
  },
});
