import { request } from '../request';
import type { Day, Empty, Id } from './wire';

/** `roomNo` is the floor times 100 and 1 to 3. An occupied room has every field. */
export type StudyRoomRecord = { roomNo: number; occupied: boolean } & Partial<{
  isMine: boolean;
  userName: string;
  userAvatar: string;
  soulName: string;
  soulAvatar: string;
  challengeStatus: 'upcoming' | 'active' | 'completed';
  challengeDay: number;
  challengeDays: 7;
  challengeQualifiedDays: number;
  todayMinutes: number;
  cumulativeMinutes: number;
  challengeParticipantCount: number;
  challengeRank: number;
  challengeAheadPercent: number;
  depositAmount: number;
  challengeStartDate: Day;
  challengeEndDate: Day;
  stay: number; // only of one's own room
}>;

export type StudyRoomFilter = 'all' | 'mine' | 'occupied' | 'vacant';

export interface StudyRoomBuilding {
  filter: StudyRoomFilter;
  pageIndex: number;
  pageSize: number;
  totalFloors: number;
  hasMore: boolean;
  endorphinDepositAmount: number;
  endorphinBalance: number;
  nextChallengeStartDate: Day;
  nextChallengeEndDate: Day;
  requiredMinutes: number;
  myRoomNo: number | null;
  lastStay: number; // the user's newest, over or not; 0 before the first
  floors: { floor: number; rooms: StudyRoomRecord[] }[]; // the highest first
  lastChallenge: { status: 'completed' | 'failed'; soulName: string } | null;
}

export interface StudyRoomJoinResult {
  depositAmount: number;
  challengeStartDate: Day;
  challengeEndDate: Day;
}

export const getStudyRoomFloors = (pageIndex = 1, pageSize = 5, filter: StudyRoomFilter = 'all') =>
  request<StudyRoomBuilding>(
    `/zorbel/study-room/floors?pageIndex=${pageIndex}&pageSize=${pageSize}&filter=${filter}`,
    { method: 'GET' },
  );

export const getMyStudyRoom = () =>
  request<{ room?: StudyRoomRecord }>('/zorbel/study-room/my', { method: 'GET' });

/**
 * Refused with 402 below the deposit, with 409 when room or user is taken, or when the call comes
 * so late that its sender has moved in and out again.
 */
export const joinStudyRoom = (body: { roomNo: number; soulId: Id; lastStay?: number }) =>
  request<StudyRoomJoinResult>('/zorbel/study-room/join', { body });

/** Ends that stay only: the call may arrive when its sender has begun another one. */
export const leaveStudyRoom = (stay?: number) =>
  request<Empty>('/zorbel/study-room/leave', { body: { stay } });
