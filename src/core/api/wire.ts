/** User and companion ids start at 10001. */
export type Id = number;
/** "YYYY-MM-DD" */
export type Day = string;
/** "YYYY-MM-DD HH:MM:SS" in the user's time zone */
export type LocalTime = string;
/** ISO 8601 with "Z" */
export type Iso = string;

export interface PageRequest {
  pageIndex: number; // from 1
  pageSize: number;
}

export interface Page<T> {
  data: T[];
  pageSize: number;
  total: number;
}

export interface SoulRef {
  soulId: Id;
  soulNickname: string;
  soulAvatar: string;
}

/** The signed-in user's own id; the server takes the user from the token. */
export interface ByUser {
  userId?: Id | string;
}

export type Empty = null | undefined;
