/*
 * Builds a GoalTalk for tests from a real store and mocked functions. Each call of
 * goalAiDialogueStream adds a handle to streams, through which the test sends pieces and settles
 * the promise that the talk awaits. The other server calls answer with fixed data unless a test
 * replaces them.
 */
import type { GoalAiDialogueResult, GoalAiDraftJob } from '@/core/api/goals';
import type { TalkCallbacks } from '@/core/request/streams';
import { createGoalTalkState, type GoalTalk } from './goal-talk';

/**
 * The id is part of the storage keys spelled out in the tests, so the two must change together.
 */
const zorbel = { id: 5000, nickname: '小Zorbel', avatar: null };

/** A stream that says what the test wants, when it wants it. */
function playedStream() {
  const streams: {
    says: (text: string) => void;
    ends: (reply?: string) => void;
    breaks: () => void;
  }[] = [];
  const open = jest.fn(
    (_: object, { onDelta }: TalkCallbacks<GoalAiDialogueResult> = {}) =>
      new Promise<GoalAiDialogueResult>((resolve, reject) => {
        // A promise's function runs at once, so the handle exists as soon as the stream is asked
        // for.
        streams.push({
          says: (text) => onDelta?.(text),
          ends: (reply = '') => resolve({ reply }),
          breaks: () => reject(new Error('Network request failed')),
        });
      }),
  );
  return { streams, open };
}

/** A talk beside a friendly server; a test replaces what it likes. */
export function testTalk(userId = '10001') {
  const { streams, open } = playedStream();
  const job = (fields: Partial<GoalAiDraftJob>) =>
    ({ jobId: 'job-1', status: 'queued', progress: 0, ...fields }) as GoalAiDraftJob;
  // satisfies checks the shape but keeps the mock types, so a test can still call
  // mockRejectedValue or read mock.calls.
  const talk = {
    state: createGoalTalkState(zorbel),
    account: jest.fn(() => ({ userId })),
    server: {
      goalAiDialogueStream: open,
      goalAiDialogue: jest.fn(async (): Promise<GoalAiDialogueResult> => ({ reply: 'Again.' })),
      goalAiDraftAsyncCreate: jest.fn(async () => job({})),
      goalAiDraftAsyncStatus: jest.fn(async () => job({ status: 'running', progress: 40 })),
      deleteGoalAiHistory: jest.fn(async () => null),
      soulList: jest.fn(async () => ({ data: [], pageSize: 0, total: 0 })),
    },
    alert: jest.fn(),
    leave: jest.fn(),
  } satisfies GoalTalk;
  return Object.assign(talk, { streams, job });
}

/**
 * Moving by 0 ms runs what is already due and lets waiting promises go on, without reaching the
 * retry or the delayed write.
 */
export const settle = () => jest.advanceTimersByTimeAsync(0);

/** Who said what, as it is shown. */
export const shown = ({ state }: GoalTalk) =>
  state
    .getState()
    .chatItems.map((item) => (item.type === 'draft' ? 'draft' : `${item.role}: ${item.content}`));
