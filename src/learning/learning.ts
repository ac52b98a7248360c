import { createStore, type StoreApi } from 'zustand/vanilla';
import type * as api from '@/core/api';
import type { FocusDialogueOpenRequest } from '@/core/events';
import type { uploadLectureMaterial } from '@/core/request/uploads';
import type { RootRoutes, RouteAgent } from '@/core/routes';
import { t } from '@/core/texts';
import type { PickedFile } from '@/platform/pickers';
import type { showAlert } from '@/ui';
import { type LectureState, noLecture } from './lecture-state';
import { normalizeId } from './records';
import { noStory, type StoryState } from './story-state';

export type LearningTab = 'story' | 'lecture';

export type LearningState = StoryState &
  LectureState & {
    tab: LearningTab;
    /** Changes with the route and with who is signed in. */
    place: LearningPlace;
  };

/** Who learns with whom, and what for. */
export interface LearningPlace {
  agent: RouteAgent;
  soulId: string;
  nickname: string;
  taskId?: number | string;
  taskTarget: string;
  userId?: string;
}

type Server = Pick<
  typeof api,
  | 'getStoryLearningConceptSuggestions'
  | 'createStoryLearningJob'
  | 'getLatestStoryLearningJob'
  | 'getStoryLearningJobStatus'
  | 'viewStoryLearningJob'
  | 'discardStoryLearningJob'
  | 'getLectureMaterials'
  | 'startLectureMaterialProcessing'
  | 'renameLectureMaterial'
  | 'deleteLectureMaterial'
  | 'openLectureMaterialFocusDialogue'
> & { uploadLectureMaterial: typeof uploadLectureMaterial };

/** What the screen needs from outside. */
export interface Outside {
  server: Server;
  alert: typeof showAlert;
  pickDocument: () => Promise<PickedFile | null>;
  /** Back to the focus screen, with something to talk about. */
  openInTalk: (agent: RouteAgent, request: FocusDialogueOpenRequest) => void;
}

/** One opening of the learning screen. */
export interface Learning extends Outside {
  state: StoreApi<LearningState>;
  readonly place: LearningPlace;
}

export function createLearning(place: LearningPlace, tab: LearningTab, outside: Outside): Learning {
  const state = createStore<LearningState>(() => ({ ...noStory, ...noLecture, tab, place }));
  return {
    ...outside,
    state,
    get place() {
      return state.getState().place;
    },
  };
}

export function placeOf(
  { agent, target, targetId, taskId }: RootRoutes['StoryLearning'],
  userId: string | null,
): LearningPlace {
  return {
    agent,
    soulId: normalizeId(agent.id) || normalizeId(agent.modelId),
    nickname: (agent.nickname || t('角色')).trim(),
    taskId: taskId ?? targetId ?? undefined,
    taskTarget: normalizeId(target),
    userId: userId ?? undefined,
  };
}

/** What the server is told of the place; what isn't known is left out. */
export const told = ({ soulId, taskId, taskTarget, userId }: LearningPlace) => ({
  userId,
  soulId,
  taskId,
  taskTarget: taskTarget || undefined,
});
