import type { FocusDialogueTimelinePage } from '@/core/api';
import {
  companionId,
  focusDialogueHistoryMessagesFromTimeline,
  historyKey,
  mergeFocusDialogueHistoryMessages,
} from '@/focus-engine';
import { trace } from '@/platform/trace';
import type { Talk } from './talk';

const PAGE = 40;

/** The newest page comes as soon as it can be used; an older one joins what is there. */
export function loadFocusDialogueTimeline(talk: Talk, kind: 'initial' | 'older' = 'initial') {
  const { engine, state } = talk;
  if (kind === 'initial') return state.setState({ pageDue: true, loadedFor: '' });
  const { hasMore } = engine.session.getState().history;
  if (hasMore && !state.getState().loading) void load(talk, kind);
}

/** Loads the newest page whenever it is due. */
export function keepTimeline(talk: Talk) {
  const { engine, state } = talk;
  const look = () => {
    const { pageDue, loading, sending } = state.getState();
    const key = historyKey(engine);
    // Before the cache has been read it would win over the page, and half a reply is no message.
    const isReady = key && engine.session.getState().historyOf === key && !sending;
    if (pageDue && !loading && isReady) void load(talk, 'initial');
  };
  const ends = [state.subscribe(look), engine.session.subscribe(look)];
  look();
  return () => {
    for (const end of ends) end();
  };
}

async function load(talk: Talk, kind: 'initial' | 'older') {
  const { engine, state, server } = talk;
  const key = historyKey(engine);
  const soulId = companionId(engine.session.getState());
  const { awaited } = state.getState();
  state.setState(kind === 'initial' ? { loading: kind, pageDue: false } : { loading: kind });
  try {
    const beforeId =
      kind === 'older' ? (engine.session.getState().history.nextBeforeId ?? undefined) : undefined;
    const page = await server.getFocusDialogueTimeline({ soulId: soulId!, beforeId, limit: PAGE });
    if (historyKey(engine) !== key) return;
    if (kind === 'older') return addOlderPage(talk, page);
    if (state.getState().sending) return state.setState({ pageDue: true });
    takeNewestPage(talk, page);
    state.setState(({ unsaved }) => ({
      loadedFor: key,
      unsaved: unsaved.filter((line) => !awaited.includes(line)),
    }));
  } catch (error) {
    trace('[FocusDialogue] history load failed', { message: (error as Error).message });
  } finally {
    if (historyKey(engine) === key) state.setState({ loading: null });
  }
}

function takeNewestPage({ engine }: Talk, page: FocusDialogueTimelinePage) {
  const messages = focusDialogueHistoryMessagesFromTimeline(page.items);
  engine.session.setState(({ history }) => ({
    history: {
      messages,
      hasMore: Boolean(page.hasMore),
      nextBeforeId: page.nextBeforeId ?? null,
      timelineVersion: page.timelineVersion ?? null,
      loadedAt: messages.length > 0 ? engine.now() : history.loadedAt,
    },
  }));
}

function addOlderPage({ engine }: Talk, page: FocusDialogueTimelinePage) {
  const messages = focusDialogueHistoryMessagesFromTimeline(page.items);
  engine.session.setState(({ history }) => ({
    history: {
      ...history,
      messages: mergeFocusDialogueHistoryMessages(messages, history.messages),
      hasMore: Boolean(page.hasMore),
      nextBeforeId: page.nextBeforeId ?? null,
    },
  }));
}
