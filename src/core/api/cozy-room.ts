import { supportsDurableJobs } from '../jobs';
import { request } from '../request';
import type { Day } from './wire';

export interface CozyRoomLaunch {
  h5Url: string;
  launchCode: string; // good once and for a minute
}

export interface CozyRoomStatuses {
  statuses: Record<string, string>; // by companion id
}

/** What somebody finds a companion doing; the room shows what its line in the list has told. */
export type RoomDoing = 'read' | 'tea' | 'window' | 'water' | 'stand' | 'sleep';

/** How a room was left. */
export interface RoomLeft {
  lamp: boolean | null; // null: as the hour has it
  x: number;
  y: number;
  wateredOn: Day | null;
  painted: boolean;
}

/** Everything that a companion's room shows. */
export interface CozyRoom {
  character: string; // "zorbel" or one of the six; empty for one that wears its picture
  name: string;
  picture: string;
  pokes: string[]; // what it says when it is poked; empty for those without words of their own
  day: Day;
  hour: number;
  doing: RoomDoing;
  weather: 'clear' | 'rain'; // the same as in the homeland
  streakDays: number;
  successes: { task: string; minutes: number }[]; // the last five, newest first
  gift: { name: string; for: string } | null;
  todayMinutes: number;
  visits: number; // this one included
  left: RoomLeft;
}

/** What the room's page gets for its code, and again for the key that came with it. */
export interface CozyRoomEntry {
  key: string;
  room: CozyRoom;
}

export const requestCozyRoomLaunch = async (soulId: number) =>
  request<CozyRoomLaunch>(
    (await supportsDurableJobs()) ? '/zorbel/room/v2/launch' : '/zorbel/room/launch',
    { body: { soulId } },
  );

export const requestCozyRoomStatuses = (soulIds: number[]) =>
  request<CozyRoomStatuses>('/zorbel/room/statuses', { body: { soulIds } });
