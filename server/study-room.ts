/*
 * Runs the study room: floors of numbered rooms in which a user takes one seat against a deposit
 * and tries to study seven days in a row. Every request first settles the days that are over,
 * because that step can end a seat or mark it completed and so changes what the queries after it
 * find. Joining writes a seat row and takes the deposit through the ledger; later views are worked
 * out from that row and from the focus sessions. Leaving only closes the row, since paying a
 * deposit back is the work of the settling.
 */
import { z } from 'zod';
import type {
  StudyRoomBuilding,
  StudyRoomFilter,
  StudyRoomJoinResult,
  StudyRoomRecord,
} from '@/core/api/study-room';
import { LOCAL_AVATAR } from '@/core/companion-kinds';
import { addDays, DAY, now } from './clock';
import { nameFor, type Soul, soulFor } from './companions';
import { type Caller, get, nothing, post } from './http';
import { id } from './input';
import { balanceOf, pay } from './ledger';
import { refuse } from './refusal';
import { all, insert, one, update } from './store';
import {
  CHALLENGE_DAYS,
  lastDayOf,
  minutesOfTheWeek,
  minutesOnDay,
  REQUIRED_MINUTES,
  type Seat,
  settleSeats,
  studyDay,
} from './study-seats';

/**
 * Copied into the seat on joining, and a refund pays what the seat holds. A new amount here
 * therefore touches later stays only.
 */
const DEPOSIT = 20;
const ROOMS_PER_FLOOR = 3;
/**
 * A room number is the floor times 100 plus the door, so 302 is door 2 on floor 3.
 */
const floorOf = (roomNo: number) => Math.floor(roomNo / 100);

/**
 * A value out of range falls back to its default and is not refused: a pageSize of 80 becomes 5,
 * not 50.
 */
const floorsRequest = z.object({
  pageIndex: z.coerce.number().int().min(1).catch(1),
  pageSize: z.coerce.number().int().min(1).max(50).catch(5),
  filter: z.literal(['all', 'mine', 'occupied', 'vacant']).catch('all'),
});

/**
 * Any whole number passes as a room here; join checks the range, because the number of floors
 * depends on who lives in the house.
 */
const joinRequest = z.object({
  roomNo: z.coerce.number().int(),
  soulId: id,
  lastStay: id.optional(),
});

export const studyRoom = [
  get('/zorbel/study-room/floors', floorsRequest, building),
  get('/zorbel/study-room/my', nothing, (who) => {
    settleSeats();
    const seat = seatOf(who.id);
    return { room: seat && record(who, seat) };
  }),
  post('/zorbel/study-room/join', joinRequest, join),
  post('/zorbel/study-room/leave', z.object({ stay: id.optional() }), leave),
];

/**
 * A completed seat has an outcome but no end, so it keeps its room until its user leaves.
 */
const seatsTaken = () => all<Seat>('select * from seat where ended_at is null');
const seatOf = (userId: number) =>
  one<Seat>('select * from seat where user_id = ? and ended_at is null', userId);

/**
 * Ended stays count too. Whoever never had one gets 0, because max over no rows is null.
 */
const lastStayOf = (userId: number) =>
  one<{ id: number | null }>('select max(id) as id from seat where user_id = ?', userId)?.id ?? 0;

/** However full the house is, there is room above. */
const floorCount = (seats: Seat[]) =>
  Math.max(10, ...seats.map(({ room_no }) => floorOf(room_no) + 2));

