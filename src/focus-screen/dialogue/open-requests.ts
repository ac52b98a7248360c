/*
 * Opens the talk for a request from elsewhere and brings in its story, its lecture material or the
 * wish to leave a mode, then has the timeline loaded. Repeats are recognised by log id, by job id
 * and by the words already in the session. Lines that are added here are also noted as unsaved,
 * which keeps them listed once the history is loaded.
 */
import type { FocusDialogueOpenRequest } from '@/core/events';
import { textOf } from '@/core/foreign-values';
import { colon, t } from '@/core/texts';
import {
  addLine,
  type ConversationLine,
  companionId,
  encodeLectureContextCard,
  say,
} from '@/focus-engine';
import { openReview } from './exit-review';
import { buildLectureOpeningQuestion } from './lecture';
import type { Talk } from './talk';
import { loadFocusDialogueTimeline } from './timeline';

/**
 * Another screen brings something to talk about. It always tells twice, by an event and by the
 * route, so nothing here may happen twice.
 */
export function handleFocusDialogueOpenRequest(talk: Talk, request: FocusDialogueOpenRequest) {
  const { storyLearning: story, lectureLearning: lecture, rebateModeExit: exit } = request;
  const companion = textOf(companionId(talk.engine.session.getState()));
  const wanted = textOf(request.soulId);
  // Only two known and different ids turn a request away; if either is missing, it goes through.
  // Both are compared as text, so 5 and '5' are the same companion.
  if (wanted && companion && wanted !== companion) return;

  // The lecture is cleared before bringLecture may set a new one, so a request without a material
  // ends the questions about the last.
  talk.state.setState({ open: true, lecture: null });
  if (story) bringStory(talk, story);
  if (textOf(lecture?.materialId)) bringLecture(talk, lecture!, wanted);
  if (exit) openReview(talk, exit);
  loadFocusDialogueTimeline(talk);
}

function bringStory(
  { engine, state }: Talk,
  story: NonNullable<FocusDialogueOpenRequest['storyLearning']>,
) {
  const [logId, jobId] = [textOf(story.logId), textOf(story.jobId)];
  if (logId) {
    state.setState({ storyLogId: logId });
    engine.session.setState(({ logIds }) => ({
      logIds: logIds.includes(logId) ? logIds : [...logIds, logId],
    }));
  }
  const [concept, text] = [textOf(story.concept), textOf(story.text)];
  const { shownStories } = state.getState();
  // The log id has been taken in by now, so a story that is not listed again is still the one that
  // answers refer to.
  if (!text || (jobId && shownStories.includes(jobId))) return;
  list({ engine, state }, [
    ...(concept ? [{ from: 'person' as const, text: `${t('我想学习')}${colon()}${concept}` }] : []),
    { from: 'companion', text },
  ]);
  if (jobId) state.setState({ shownStories: [...shownStories, jobId] });
}

function bringLecture(
  { engine, state }: Talk,
  lecture: NonNullable<FocusDialogueOpenRequest['lectureLearning']>,
  soulId: string,
) {
  const [title, materialId] = [textOf(lecture.title), textOf(lecture.materialId)];
  state.setState({
    lecture: {
      soulId: textOf(lecture.soulId) || soulId || null,
      materialId,
      title,
      createdAt: null,
    },
  });
  // The card travels as the text of an ordinary line; the list parses it back into a lecture item.
  list({ engine, state }, [
    { from: 'companion', text: encodeLectureContextCard(title, materialId) },
    {
      from: 'companion',
      text: textOf(lecture.openingText) || buildLectureOpeningQuestion(title),
    },
  ]);
}

/** Adds what is not there yet, and keeps it in the list. */
function list(
  { engine, state }: Pick<Talk, 'engine' | 'state'>,
  lines: Pick<ConversationLine, 'from' | 'text'>[],
) {
  // Words are compared exactly and whoever said them. The snapshot is taken once, so it doesn't
  // see lines added by the loop below.
  const known = engine.session.getState().messages.map(({ text }) => text);
  for (const { from, text } of lines) {
    if (known.includes(text)) continue;
    const line = addLine(engine, { from, text });
    if (from === 'companion') void say(engine, { text }, { typed: false });
    state.setState(({ unsaved }) => ({ unsaved: [...unsaved, line] }));
  }
}
