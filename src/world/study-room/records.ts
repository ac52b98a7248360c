/*
 * Checks study-room responses, merges pages of floors into one list and puts dates and minutes
 * into words. assertValidStudyRoomBuilding hands each occupied room to
 * assertValidStudyRoomResident; both throw on a bad value and otherwise return the object they
 * were given. The checks and the date texts share monthAndDay, so a date that passed a check can
 * also be formatted. Merging builds new arrays and leaves its inputs as they were.
 */
import type { StudyRoomBuilding, StudyRoomFilter, StudyRoomRecord } from '@/core/api/study-room';
import type { Translate } from '@/core/texts';

export type StudyRoomFloor = StudyRoomBuilding['floors'][number];
export type StudyRoomResident = Required<StudyRoomRecord>;

/** In the order in which they are offered. */
export const filters: readonly StudyRoomFilter[] = ['all', 'mine', 'occupied', 'vacant'];

/**
 * Room 1003 is on floor 10, as 10.03 is rounded down.
 */
export const floorOf = (roomNo: number) => Math.floor(roomNo / 100);
/**
 * A 0 gives 60 too, just as a null building does.
 */
export const requiredMinutesOf = (building: StudyRoomBuilding | null) =>
  building?.requiredMinutes || 60;

/** Of a day's fields, those that a door or a sheet counts with. */
const figures = [
  'todayMinutes',
  'cumulativeMinutes',
  'challengeDay',
  'challengeDays',
  'challengeQualifiedDays',
  'challengeParticipantCount',
  'challengeAheadPercent',
  'depositAmount',
] as const;

export function assertValidStudyRoomResident(room: StudyRoomRecord) {
  // Number.isFinite converts nothing, so a missing figure or a text such as '20' fails.
  const isValid =
    ['upcoming', 'active', 'completed'].includes(room.challengeStatus ?? '') &&
    figures.every((figure) => Number.isFinite(room[figure])) &&
    room.challengeDays === 7 &&
    monthAndDay(room.challengeStartDate) &&
    monthAndDay(room.challengeEndDate);
  if (!isValid) throw new Error('Invalid study-room challenge response');
  return room as StudyRoomResident;
}

/** A building is shown whole or not at all: its numbers are about somebody's deposit. */
export function assertValidStudyRoomBuilding(building: StudyRoomBuilding) {
  // For a null building the filter test fails first, and && stops before building.pageIndex is
  // read.
  const { endorphinDepositAmount: deposit, endorphinBalance: balance, floors } = building ?? {};
  const isValid =
    filters.includes(building?.filter) &&
    [building.pageIndex, building.pageSize, building.totalFloors].every(Number.isInteger) &&
    Number.isInteger(deposit) &&
    deposit > 0 &&
    Number.isFinite(balance) &&
    balance >= 0 &&
    typeof building.hasMore === 'boolean' &&
    monthAndDay(building.nextChallengeStartDate) &&
    monthAndDay(building.nextChallengeEndDate) &&
    Array.isArray(floors) &&
    floors.every((floor) => Array.isArray(floor?.rooms));
  if (!isValid) throw new Error('Invalid study-room building response');
  // Only after the check above is it certain that every floor has an array of rooms.
  for (const room of floors.flatMap(({ rooms }) => rooms)) {
    if (room.occupied === true) assertValidStudyRoomResident(room);
  }
  return building;
}

/** The highest floor first; of a room that came twice, the later one holds. */
export function mergeStudyRoomFloors(loaded: StudyRoomFloor[], incoming: StudyRoomFloor[]) {
  const floors = new Map(loaded.map((held) => [held.floor, held]));
  for (const { floor, rooms } of incoming) {
    // A floor not yet loaded starts with an empty map. With 1001 and 1002 held, incoming 1002 and
    // 1003 give 1001, the new 1002, and 1003.
    const byNumber = new Map(floors.get(floor)?.rooms.map((room) => [room.roomNo, room]));
    for (const room of rooms) byNumber.set(room.roomNo, room);
    const sorted = [...byNumber.values()].sort((one, other) => one.roomNo - other.roomNo);
    floors.set(floor, { floor, rooms: sorted });
  }
  return [...floors.values()].sort((one, other) => other.floor - one.floor);
}

// ---- in words --------------------------------------------------------------------------------------

function monthAndDay(date: unknown) {
  // The whole match comes first and is skipped; '2026-03-02' gives month 3 and day 2.
  const [, month, day] = /^\d{4}-(\d\d)-(\d\d)$/.exec(String(date ?? ''))?.map(Number) ?? [];
  return month && day && month <= 12 && day <= 31 ? { month, day } : null;
}

export function formatMonthDay(date: unknown, t: Translate) {
  const found = monthAndDay(date);
  return found && t('{{month}}月{{day}}日', found);
}

export function formatChallengeRange(start: unknown, end: unknown, t: Translate) {
  const [from, to] = [formatMonthDay(start, t), formatMonthDay(end, t)];
  // Null if either date can't be read, never half a range.
  return from && to && `${from}—${to}`;
}

/** Hours have one decimal, full hours and minutes none. */
export function formatMinutes(value: unknown, t: Translate) {
  // Unreadable and negative values count as 0. Rounding precedes the comparison, so 59.6 becomes 1
  // hour; 61 minutes give 1.0 and 90 give 1.5.
  const minutes = Math.max(0, Math.round(Number(value) || 0));
  if (minutes < 60) return `${minutes} ${t('分钟')}`;
  const hours = minutes / 60;
  return `${Number.isInteger(hours) ? hours : hours.toFixed(1)} ${t('小时')}`;
}