function building(who: Caller, input: z.output<typeof floorsRequest>): StudyRoomBuilding {
  settleSeats();
  const seats = seatsTaken();
  const mine = seats.find(({ user_id }) => user_id === who.id);
  const total = floorCount(seats);
  // Floors run from the top down, and the filter works on whole floors before the paging, so
  // hasMore speaks of matching floors while totalFloors counts them all.
  const floors = Array.from({ length: total }, (_, index) => total - index).filter((floor) =>
    fits[input.filter](
      seats.filter((seat) => floorOf(seat.room_no) === floor),
      who.id,
    ),
  );
  // Page 2 of size 5 starts at index 5; with ten matching floors hasMore is then false, as 5 + 5
  // is not below 10.
  const first = (input.pageIndex - 1) * input.pageSize;
  const start = nextMonday(who);
  return {
    ...input,
    totalFloors: total,
    hasMore: first + input.pageSize < floors.length,
    endorphinDepositAmount: DEPOSIT,
    endorphinBalance: balanceOf(who.id),
    nextChallengeStartDate: start,
    nextChallengeEndDate: addDays(start, CHALLENGE_DAYS - 1),
    requiredMinutes: REQUIRED_MINUTES,
    myRoomNo: mine?.room_no ?? null,
    lastStay: lastStayOf(who.id),
    floors: floors.slice(first, first + input.pageSize).map((floor) => ({
      floor,
      rooms: Array.from({ length: ROOMS_PER_FLOOR }, (_, index) => {
        const roomNo = floor * 100 + index + 1;
        const seat = seats.find(({ room_no }) => room_no === roomNo);
        return seat ? record(who, seat) : { roomNo, occupied: false };
      }),
    })),
    lastChallenge: lastChallenge(who.id),
  };
}

/**
 * A floor with one or two rooms taken is both occupied and vacant; only a full one drops out of
 * vacant.
 */
const fits: Record<StudyRoomFilter, (seats: Seat[], userId: number) => boolean> = {
  all: () => true,
  mine: (seats, userId) => seats.some(({ user_id }) => user_id === userId),
  occupied: (seats) => seats.length > 0,
  vacant: (seats) => seats.length < ROOMS_PER_FLOOR,
};

function nextMonday({ zone }: Caller) {
  const today = studyDay(now(), zone);
  // Read as UTC, so the server's own zone can't shift the weekday. Sunday is 0 in JavaScript and
  // has to be 7 for the step below.
  const weekday = new Date(`${today}T00:00Z`).getUTCDay() || 7;
  // On a Monday this is 8 - 1 = 7 days ahead, never today; on a Sunday it is tomorrow. Monday at
  // 03:00 is still Sunday's study day, so that same Monday is the answer.
  return addDays(today, 8 - weekday);
}

interface Resident extends Soul {
  user_nickname: string;
  user_avatar: string | null;
}

/**
 * Shows a seat as this caller may see it: to others the stay is missing, the deposit is 0 and a
 * picture from outside is left empty.
 */
function record(who: Caller, seat: Seat): StudyRoomRecord {
  const resident = one<Resident>(
    `select soul.*, user.nickname as user_nickname, user.avatar as user_avatar
       from soul join user on user.id = ? where soul.id = ?`,
    seat.user_id,
    seat.soul_id,
  )!;
  // By the clocks of the seat, not of the caller, so everyone sees the same day of a challenge.
  const today = studyDay(now(), seat.zone);
  const isMine = seat.user_id === who.id;
  // The first day is 1, and two days after it is 3. Before the start it is 0 or less, which makes
  // the status upcoming; the day shown is held within 1 to 7.
  const day = (Date.parse(today) - Date.parse(seat.starts_on)) / DAY + 1;
  // Counts finished sessions with this companion from all times, while todayMinutes takes focus
  // with any companion.
  const together = one<{ minutes: number | null }>(
    'select sum(seconds / 60) as minutes from task where user_id = ? and soul_id = ? and result = 0',
    seat.user_id,
    seat.soul_id,
  );
  const picture = (address: string | null) => (isMine || liesHere(address) ? (address ?? '') : '');
  return {
    roomNo: seat.room_no,
    occupied: true,
    isMine,
    userName: resident.user_nickname || `Orlenza${String(seat.user_id).slice(-4)}`,
    userAvatar: picture(resident.user_avatar),
    soulName: nameFor(who, resident),
    soulAvatar: picture(resident.avatar),
    challengeStatus: seat.outcome === 'completed' ? 'completed' : day < 1 ? 'upcoming' : 'active',
    challengeDay: Math.min(Math.max(1, day), CHALLENGE_DAYS),
    challengeDays: CHALLENGE_DAYS,
    challengeQualifiedDays: seat.qualified_days,
    todayMinutes: minutesOnDay(seat.user_id, seat.zone, today),
    cumulativeMinutes: together?.minutes ?? 0,
    ...standing(seat),
    depositAmount: isMine && !seat.outcome ? seat.deposit : 0,
    challengeStartDate: seat.starts_on,
    challengeEndDate: lastDayOf(seat),
    stay: isMine ? seat.id : undefined,
  };
}

