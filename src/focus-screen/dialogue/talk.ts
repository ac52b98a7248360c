import { useStore } from 'zustand';
import { createStore, type StoreApi } from 'zustand/vanilla';
import * as api from '@/core/api';
import { pokeFocusDialogueStream } from '@/core/streams';
import { type FocusEngine, focusEngine, historyKey } from '@/focus-engine';

/** What the talk needs besides the session. It lives as long as the focus screen. */
export interface TalkState {
  open: boolean;
  draft: string;
  sending: boolean;
  /** The line into which a reply is streaming. */
  replyLine: number | null;
  /** Lines of the conversation that the history may lack; they are listed beside it. */
  unsaved: number[];
  /** Those of them that the server has; its next page brings them. */
  awaited: number[];

  loading: 'initial' | 'older' | null;
  /** The server's newest page is wanted. */
  pageDue: boolean;
  /** The history of which it has come. */
  loadedFor: string;
}

export const idleTalk: TalkState = {
  open: false,
  draft: '',
  sending: false,
  replyLine: null,
  unsaved: [],
  awaited: [],
  loading: null,
  pageDue: true,
  loadedFor: '',
};

/** The talk over the focus screen, and all that it touches. */
export interface Talk {
  engine: FocusEngine;
  state: StoreApi<TalkState>;
  server: Pick<typeof api, 'getFocusDialogueTimeline'> & {
    pokeFocusDialogueStream: typeof pokeFocusDialogueStream;
  };
}

export const talk: Talk = {
  engine: focusEngine,
  state: createStore(() => idleTalk),
  server: { ...api, pokeFocusDialogueStream },
};

/** One value of the talk. An object made by the selector would draw without end. */
export const useTalk = <Value>(select: (state: TalkState) => Value) => useStore(talk.state, select);

/** The server's newest page is there, so the history speaks for itself. */
export const isLoaded = ({ engine, state }: Talk) =>
  state.getState().loadedFor !== '' && state.getState().loadedFor === historyKey(engine);
