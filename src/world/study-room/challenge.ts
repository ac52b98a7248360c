import type {
  StudyRoomBuilding,
  StudyRoomJoinResult,
  StudyRoomRecord,
} from '@/core/api/study-room';
import { refreshUser } from '@/core/auth';
import { navigate } from '@/core/navigation';
import { ApiError } from '@/core/request';
import type { RouteAgent } from '@/core/routes';
import { t } from '@/core/texts';
import { refreshHeldFloors, type StudyRoom, scrollToRoom } from './building';
import { formatChallengeRange, type StudyRoomResident } from './records';

const MINUTES_PER_ENDORPHIN = 5;
const DOOR_LIGHTS_UP_MS = 1420; // the answer waits until one has seen the own door light up

/** What the deposit asks of somebody with this balance. */
export function depositOf(building: StudyRoomBuilding | null) {
  const deposit = building?.endorphinDepositAmount ?? 0;
  const balance = inHundredths(building?.endorphinBalance ?? 0);
  const shortfall = inHundredths(Math.max(0, deposit - balance));
  return {
    deposit,
    balance,
    sufficient: deposit > 0 && shortfall === 0,
    shortfall,
    minutes: Math.ceil(shortfall * MINUTES_PER_ENDORPHIN),
  };
}

const inHundredths = (amount: number) => Math.round(amount * 100) / 100;

/** Today counts as soon as it is full; the server settles it in the night. */
export function doneDaysOf(room: StudyRoomResident, requiredMinutes: number) {
  const todayIsDone = room.challengeStatus === 'active' && room.todayMinutes >= requiredMinutes;
  return Math.min(room.challengeDays, room.challengeQualifiedDays + (todayIsDone ? 1 : 0));
}

export async function join(room: StudyRoom, companion: RouteAgent | undefined) {
  const { state, server, alert } = room;
  const { selectedRoom, building } = state.getState();
  if (!selectedRoom || selectedRoom.occupied) return;
  const soulId = companion?.id;
  if (!soulId) {
    alert(t('需要一个角色'), t('请先创建角色，再和角色一起入住自习室。'), [
      { text: t('取消'), style: 'cancel' },
      { text: t('去创建'), onPress: () => createCompanion(room) },
    ]);
    return;
  }

  const { roomNo } = selectedRoom;
  const joined = await whileBusy(room, () =>
    server
      .joinStudyRoom({ roomNo, soulId, lastStay: building?.lastStay })
      .catch((error) => explain(room, roomNo, error)),
  );
  if (joined) await welcome(room, roomNo, joined);
}

async function explain(room: StudyRoom, roomNo: number, error: unknown) {
  const { state, alert } = room;
  const { building } = state.getState();
  const amount = building?.endorphinDepositAmount ?? 0;
  const code = error instanceof ApiError ? error.code : 0;
  if (code === 402) {
    alert(t('内啡肽不足'), t('报名需要 {{amount}} 内啡肽作为挑战担保。', { amount }));
  } else if (code === 409) {
    alert(t('入住失败'), t('该房间已被选择，或你已经加入其他房间，请刷新后重试。'));
  }
  await refreshHeldFloors(room);
  if (code === 402 || code === 409) return;

  // Only the answer may have been lost: then the deposit is held, and the room is theirs.
  if (building && livesIn(room, roomNo)) {
    const { nextChallengeStartDate, nextChallengeEndDate } = building;
    return {
      depositAmount: amount,
      challengeStartDate: nextChallengeStartDate,
      challengeEndDate: nextChallengeEndDate,
    };
  }
  alert(t('入住失败'), t('服务暂时异常，请稍后重试。'));
}

const livesIn = ({ state }: StudyRoom, roomNo: number) =>
  state.getState().building?.myRoomNo === roomNo;

/** The house may take long to answer: until then nobody is offered a second room, or shown the old one. */
const moves = ({ state }: StudyRoom, myRoomNo: number | null) =>
  state.setState(({ building }) => ({
    selectedRoom: null,
    newRoomNo: myRoomNo,
    building: building && {
      ...withRooms(building, (room) =>
        room.isMine ? { roomNo: room.roomNo, occupied: false } : room,
      ),
      myRoomNo,
    },
  }));

const withRooms = (
  building: StudyRoomBuilding,
  change: (room: StudyRoomRecord) => StudyRoomRecord,
): StudyRoomBuilding => ({
  ...building,
  floors: building.floors.map(({ floor, rooms }) => ({ floor, rooms: rooms.map(change) })),
});

async function welcome(room: StudyRoom, roomNo: number, joined: StudyRoomJoinResult) {
  const { state, alert, pause } = room;
  refreshUser().catch(() => {}); // letters and voices are paid out of the same purse
  moves(room, roomNo);
  await refreshHeldFloors(room);
  await pause(0); // until the new floors are there: the house may have grown above
  scrollToRoom(room, roomNo);
  await pause(DOOR_LIGHTS_UP_MS);
  state.setState({ newRoomNo: null });
  const range = formatChallengeRange(joined.challengeStartDate, joined.challengeEndDate, t);
  const lines = [
    t('{{amount}} 内啡肽已暂扣作为担保，挑战成功后将全额退回。', { amount: joined.depositAmount }),
    range && t('挑战时间：{{range}}', { range }),
  ];
  alert(t('挑战已接受'), lines.filter(Boolean).join('\n'));
}

function createCompanion({ state }: StudyRoom) {
  state.setState({ selectedRoom: null });
  navigate('AgentEdit', {});
}

export function askToLeave(room: StudyRoom) {
  const { selectedRoom } = room.state.getState();
  if (!selectedRoom) return;
  const { depositAmount: amount = 0 } = selectedRoom;
  room.alert(
    t('退出自习室'),
    amount > 0
      ? t('主动退出视为挑战失败，{{amount}} 内啡肽担保不会退回。累计共学时长仍会保留。', { amount })
      : t('退出后房间会立即释放，但你和角色的累计共学时长会保留。'),
    [
      { text: t('取消'), style: 'cancel' },
      { text: t('确认退出'), style: 'destructive', onPress: () => void leave(room, selectedRoom) },
    ],
  );
}

async function leave(room: StudyRoom, { roomNo, stay }: StudyRoomRecord) {
  const hasLeft = await whileBusy(room, () =>
    room.server.leaveStudyRoom(stay).then(
      () => true,
      () => isGone(room, roomNo),
    ),
  );
  if (!hasLeft) return;
  moves(room, null);
  await refreshHeldFloors(room);
}

/** Only the answer may have been lost. */
async function isGone(room: StudyRoom, roomNo: number) {
  await refreshHeldFloors(room);
  if (!livesIn(room, roomNo)) return true;
  room.alert(t('退出失败'), t('请稍后重试'));
}

/** A second tap while the first is at work does nothing. */
async function whileBusy<Result>({ state }: StudyRoom, work: () => Promise<Result>) {
  if (state.getState().busy) return;
  state.setState({ busy: true });
  try {
    return await work();
  } finally {
    state.setState({ busy: false });
  }
}

/** Plaque and sheet show the new picture at once; null is the default one. */
export function showOwnAvatar({ state }: StudyRoom, avatar: string | null) {
  const withAvatar = (room: StudyRoomRecord) =>
    room.isMine ? { ...room, userAvatar: avatar ?? '' } : room;
  state.setState(({ building, selectedRoom }) => ({
    selectedRoom: selectedRoom && withAvatar(selectedRoom),
    building: building && withRooms(building, withAvatar),
  }));
}
