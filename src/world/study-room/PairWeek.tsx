/*
 * Shows an occupied room in detail: the two residents, the seven days with their progress, today's
 * minutes, the time studied together and, in one's own room, the deposit. The challenge status
 * decides most of it: an upcoming week names its start date and its range, an active one shows the
 * current day and today's growth. It keeps no state; all values come from the room record and
 * requiredMinutes, and the only action, changing one's avatar, is passed up to the caller.
 */
import { StyleSheet, View } from 'react-native';
import { useOwnText, useT } from '@/core/texts/use-texts';
import { Icon, Pressable, Shoot, Text, UI_COLORS, UI_SPACE } from '@/ui';
import { doneDaysOf } from './challenge';
import { SoulAvatar, UserAvatar } from './Resident';
import {
  formatChallengeRange,
  formatMinutes,
  formatMonthDay,
  type StudyRoomResident,
} from './records';
import { Week } from './Week';

interface PairWeekProps {
  room: StudyRoomResident;
  requiredMinutes: number;
  onChangeAvatar: () => void;
}

/** Who lives behind a door, and how far they have come. */
export function PairWeek({ room, requiredMinutes, onChangeAvatar }: PairWeekProps) {
  const t = useT();
  // A status that is neither active nor upcoming still gets the caption with the day number, but
  // no mark for today in Week, and the date range in place of today's minutes.
  const isActive = room.challengeStatus === 'active';
  // May come back without a value when the dates are not usable; the line with the range is then
  // left out.
  const range = formatChallengeRange(room.challengeStartDate, room.challengeEndDate, t);
  return (
    <View style={styles.challenge}>
      <Pair room={room} onChangeAvatar={onChangeAvatar} />
      <Text kind="caption" tone="secondary" centred>
        {room.challengeStatus === 'upcoming'
          ? t('挑战将于 {{date}} 开始', { date: formatMonthDay(room.challengeStartDate, t) ?? '' })
          : t('7 天专注挑战 · 第 {{day}} 天', { day: room.challengeDay })}
      </Text>
      <View>
        <Text bold>{t('7 天挑战进度')}</Text>
        <Week
          days={room.challengeDays}
          done={doneDaysOf(room, requiredMinutes)}
          today={isActive ? room.challengeDay : undefined}
        />
      </View>
      {isActive ? (
        <Today room={room} requiredMinutes={requiredMinutes} />
      ) : (
        range && <Text>{t('挑战时间：{{range}}', { range })}</Text>
      )}
      <View style={styles.together}>
        <Text bold>{t('累计共学')}</Text>
        <Text tone="secondary" lines={2}>
          {[
            room.userName,
            t('和'),
            room.soulName,
            t('已自习'),
            formatMinutes(room.cumulativeMinutes, t),
          ].join(' ')}
        </Text>
      </View>
      {room.isMine && room.depositAmount > 0 && (
        <Row
          label={t('挑战担保')}
          value={t('{{amount}} 内啡肽 · 担保中', { amount: room.depositAmount })}
        />
      )}
    </View>
  );
}

function Pair({ room, onChangeAvatar }: Omit<PairWeekProps, 'requiredMinutes'>) {
  const t = useT();
  const ownText = useOwnText();
  // Made once and placed in one of two ways: inside a button with a pencil in one's own room, bare
  // in anybody else's.
  const user = <UserAvatar room={room} size={48} />;
  return (
    <View style={styles.pair}>
      <View style={styles.person}>
        {room.isMine ? (
          <Pressable label={ownText('更换我的头像')} onPress={onChangeAvatar} hitSlop={8}>
            {user}
            <View style={styles.pencil}>
              <Icon name="pencil" size={12} />
            </View>
          </Pressable>
        ) : (
          user
        )}
        <Text kind="caption" lines={1}>
          {room.userName}
        </Text>
      </View>
      <Text tone="secondary">{t('和')}</Text>
      <View style={styles.person}>
        <SoulAvatar room={room} size={48} />
        <Text kind="caption" lines={1}>
          {room.soulName}
        </Text>
      </View>
    </View>
  );
}

function Today({ room, requiredMinutes }: Omit<PairWeekProps, 'onChangeAvatar'>) {
  const t = useT();
  // A rank needs somebody to compare with, so that line appears only from two participants on. The
  // ratio divides by at least 1: with 0 required minutes and 0 done it is 0, not NaN. 45 of 60
  // minutes gives 0.75 without blooms, 60 gives 1 with blooms, and 75 passes on 1.25, so the upper
  // limit is left to Shoot.
  const { todayMinutes, challengeParticipantCount: count } = room;
  return (
    <View style={styles.today}>
      <Row label={t('今日有效专注')} value={`${todayMinutes}/${requiredMinutes} ${t('分钟')}`} />
      <Shoot
        label={t('今日有效专注')}
        ratio={todayMinutes / Math.max(1, requiredMinutes)}
        blooms={todayMinutes >= requiredMinutes}
        style={styles.shoot}
      />
      {count > 1 && (
        <Text kind="caption" tone="secondary">
          {t('当前第 {{rank}}/{{count}} 名，已超过 {{percent}}% 的搭档', {
            rank: room.challengeRank,
            count,
            percent: room.challengeAheadPercent,
          })}
        </Text>
      )}
    </View>
  );
}

/**
 * Label and value stand at opposite ends; when they do not fit side by side, the value wraps onto
 * a line of its own.
 */
const Row = ({ label, value }: { label: string; value: string }) => (
  <View style={styles.row}>
    <Text bold>{label}</Text>
    <Text>{value}</Text>
  </View>
);

/**
 * The pencil's badge is a circle because its radius of 11 is half of its 22. It hangs over the
 * corner of the avatar, and its border in the page's colour sets it apart from the picture.
 */
const styles = StyleSheet.create({
  challenge: { gap: UI_SPACE.md },
  pair: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: UI_SPACE.sm },
  person: { width: 112, alignItems: 'center', gap: UI_SPACE.xxs },
  pencil: {
    position: 'absolute',
    right: -6,
    bottom: -2,
    width: 22,
    height: 22,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 2,
    borderRadius: 11,
    borderColor: UI_COLORS.page,
    backgroundColor: UI_COLORS.surfaceMuted,
  },
  today: { gap: UI_SPACE.xs },
  shoot: { marginRight: 20, marginVertical: UI_SPACE.xxs },
  together: { gap: 2 },
  row: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    justifyContent: 'space-between',
    gap: UI_SPACE.xs,
  },
});
