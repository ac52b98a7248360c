/*
 * Calls for a companion's diary: read a month, ask what unlocking takes, add the user's own text,
 * and have the letter of a day written. That last has two forms with the same body:
 * `diaryGenerate` answers with nothing to use, `diaryGenerateJob` with an `AsyncJob` to follow;
 * neither returns the letter itself.
 */
import { request } from '../request';
import type { AsyncJob } from './jobs';
import type { Day, Empty, Id, LocalTime } from './wire';

export interface DiaryEntry {
  id: Id;
  date: LocalTime;
  type: 0 | 1; // 0 the companion's letter, 1 the user's
  text: string;
}

export interface DiaryUnlockMeta {
  hasFreeQuota: boolean;
  endorphinCost: number;
}

interface LetterOfDay {
  soulId: Id | string;
  date: Day;
}

/** `month` counts from 1. */
export const diaryList = (body: { soulId: Id | string; year: number; month: number }) =>
  request<DiaryEntry[]>('/zorbel/poke/diary', { body });

export const diaryUnlockMeta = (body: { soulId: Id | string }) =>
  request<DiaryUnlockMeta>('/zorbel/poke/diary/unlock_meta', { body });

export const diaryAdd = (body: { soulId: Id | string; text: string }) =>
  request<Empty>('/zorbel/poke/diary/add', { body });

export const diaryGenerate = (body: LetterOfDay) =>
  request<Empty>('/zorbel/poke/diary/generate', { body });

export const diaryGenerateJob = (body: LetterOfDay) =>
  request<AsyncJob>('/zorbel/poke/diary/v2/generate', { body });
