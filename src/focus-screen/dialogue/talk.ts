import { useStore } from 'zustand';
import { createStore, type StoreApi } from 'zustand/vanilla';
import * as api from '@/core/api';
import { pokeFocusDialogueStream, sendRebateModeChatStream } from '@/core/request/streams';
import { type FocusEngine, focusEngine, historyKey } from '@/focus-engine';
import type { LectureLearningContext } from './lecture';

/** While it isn't approved, what the person writes is about the phone. */
export interface RebateExitReviewState {
  soulId: api.Id;
  modeState: string;
  focusTarget: string;
  /** The companion lets go, for nothing. */
  approved: boolean;
}

/** What the talk needs besides the session. It lives as long as the focus screen. */
export interface TalkState {
  open: boolean;
  draft: string;
  sending: boolean;
  /** The line into which a reply is streaming. */
  replyLine: number | null;
  /** Lines of the conversation that the history may lack; they are listed beside it. */
  unsaved: number[];
  /** Those of them that the server's next page brings. */
  awaited: number[];

  loading: 'initial' | 'older' | null;
  /** The server's newest page is wanted, has been asked for, or is in the history. */
  newest: 'due' | 'asked' | 'there';

  lecture: LectureLearningContext | null;
  /** The line of the last story that was brought in; answers may refer to it. */
  storyLogId: string;
  /** The jobs of all of them. */
  shownStories: string[];

  /** The person wants the phone back that this companion keeps. */
  review: RebateExitReviewState | null;
  takingBack: boolean;

  /** The message whose voice is being made. */
  voicing: string;
  /** What the companion says instead of playing a voice. */
  notice: string;
}

export const idleTalk: TalkState = {
  open: false,
  draft: '',
  sending: false,
  replyLine: null,
  unsaved: [],
  awaited: [],
  loading: null,
  newest: 'due',
  lecture: null,
  storyLogId: '',
  shownStories: [],
  review: null,
  takingBack: false,
  voicing: '',
  notice: '',
};

/** The talk over the focus screen, and all that it touches. */
export interface Talk {
  engine: FocusEngine;
  state: StoreApi<TalkState>;
  server: Pick<
    typeof api,
    | 'getFocusDialogueTimeline'
    | 'requestFocusDialogueMessageAudio'
    | 'askLectureMaterial'
    | 'getRebateModeSession'
  > & {
    pokeFocusDialogueStream: typeof pokeFocusDialogueStream;
    sendRebateModeChatStream: typeof sendRebateModeChatStream;
  };
}

export const talk: Talk = {
  engine: focusEngine,
  state: createStore(() => idleTalk),
  server: { ...api, pokeFocusDialogueStream, sendRebateModeChatStream },
};

/** One value of the talk. An object made by the selector would draw without end. */
export const useTalk = <Value>(select: (state: TalkState) => Value) => useStore(talk.state, select);

/** For after every wait: it differs when the screen has closed, or another talk is shown. */
export const whichTalk = ({ engine }: Talk) =>
  `${engine.session.getState().visit} ${historyKey(engine)}`;

/** From then on the history speaks for itself. */
export const isLoaded = ({ state }: Talk) => state.getState().newest === 'there';
