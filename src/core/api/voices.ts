/*
 * Manages voices, the slots they are cloned into and the recordings they are made from. A clone is
 * made either at once with `cloneVoice` or by way of a preview, whose `draftId` is then confirmed
 * into a slot or discarded. Both ways also exist as jobs, which answer with an `AsyncJob` to be
 * followed in place of the finished result.
 */
import { request } from '../request';
import type { AsyncJob } from './jobs';
import type { ByUser, Empty, Id, PageRequest } from './wire';

export interface VoiceRecord {
  id: Id;
  name: string;
  speakerid: string;
  provider: 'minimax' | 'byte';
  userId: Id; // above 0 for the user's own clone
  audio?: string;
  inputLanguage?: string;
  outputLanguage?: string;
  supportLanguage?: string;
  supportedLanguages?: string[];
  displayOrder?: number;
  minimaxTtsUsed?: boolean;
  canReset?: boolean;
  slotId?: string;
}

export interface VoiceSlotRecord {
  /**
   * An id is a number except for this one, which is a string: comparing with the number -1000 does
   * not find it.
   */
  id: Id | '-1000';
  name: string;
  userId: Id;
  voiceId: Id | '';
}

export interface VoiceResourceRecord {
  id: Id;
  name: string;
  audioOssUrl: string;
}

/** 0 material for a clone, 1 a scene's sound */
export type VoiceResourceType = 0 | 1;

export interface CloneVoicePreviewRequest {
  audio?: string; // base64, only where the answer is awaited
  format?: string;
  name: string;
  resourceId?: Id | string;
  inputLanguage: string;
  provider?: string; // the server chooses
}

/**
 * The slot is needed here from the start. A preview does without it until
 * `confirmCloneVoicePreview` names one.
 */
export type CloneVoiceRequest = CloneVoicePreviewRequest & { slot: Id | string };
/**
 * A job takes no base64 audio, which leaves `resourceId` to point to a recording. The compiler
 * refuses `audio` in an object literal only; an object from a variable can still carry it along.
 */
type AsJob<T> = Omit<T, 'audio'> & { requestKey: string };

export interface ClonePreview {
  draftId: Id;
  audio: string;
  text: string;
  name: string;
}

/** Some servers wrap their list. */
export type Listed<T> = T[] | { data?: T[]; list?: T[] };

export const listVoice = (body: { language?: string } = {}) =>
  request<VoiceRecord[]>('/zorbel/soul/listVoice', { body });

export const cloneVoice = (body: CloneVoiceRequest) =>
  request<Empty>('/zorbel/soul/cloneVoice', { body });

/**
 * No result type is given, so `result` is unknown: what counts is the job's status.
 */
export const cloneVoiceJob = (body: AsJob<CloneVoiceRequest>) =>
  request<AsyncJob>('/zorbel/soul/v2/cloneVoice', { body });

export const cloneVoicePreview = (body: CloneVoicePreviewRequest) =>
  request<ClonePreview>('/zorbel/soul/cloneVoicePreview', { body });

/**
 * The `ClonePreview` arrives as the job's `result`, and its `draftId` has to be confirmed or
 * discarded just like that of a direct preview.
 */
export const cloneVoicePreviewJob = (body: AsJob<CloneVoicePreviewRequest>) =>
  request<AsyncJob<ClonePreview>>('/zorbel/soul/v2/cloneVoicePreview', { body });

export const confirmCloneVoicePreview = (body: { draftId: Id; slot: Id | string }) =>
  request<Empty>('/zorbel/soul/confirmCloneVoicePreview', { body });

export const discardCloneVoicePreview = (body: { draftId: Id }) =>
  request<Empty>('/zorbel/soul/discardCloneVoicePreview', { body });

export const deleteVoice = (body: { id: Id }) =>
  request<Empty>('/zorbel/soul/deleteVoice', { body });

export const updateVoice = (body: { id: Id; name: string }) =>
  request<Empty>('/zorbel/soul/updateVoice', { body });

/**
 * The caller has to unwrap the answer: it is an array, or an object with the array under `data` or
 * `list`, and both of these may be missing.
 */
export const voiceSlotList = (body: PageRequest & ByUser) =>
  request<Listed<VoiceSlotRecord>>('/zorbel/voice_slot/list', { body });

export const voiceSlotUpdate = (body: { id: Id | string; name: string }) =>
  request<Empty>('/zorbel/voice_slot/update', { body });

export const voiceResourceList = (
  body: PageRequest & { type: VoiceResourceType; owner?: Id | string },
) => request<Listed<VoiceResourceRecord>>('/zorbel/voice_resource/list', { body });

/**
 * Takes the address of the audio, not the audio itself, so the recording has to be uploaded
 * beforehand.
 */
export const voiceResourceCreate = (body: {
  name: string;
  audioOssUrl: string;
  type: VoiceResourceType;
}) => request<Empty>('/zorbel/voice_resource/create', { body });

export const voiceResourceUpdate = (body: { id: Id; name: string }) =>
  request<Empty>('/zorbel/voice_resource/update', { body });

export const voiceResourceDelete = (body: { id: Id }) =>
  request<Empty>('/zorbel/voice_resource/delete', { body });
