/*
 * Lists the official companions, reads one in full and invites one. The `templateKey` of a listed
 * record is what the other two calls take.
 */
import { request } from '../request';
import type { AgentRecord } from './companions';
import type { Id } from './wire';

export interface OfficialRoleRecord {
  templateKey: string;
  nickname: string;
  avatar: string;
  relation: string;
  tagline: string;
  previewAudioUrl: string;
  invited: boolean;
  invitedSoulId: Id | null;
  // Only officialRoleDetail tells these.
  gender?: string;
  age?: number;
  brief?: string;
  soundName?: string;
  language?: string;
}

/**
 * The key has to stay one path segment: "a/b" becomes "a%2Fb" instead of two segments.
 */
const pathOf = (templateKey: string) => `/zorbel/soul/official/${encodeURIComponent(templateKey)}`;

export const officialRoleList = () =>
  request<OfficialRoleRecord[]>('/zorbel/soul/official/list', { method: 'GET' });

export const officialRoleDetail = (templateKey: string) =>
  request<OfficialRoleRecord>(pathOf(templateKey), { method: 'GET' });

/**
 * The key is in the path, so the body is empty.
 */
export const inviteOfficialRole = (templateKey: string) =>
  request<{ soul: AgentRecord; alreadyInvited?: boolean }>(`${pathOf(templateKey)}/invite`, {
    body: {},
  });
