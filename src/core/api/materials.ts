/*
 * Lists lecture documents and recordings, starts their processing, renames and deletes them, opens
 * a dialogue about one or asks a question about it. Nothing is kept here, so how far the
 * processing has come is read from `status` and `progress` of a returned material.
 */
import { request } from '../request';
import type { StoryPlace } from './stories';
import type { ByUser, Empty, Id, Iso } from './wire';

export interface LectureMaterial {
  id: Id;
  kind: 'document' | 'audio';
  title: string;
  fileName: string;
  createdAt: Iso;
  status: '' | 'PENDING' | 'PROCESSING' | 'COMPLETED' | 'FAILED'; // '' is not started
  progress: number;
  summary?: string;
  keyPoints?: string[];
  transcription?: string;
  /** Why it couldn't be read. */
  errorMessage?: string;
}

export interface MaterialRequest extends ByUser {
  materialId: Id | string;
}

/**
 * Ten seconds for each call but `askLectureMaterial`, which gets thirty. The calls pass it to
 * `request` by shorthand, so renaming it changes the option they send.
 */
const timeoutMs = 10_000;

export const getLectureMaterials = (body: StoryPlace) =>
  request<{ materials: LectureMaterial[] }>('/zorbel/lecture/material/list', { body, timeoutMs });

export const startLectureMaterialProcessing = (body: MaterialRequest) =>
  request<{ material: LectureMaterial }>('/zorbel/lecture/material/process/start', {
    body,
    timeoutMs,
  });

export const renameLectureMaterial = (body: MaterialRequest & { title: string }) =>
  request<{ material: LectureMaterial }>('/zorbel/lecture/material/rename', { body, timeoutMs });

export const deleteLectureMaterial = (body: MaterialRequest) =>
  request<Empty>('/zorbel/lecture/material/delete', { body, timeoutMs });

export const openLectureMaterialFocusDialogue = (
  body: MaterialRequest & { soulId?: Id | string; openingText: string },
) => request<Empty>('/zorbel/lecture/material/focus-dialogue/open', { body, timeoutMs });

export const askLectureMaterial = (
  body: MaterialRequest & {
    soulId: Id;
    question: string;
    /**
     * The earlier turns travel with each question, since this module remembers none of them.
     */
    history: { role: 'user' | 'assistant'; content: string }[];
  },
) => request<{ reply: string }>('/zorbel/lecture/material/chat', { body, timeoutMs: 30_000 });
