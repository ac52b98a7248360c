/*
 * Defines the story part of the state and derives from it what the screen shows and allows.
 * storyStatus settles failed and ready first and passes them to statusText and percentOf, so that
 * words, number and flags agree. Nothing here changes the state.
 */
import type { StoryLearningJob } from '@/core/api/stories';
import { t } from '@/core/texts';
import {
  clampPercent,
  getStoryProgressStageLabel,
  isGeneratingStoryJob,
  isStoryJobReady,
  normalizeStatus,
} from './records';

/**
 * The text stands beside the job because a polling answer without text must leave the earlier text
 * in place.
 */
export interface StoryState {
  concept: string;
  suggestions: string[];
  suggesting: boolean;
  job: StoryLearningJob | null;
  storyText: string;
  recovering: boolean;
  recoveryFailed: boolean;
  creating: boolean;
  discarding: boolean;
}

export const noStory: StoryState = {
  concept: '',
  suggestions: [],
  suggesting: false,
  job: null,
  storyText: '',
  recovering: false,
  recoveryFailed: false,
  creating: false,
  discarding: false,
};

export const CONCEPT_LENGTH = 40;

/** How the story stands, in the words that the screen shows. */
export function storyStatus(state: StoryState) {
  const { job, creating, recovering, recoveryFailed, discarding } = state;
  const generating = isGeneratingStoryJob(job);
  // A new attempt hides the failure of the job before it.
  const failed = normalizeStatus(job) === 'FAILED' && !creating;
  const ready = job !== null && isStoryJobReady(job);
  const waiting = creating || generating;
  // A concept is required only where the button would create a story. Retrying a failed recovery
  // or opening a ready story works with an empty field.
  return {
    generating,
    failed,
    ready,
    visible: recovering || recoveryFailed || waiting || ready || failed,
    busy: recovering || waiting,
    text: statusText(state, { failed, ready }),
    showsProgress: !failed && !recovering && (waiting || ready),
    stage: getStoryProgressStageLabel(
      ready ? 'done' : job?.progressStage || (creating ? 'queued' : normalizeStatus(job)),
    ),
    percent: percentOf(state, { failed, ready, generating }),
    disabled:
      recovering ||
      creating ||
      discarding ||
      generating ||
      (!recoveryFailed && !ready && !state.concept.trim()),
  };
}

function statusText(
  { job, creating, recovering, recoveryFailed }: StoryState,
  { failed, ready }: { failed: boolean; ready: boolean },
) {
  const writing = t('角色正在把这个概念讲成故事，完成后可以查看。');
  if (creating) return writing;
  if (failed) return String(job?.errorMessage || t('生成失败，请重新生成'));
  if (ready) return t('故事已准备好，点击查看进入对话。');
  if (recoveryFailed) return t('上次故事学习状态加载失败，请重试。');
  return recovering ? t('正在查询上次故事学习状态。') : writing;
}

function percentOf(
  { job, creating }: StoryState,
  { failed, ready, generating }: { failed: boolean; ready: boolean; generating: boolean },
) {
  if (failed) return 0;
  if (ready) return 100;
  // Without a progress from the server the bar shows 10 while creating, 30 while generating and 0
  // otherwise. A progress of null gives 0, as clampPercent falls back only for undefined or for
  // what is no finite number.
  return clampPercent(job?.progress, creating ? 10 : generating ? 30 : 0);
}