/** A picture on a website of somebody else's choice would tell it who looks at the house. */
const liesHere = (address: string | null) =>
  address === LOCAL_AVATAR || /^\/files\/[\w/.-]+$/.test(address ?? '');

/** Among those who live here and began in the same week. */
function standing(seat: Seat) {
  // Ranks by minutes: equals share a rank, as only those strictly ahead push it down. With five
  // people and three behind, the share is 3 / 4 = 75 percent; somebody alone divides by 1 and gets
  // 0.
  const week = minutesOfTheWeek(seat);
  const own = week.find(({ user_id }) => user_id === seat.user_id)?.minutes ?? 0;
  const ahead = week.filter(({ minutes }) => minutes > own).length;
  const behind = week.filter(({ minutes }) => minutes < own).length;
  return {
    challengeParticipantCount: week.length,
    challengeRank: ahead + 1,
    challengeAheadPercent: Math.round((behind / Math.max(1, week.length - 1)) * 100),
  };
}

/**
 * A stay that was merely left is passed over, so an older completed or failed one may show.
 */
function lastChallenge(userId: number) {
  const last = one<{ outcome: 'completed' | 'failed'; soulName: string }>(
    `select outcome, nickname as soulName from seat join soul on soul.id = soul_id
       where seat.user_id = ? and outcome in ('completed', 'failed') order by seat.id desc limit 1`,
    userId,
  );
  return last ? { status: last.outcome, soulName: last.soulName } : null;
}

/** The deposit is held until seven days were kept; the challenge begins on the next Monday. */
function join(
  who: Caller,
  { roomNo, soulId, lastStay }: z.output<typeof joinRequest>,
): StudyRoomJoinResult {
  settleSeats();
  const soul = soulFor(who, soulId);
  const seats = seatsTaken();
  const mine = seats.find(({ user_id }) => user_id === who.id);
  // Has to come before the check of lastStay: a repeated request still names the stay from before
  // the first one, and would be refused though its seat exists.
  if (mine?.room_no === roomNo) return joined(mine);
  if (mine) refuse(409, '你已经有一个房间了', 'You already have a room');
  // It was sent before a stay that is over by now: that one was paid for.
  if (lastStay !== undefined && lastStay !== lastStayOf(who.id)) {
    refuse(
      409,
      '房间有了变化，请刷新后重试',
      'The study room has changed. Please refresh and try again.',
    );
  }
  if (seats.some(({ room_no }) => room_no === roomNo)) {
    refuse(409, '房间已被占用', 'This room is taken');
  }
  // Room 204 fails on its door, and numbers below 101 fail on floor or door.
  const door = roomNo % 100;
  if (
    floorOf(roomNo) < 1 ||
    floorOf(roomNo) > floorCount(seats) ||
    door < 1 ||
    door > ROOMS_PER_FLOOR
  ) {
    refuse(404, '房间不存在', 'There is no such room');
  }
  // The row comes first because the payment names its id. The zone is stored so that a later move
  // doesn't shift the days of the challenge.
  const seatId = insert('seat', {
    user_id: who.id,
    soul_id: soul.id,
    room_no: roomNo,
    deposit: DEPOSIT,
    starts_on: nextMonday(who),
    zone: who.zone,
    created_at: now(),
  });
  pay(who.id, 'seat', seatId, -DEPOSIT);
  return joined(one<Seat>('select * from seat where id = ?', seatId)!);
}

/** A call that comes twice or late names a stay of before: it doesn't cost the new one. */
function leave(who: Caller, { stay }: { stay?: number }) {
  // Who kept seven days gets the deposit back, also when leaving in the very next minute.
  settleSeats();
  const seat = seatOf(who.id);
  // A request without a stay ends whichever seat is open; with none open, nothing happens.
  if (!seat || (stay && stay !== seat.id)) return;
  // A completed challenge keeps its outcome. Any other becomes 'left', which the settling no
  // longer picks up, so that deposit stays paid.
  update('seat', seat.id, { ended_at: now(), outcome: seat.outcome ?? 'left' });
}

const joined = (seat: Seat): StudyRoomJoinResult => ({
  depositAmount: seat.deposit,
  challengeStartDate: seat.starts_on,
  challengeEndDate: lastDayOf(seat),
});
