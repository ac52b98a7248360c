import { type RequestOptions, request } from '../request';
import { getCurrentLanguage } from '../texts';
import type { Empty, Id, Page, PageRequest } from './wire';

/** A companion; the server calls it a soul. */
export interface AgentRecord {
  id: Id;
  modelId: Id; // the same as id
  owner: Id;
  templateKey: string | null; // of the official character that it was made from
  nickname: string;
  gender: string;
  age: number | null;
  relation: string;
  avatar: string;
  avatarVideo: string | null;
  brief: string;
  intro: string; // the same as brief
  language: string;
  sound: string; // the speakerid of its voice
  soundName: string;
  voiceId: Id | null;
  useDefaultVoice: boolean;
  userName: string;
  userGender: string;
  userAge: number | null;
  userSetting: string;
  favor: number;
  travelId?: Id;
}

/** What the editor writes; an empty age and a null video clear the old ones. */
export interface AgentFields {
  nickname: string;
  gender: string;
  avatar: string;
  avatarVideo: string | null;
  age: number | string | null;
  sound: string;
  language: string;
  intro: string;
  brief: string;
  relation: string;
  userName: string;
  userGender: string;
  userAge: number | string | null;
  userSetting: string;
}

export type SoulListOptions = Pick<
  RequestOptions,
  'includeExtras' | 'includeTokenHeader' | 'timeoutMs'
>;

export const soulList = (body: PageRequest, options: SoulListOptions = {}) =>
  request<Page<AgentRecord>>('/zorbel/soul/list', {
    body: { ...body, language: getCurrentLanguage() },
    includeExtras: options.includeExtras,
    includeTokenHeader: options.includeTokenHeader,
    timeoutMs: options.timeoutMs,
  });

export const createAgent = (body: Partial<AgentFields>) =>
  request<AgentRecord>('/zorbel/soul/create', { body });

export const updateAgent = (body: Partial<AgentFields> & { id: Id }) =>
  request<AgentRecord>('/zorbel/soul/update', { body });

export const deleteAgent = (body: { id: Id }) => request<Empty>('/zorbel/soul/delete', { body });
