import { createStore, type StoreApi } from 'zustand/vanilla';
import type * as api from '@/core/api';
import type { GoalMessage } from '@/core/api/goals';
import type { AuthState } from '@/core/auth';
import type { goalAiDialogueStream } from '@/core/request/streams';
import { buildGoalAIConversationKey } from '@/core/storage';
import type { showAlert } from '@/ui';
import type { GoalChatItem } from './messages';

/** With whom the goal is planned. */
export interface Partner {
  id: number;
  nickname: string | null;
  avatar: string | null;
}

export interface GoalTalkState {
  partner: Partner | null;
  /** What the server hears. */
  messages: GoalMessage[];
  /** What is shown; an answer without words is still awaited. */
  chatItems: GoalChatItem[];
  /** How much of an answer that came whole can be read already. */
  revealing: { id: string; shown: number } | null;
  /** Once it has, what is written stays. */
  begun: boolean;
  loading: boolean;
  /** A message or a draft is being handled. */
  busy: boolean;
  jobProgress: number | null;
  /** What stands in the field. */
  draft: string;
  /** Where the talk is kept; empty until it has begun. */
  activeKey: string;
  /** Counts the beginnings: what belongs to an earlier one changes nothing any more. */
  generation: number;
}

/** A talk about a goal and all that it touches; a test hands in small functions of its own. */
export interface GoalTalk {
  state: StoreApi<GoalTalkState>;
  account(): Pick<AuthState, 'userId'>;
  server: Pick<
    typeof api,
    | 'goalAiDialogue'
    | 'goalAiDraftAsyncCreate'
    | 'goalAiDraftAsyncStatus'
    | 'deleteGoalAiHistory'
    | 'soulList'
  > & { goalAiDialogueStream: typeof goalAiDialogueStream };
  alert: typeof showAlert;
  /** Goes back, or else to the goals. */
  leave(): void;
}

const noTalk = {
  messages: [],
  chatItems: [],
  revealing: null,
  begun: false,
  busy: false,
  jobProgress: null,
  activeKey: '',
};

export const createGoalTalkState = (partner: Partner | null) =>
  createStore<GoalTalkState>(() => ({
    ...noTalk,
    partner,
    loading: false,
    draft: '',
    generation: 0,
  }));

/** Answers whether it is over, for after every wait. */
export function ageOf({ state }: Pick<GoalTalk, 'state'>) {
  const { generation } = state.getState();
  return () => state.getState().generation !== generation;
}

/** Whatever is still under way belongs to the talk before. */
export function beginAnew(talk: GoalTalk, change: Partial<GoalTalkState> = {}) {
  talk.state.setState(({ generation }) => ({ ...noTalk, ...change, generation: generation + 1 }));
  return ageOf(talk);
}

export const keyOf = ({ state, account }: GoalTalk) =>
  buildGoalAIConversationKey(account().userId, state.getState().partner?.id);

/** Changes one row of the talk, or takes it away. */
export const changeItem = ({ state }: GoalTalk, id: string, content: string | null) =>
  state.setState(({ chatItems }) => ({
    chatItems: chatItems.flatMap((item) => {
      if (item.id !== id) return item;
      return content === null ? [] : ({ ...item, content } as GoalChatItem);
    }),
  }));

export const HEARD_AT_MOST = 100; // messages
