/*
 * Builds a talk on the session's test engine with a server in memory, and returns the means to
 * steer it. Both streams store the question and the answer in one array, and timeline pages are
 * cut from that same array, so a test can compare what was heard live with what a later page
 * tells. It needs jest's fake timers, which it advances itself until the first loading has had its
 * time.
 */
import { createStore } from 'zustand/vanilla';
import type {
  FocusDialogueStreamRequest,
  FocusDialogueTimelineItem,
  FocusDialogueTimelinePage,
  MessageAudio,
  RebateModeChatRequest,
  RebateModeChatResult,
  RebateModeSession,
  TimelineRequest,
} from '@/core/api';
// biome-ignore lint/style/noRestrictedImports: the talk is tested on the session's own stand-ins
import { runningStage, testEngine } from '@/focus-engine/test-engine';
import { keepTalk } from './keep-talk';
import { shownItems } from './shown-items';
import { idleTalk, type Talk } from './talk';

export { runningStage };

/** Somebody on the focus screen, and a server that keeps what is said, as the real one does. */
export async function testTalk() {
  const engine = testEngine();
  const stored: FocusDialogueTimelineItem[] = [];
  // Shared by store and the engine's account, so signsIn changes both at once.
  let user = '10001';

  const store = (role: 'user' | 'assistant', text: string, interactionType = 551) => {
    // The id is the place in the array, counted from 1. Paging calculates with it, so removing
    // single items would break the pages.
    const id = String(stored.length + 1);
    const item: FocusDialogueTimelineItem = {
      id,
      type: 'message',
      role,
      text,
      messageId: id,
      userId: Number(user),
      soulId: 5,
      taskId: null,
      taskTarget: null,
      interactionType,
      audioStatus: 'none',
      audioUrl: null,
      audioDuration: null,
      createdAt: new Date().toISOString(),
    };
    stored.push(item);
    return item;
  };

  const server = {
    getFocusDialogueTimeline: jest.fn(
      async ({ beforeId, limit = 40 }: TimelineRequest): Promise<FocusDialogueTimelinePage> => {
        // With 100 messages and no beforeId, end is 100 and start 60, which gives 61 to 100 and
        // '61' as the next beforeId. From there end is 60 and start 20.
        const end = beforeId ? Number(beforeId) - 1 : stored.length;
        const start = Math.max(0, end - limit);
        // Copies, because a stored answer goes on growing: a page that was already handed out has
        // to stay as it was.
        const items = stored.slice(start, end).map((item) => ({ ...item }));
        const nextBeforeId = start > 0 ? items[0]!.id : null;
        return { items, hasMore: start > 0, nextBeforeId, timelineVersion: String(end) };
      },
    ),
    /** What the companion does with a message: says words, or breaks off by an error. */
    reply: async (say: (words: string) => void) => say('Fine.'),
    pokeFocusDialogueStream: jest.fn(
      async (
        { userMessage }: FocusDialogueStreamRequest,
        { onDelta }: { onDelta?: (text: string) => void } = {},
      ) => {
        // Both are stored before the first word is said, so a page fetched during an answer holds
        // an empty or half one.
        const question = store('user', userMessage);
        const answer = store('assistant', '');
        // Looked up at each call, so a test can put in another reply at any time. If it throws,
        // the stored messages remain and no ids are returned.
        await server.reply((words) => {
          // The store grows before the listener hears, so it has at least what was heard when a
          // reply breaks off.
          answer.text += words;
          onDelta?.(words);
        });
        return {
          id: Number(answer.id),
          text: answer.text,
          focusDialogueMessageId: answer.id,
          focusDialogueUserMessageId: question.id,
        };
      },
    ),
    requestFocusDialogueMessageAudio: jest.fn(
      async (): Promise<MessageAudio> => ({ status: 'ready', audioUrl: 'https://a.example/1.wav' }),
    ),
    getRebateModeSession: jest.fn(
      async (): Promise<RebateModeSession> => ({
        message: { text: 'It is asleep.' },
        stateMessageText: '',
        messages: [],
        endorphinCost: 20,
        canFreeAbandon: false,
        exitDecision: { status: 'none' },
      }),
    ),
    /** What the companion that keeps the phone says to each message. */
    letsGo: false,
    sendRebateModeChatStream: jest.fn(
      async (
        { message }: RebateModeChatRequest,
        { onDelta }: { onDelta?: (text: string) => void } = {},
      ): Promise<RebateModeChatResult> => {
        store('user', message, 550);
        // The one flag decides both the words and, below, whether the mode may be left for free.
        const { text } = store('assistant', server.letsGo ? 'Here you go.' : 'What for?', 550);
        // This aside reaches the listener alone; neither the stored answer nor the result contains
        // it.
        onDelta?.('（想了想）');
        onDelta?.(text);
        return {
          text,
          messages: [],
          canFreeAbandon: server.letsGo,
          endorphinCost: 20,
          modeState: 'exit_reviewing',
        };
      },
    ),
    askLectureMaterial: jest.fn(async () => ({ reply: 'It is about rivers.' })),
  };

  // Reads the user at each call, so the same engine serves whoever signs in later.
  engine.account = () => ({ token: 'secret', userId: user, encouragementIntervalMinute: null });
  // A store of its own for each call, so tests don't share the talk's state.
  const talk: Talk = { engine, server, state: createStore(() => idleTalk) };
  await engine.visited();
  const end = keepTalk(talk);
  await jest.advanceTimersByTimeAsync(10);
  return {
    ...talk,
    engine,
    server,
    stored,
    store,
    end,
    /** Somebody else signs in, over the same screen. */
    async signsIn(userId: string) {
      user = userId;
      // Changing the account tells nobody; setting something in the session makes its subscribers
      // look again.
      engine.session.setState({ screenFocused: true });
      await jest.advanceTimersByTimeAsync(10);
    },
    /** The list as people read it: "> " before their own words. */
    reads: () =>
      shownItems(talk)
        .toReversed()
        .flatMap((item) => {
          if (item.type === 'separator') return [];
          if (item.type === 'lecture-context') return [`[${item.title}]`];
          // The item may hold older words while a reply grows, so the companion's text is read
          // from the session's line. History items have no clientOrder and fall back to their own
          // text.
          const line = engine.session
            .getState()
            .messages.find(({ clientOrder }) => clientOrder === item.clientOrder);
          return [item.isUser ? `> ${item.text}` : (line?.text ?? item.text)];
        }),
  };
}
