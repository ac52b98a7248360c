/*
 * Keeps the list of named tasks and the picture and video that each has with one companion. The
 * media are stored under companion and target together, so the same target can look different with
 * another companion.
 */
import { textOf } from '../foreign-values';
import { request } from '../request';
import type { ByUser, Empty, Id, Page, PageRequest } from './wire';

/** A named task. */
export interface Target {
  id: Id;
  target: string;
}

/** Its background with one companion. */
export interface TargetMedia {
  preview: string;
  video: string;
}

export interface TargetMediaKey extends ByUser {
  soulId: Id;
  targetId?: Id | string;
}

export const targetList = (body: PageRequest) =>
  request<Page<Target>>('/zorbel/target/list', { body });

export const createTarget = (body: { target: string }) =>
  request<Target>('/zorbel/target/create', { body });

export const updateTarget = (body: Target) => request<Target>('/zorbel/target/update', { body });

export const deleteTarget = (body: { id: Id }) => request<Empty>('/zorbel/target/delete', { body });

/**
 * `targetId` is converted just as in `putTargetVideo`; otherwise a video would be looked up under
 * another key than it was stored with. The converted value follows the spread so that it replaces
 * the raw one.
 */
export const getTargetVideo = (body: TargetMediaKey) =>
  request<TargetMedia>('/zorbel/target/video/get', {
    body: { ...body, targetId: textOf(body.targetId) },
  });

export const putTargetVideo = (body: TargetMediaKey & Partial<TargetMedia>) =>
  request<Empty>('/zorbel/target/video/put', {
    body: {
      ...body,
      targetId: textOf(body.targetId),
      video: textOf(body.video),
      preview: textOf(body.preview),
    },
  });
