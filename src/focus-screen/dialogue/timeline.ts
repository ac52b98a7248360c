/*
 * Loads the talk's history page by page into the engine's session. A wish for the newest page is
 * only noted, as `newest: 'due'`; `loadDuePage` turns it into a request when nothing stands in the
 * way, while an older page is requested at once. `loading` keeps two requests from overlapping. A
 * newest page replaces the messages and settles lecture and review, an older one is merged into
 * what is there.
 */
import type { FocusDialogueTimelinePage, Id } from '@/core/api';
import { t } from '@/core/texts';
import {
  companionId,
  focusDialogueHistoryMessagesFromTimeline,
  historyKey,
  mergeFocusDialogueHistoryMessages,
} from '@/focus-engine';
import { trace } from '@/platform/trace';
import {
  activeLectureLearningFromTimelineMessages,
  normalizeTimelineLectureLearning,
  withTimelineLectureContextCard,
} from './lecture';
import { type RebateExitReviewState, type Talk, whichTalk } from './talk';

const PAGE = 40;

/** Asks for the newest page, which comes as soon as it can be used, or for the next older one. */
export function loadFocusDialogueTimeline(talk: Talk, kind: 'initial' | 'older' = 'initial') {
  const { engine, state } = talk;
  if (kind === 'initial') return state.setState({ newest: 'due' });
  const { hasMore } = engine.session.getState().history;
  if (hasMore && !state.getState().loading) void load(talk, kind);
}

/** Before the cache has been read it would undo the page, and half a reply is no message yet. */
export function loadDuePage(talk: Talk) {
  const { engine, state } = talk;
  const { newest, loading, sending } = state.getState();
  // An empty key never counts as read, even where `historyOf` is empty too.
  const key = historyKey(engine);
  const isRead = key !== '' && engine.session.getState().historyOf === key;
  if (newest === 'due' && isRead && !loading && !sending) void load(talk, 'initial');
}

async function load(talk: Talk, kind: 'initial' | 'older') {
  const { engine, state, server } = talk;
  // Kept from before the wait: if the talk is another one when the page arrives, the page is
  // dropped and `loading` is left alone.
  const own = whichTalk(talk);
  const { history, ...session } = engine.session.getState();
  // Read before the request, so that only lines awaited by then are struck from `unsaved`; one
  // that joins during the wait stays.
  const { awaited } = state.getState();
  state.setState(kind === 'initial' ? { loading: kind, newest: 'asked' } : { loading: kind });
  try {
    const page = await server.getFocusDialogueTimeline({
      soulId: companionId(session)!,
      beforeId: (kind === 'older' && history.nextBeforeId) || undefined,
      limit: PAGE,
    });
    if (whichTalk(talk) !== own) return;
    // A newest page that arrives during sending is dropped and marked due again, since it would
    // replace the messages in the middle of a reply.
    if (kind === 'older') addOlderPage(talk, page);
    else if (state.getState().sending) loadFocusDialogueTimeline(talk);
    else takeNewestPage(talk, page, awaited);
  } catch (error) {
    trace('[FocusDialogue] history load failed', { message: (error as Error).message });
  } finally {
    if (whichTalk(talk) === own) state.setState({ loading: null });
  }
}

/** It replaces all that is there, also what was only noted down here. */
function takeNewestPage(
  { engine, state }: Talk,
  page: FocusDialogueTimelinePage,
  brought: number[],
) {
  const soulId = companionId(engine.session.getState());
  const messages = focusDialogueHistoryMessagesFromTimeline(page.items);
  const told = normalizeTimelineLectureLearning(page.lectureLearning, soulId);
  const lecture = activeLectureLearningFromTimelineMessages(messages, told, soulId);
  // An empty page keeps the old `loadedAt`, so it doesn't make the history look newer than a line
  // that was said here.
  engine.session.setState(({ history }) => ({
    history: {
      messages: withTimelineLectureContextCard(messages, lecture, soulId),
      hasMore: Boolean(page.hasMore),
      nextBeforeId: page.nextBeforeId ?? null,
      timelineVersion: page.timelineVersion ?? null,
      loadedAt: messages.length > 0 ? engine.now() : history.loadedAt,
    },
  }));
  const { canFreeAbandon = false, returned = false } = page.rebateMode ?? {};
  state.setState(({ unsaved, newest, review }) => ({
    lecture,
    review: reviewAfter({ canFreeAbandon, returned }, review, soulId),
    newest: newest === 'due' ? newest : 'there', // another may be wanted since
    unsaved: unsaved.filter((line) => !brought.includes(line)),
  }));
}

/** The companion may have let go, or given the phone back, while nobody looked. */
function reviewAfter(
  { canFreeAbandon, returned }: NonNullable<FocusDialogueTimelinePage['rebateMode']>,
  review: RebateExitReviewState | null,
  soulId: Id | null,
): RebateExitReviewState | null {
  // `canFreeAbandon` wins over `returned`. Without it, or without a companion, a returned phone
  // clears the review and otherwise the earlier one stays.
  if (!canFreeAbandon || !soulId) return returned ? null : review;
  const { modeState = 'locked', focusTarget = t('交手机') } = review ?? {};
  return { soulId, modeState, focusTarget, approved: true };
}

/**
 * `loadedAt` and `timelineVersion` stay as the newest page left them, because older messages say
 * nothing about how fresh the history is.
 */
function addOlderPage({ engine }: Talk, page: FocusDialogueTimelinePage) {
  const older = focusDialogueHistoryMessagesFromTimeline(page.items);
  engine.session.setState(({ history }) => ({
    history: {
      ...history,
      messages: mergeFocusDialogueHistoryMessages(older, history.messages),
      hasMore: Boolean(page.hasMore),
      nextBeforeId: page.nextBeforeId ?? null,
    },
  }));
}
