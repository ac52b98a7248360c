/*
 * Runs the jobs that turn a concept into a story. A caller may ask for concepts, creates a job
 * with one, and asks for its status by `jobId` until it can be viewed or discarded. The two calls
 * that produce text also send a language.
 */
import { request } from '../request';
import { getCurrentLanguage } from '../texts';
import type { ByUser, Empty, Id } from './wire';

export interface StoryLearningJob {
  id: string;
  status: 'PENDING' | 'GENERATING' | 'DONE' | 'FAILED' | 'VIEWED';
  progress: number;
  progressStage: 'queued' | 'generating' | 'done' | 'failed';
  concept: string;
  storyText?: string;
  errorMessage?: string;
  pokeLogId?: Id;
}

/**
 * Also the body of `getLectureMaterials`, so a change here reaches the lecture materials too.
 */
export interface StoryPlace extends ByUser {
  soulId: Id | string;
  taskId?: Id | string | null;
  taskTarget?: string;
}

interface InLanguage {
  language?: string | null; // the app's own when missing
  /**
   * Goes to the server within the body. It does not change how long `request` waits, which is
   * `timeoutMs`, in milliseconds.
   */
  timeout?: number; // seconds
}

interface JobRequest extends ByUser {
  jobId: string;
}

/**
 * The language comes after the spread, or a null in the body would win. Null and undefined become
 * the app's language, while 'en' and even '' stay as they are.
 */
const inLanguage = <T extends InLanguage>(body: T) => ({
  ...body,
  language: body.language ?? getCurrentLanguage(),
});

export const getStoryLearningConceptSuggestions = (body: StoryPlace & InLanguage) =>
  request<{ concepts: string[] }>('/zorbel/poke/story-learning/concept-suggestions', {
    body: inLanguage(body),
    timeoutMs: 12_000,
  });

export const createStoryLearningJob = (body: StoryPlace & InLanguage & { concept: string }) =>
  request<{ job: StoryLearningJob }>('/zorbel/poke/story-learning/job/create', {
    body: inLanguage(body),
    timeoutMs: 60_000,
  });

/**
 * Without a job, the field may be either missing or null, so test for both.
 */
export const getLatestStoryLearningJob = (body: StoryPlace) =>
  request<{ job?: StoryLearningJob | null }>('/zorbel/poke/story-learning/job/latest', {
    body,
    timeoutMs: 10_000,
  });

export const getStoryLearningJobStatus = (body: JobRequest) =>
  request<{ job: StoryLearningJob }>('/zorbel/poke/story-learning/job/status', {
    body,
    timeoutMs: 10_000,
  });

/** The story becomes a line of the dialogue. */
export const viewStoryLearningJob = (body: JobRequest) =>
  request<{ job: StoryLearningJob; message: { id: Id; text: string } }>(
    '/zorbel/poke/story-learning/job/view',
    { body, timeoutMs: 10_000 },
  );

export const discardStoryLearningJob = (body: JobRequest) =>
  request<Empty>('/zorbel/poke/story-learning/job/discard', { body, timeoutMs: 10_000 });
