/*
 * Makes rooms, a building and mocked surroundings for study-room tests. The floors that
 * testStudyRoom's server answers with come from building, whose rooms come from vacant; a test
 * that needs an occupied room puts in a resident. Fields passed to resident or building are spread
 * last and so replace the defaults. Each call makes new objects, so tests share no state through
 * them.
 */
import type { StudyRoomBuilding, StudyRoomRecord } from '@/core/api/study-room';
import { createStudyRoomState, type StudyRoom } from './building';

export const vacant = (roomNo: number): StudyRoomRecord => ({ roomNo, occupied: false });

/** On the third day of a week. */
export const resident = (roomNo: number, fields: Partial<StudyRoomRecord> = {}) => ({
  roomNo,
  occupied: true,
  isMine: false,
  userName: 'Ada',
  userAvatar: '',
  soulName: 'Nook',
  soulAvatar: '',
  challengeStatus: 'active' as const,
  challengeDay: 3,
  challengeDays: 7 as const,
  challengeQualifiedDays: 2,
  todayMinutes: 20,
  cumulativeMinutes: 61,
  challengeParticipantCount: 1,
  challengeRank: 1,
  challengeAheadPercent: 0,
  depositAmount: 20,
  challengeStartDate: '2026-03-02',
  challengeEndDate: '2026-03-08',
  stay: 7,
  ...fields,
});

/** Two floors, the page after which there are more. */
export const building = (fields: object = {}): StudyRoomBuilding => ({
  filter: 'all',
  pageIndex: 1,
  pageSize: 5,
  totalFloors: 10,
  hasMore: true,
  endorphinDepositAmount: 20,
  endorphinBalance: 35,
  nextChallengeStartDate: '2026-03-09',
  nextChallengeEndDate: '2026-03-15',
  requiredMinutes: 60,
  myRoomNo: null,
  lastStay: 6,
  floors: [10, 9].map((floor) => ({
    floor,
    rooms: [1, 2, 3].map((place) => vacant(floor * 100 + place)),
  })),
  lastChallenge: null,
  ...fields,
});

/** A house beside a server that answers as told. */
export function testStudyRoom() {
  // Each answer is a jest.fn, so a test can replace it or read its calls. By default the user has
  // no room, and joining answers with the deposit and dates that building announces for the next
  // challenge.
  const server = {
    getStudyRoomFloors: jest.fn(async (_page?: number, _size?: number, _filter?: string) =>
      building(),
    ),
    getMyStudyRoom: jest.fn(async (): Promise<{ room?: StudyRoomRecord }> => ({})),
    joinStudyRoom: jest.fn(async () => ({
      depositAmount: 20,
      challengeStartDate: '2026-03-09',
      challengeEndDate: '2026-03-15',
    })),
    leaveStudyRoom: jest.fn(async (_stay?: number) => null),
  };
  // Takes the parameters of StudyRoom's own alert, so the recorded calls are typed.
  const alert = jest.fn<void, Parameters<StudyRoom['alert']>>();
  const scrollToFloor = jest.fn();
  const state = createStudyRoomState();
  return { state, server, alert, scrollToFloor, pause: async () => {} };
}
