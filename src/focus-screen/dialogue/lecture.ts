/*
 * Works out from the timeline which lecture material the talk is about, and sees to it that a card
 * tells of it. A card among the messages goes before the lecture that the server names; the latter
 * counts only while all messages are about a lecture. Messages are expected oldest first. The
 * functions keep no state and leave the list they are given unchanged.
 */
import type { FocusDialogueTimelinePage, Id } from '@/core/api';
import { textOf } from '@/core/foreign-values';
import { t } from '@/core/texts';
import {
  encodeLectureContextCard,
  type FocusDialogueHistoryMessage,
  localLectureCardId,
  parseLectureContextCard,
} from '@/focus-engine';
import { InteractionType } from '@/rules/moments';

/** The material that the talk is about; it answers the questions in the companion's place. */
export interface LectureLearningContext {
  soulId: Id | string | null;
  materialId: string;
  title: string;
  createdAt: string | null;
}

type Messages = FocusDialogueHistoryMessage[];
type SoulId = Id | string | null;

const LECTURE_TYPES: number[] = [
  InteractionType.FOCUS_LECTURE_CONTEXT,
  InteractionType.FOCUS_LECTURE_OPENING,
  InteractionType.FOCUS_LECTURE_CHAT,
];
/**
 * The type may come as a string, hence the conversion.
 */
const isAboutLecture = ({ interactionType }: FocusDialogueHistoryMessage) =>
  LECTURE_TYPES.includes(Number(interactionType));

/** The talk stays with a material until something else is said. */
export function activeLectureLearningFromTimelineMessages(
  messages: Messages,
  serverLecture: LectureLearningContext | null,
  soulId: SoulId,
) {
  const latest = latestLectureLearningFromHistoryMessages(messages, soulId);
  return latest ?? (isLatestLectureDialogueChain(messages) ? serverLecture : null);
}

function latestLectureLearningFromHistoryMessages(
  messages: Messages,
  soulId: SoulId,
): LectureLearningContext | null {
  // Finds the last message that is either a card with a material or not about a lecture at all.
  // After a card for 8 and some lecture chat, that is the card, and 8 is active. If "hello" of
  // another type follows, that is found instead; it holds no card, so the result is null.
  const end = messages.findLast(
    (message) => !isAboutLecture(message) || parseLectureContextCard(message.text)?.materialId,
  );
  const card = parseLectureContextCard(end?.text);
  if (!end || !card?.materialId) return null;
  return {
    soulId: soulId ?? end.soulId ?? null,
    materialId: card.materialId,
    title: card.title,
    createdAt: end.createTime ?? null,
  };
}

/**
 * The length is checked because every() is true of an empty list.
 */
const isLatestLectureDialogueChain = (messages: Messages) =>
  messages.length > 0 && messages.every(isAboutLecture);

export function normalizeTimelineLectureLearning(
  lecture: FocusDialogueTimelinePage['lectureLearning'],
  soulId: SoulId,
): LectureLearningContext | null {
  // Without a material id there is no lecture, whatever else was sent.
  const materialId = textOf(lecture?.materialId);
  if (!materialId) return null;
  return {
    soulId: lecture?.soulId ?? soulId,
    materialId,
    title: textOf(lecture?.title) || t('课堂素材'),
    createdAt: lecture?.createdAt ?? null,
  };
}

/** Where the page doesn't tell how the material came in, a card of our own does. */
export function withTimelineLectureContextCard(
  messages: Messages,
  lecture: LectureLearningContext | null,
  soulId: SoulId,
): Messages {
  const isTold = ({ text }: FocusDialogueHistoryMessage) =>
    parseLectureContextCard(text)?.materialId === lecture?.materialId;
  if (!lecture || messages.some(isTold)) return messages;

  // The card goes right before the first lecture message: in greeting, opening, chat it takes
  // index 1. If none is about a lecture, findIndex gives -1 and the card goes to the front.
  const first = Math.max(0, messages.findIndex(isAboutLecture));
  // Undefined for an empty list; the card then does without the values borrowed from it.
  const anchor = messages[first];
  const id = localLectureCardId(lecture.materialId);
  const card: FocusDialogueHistoryMessage = {
    id,
    timelineId: id,
    userId: anchor?.userId,
    soulId: lecture.soulId ?? soulId ?? anchor?.soulId,
    taskId: anchor?.taskId ?? null,
    taskTarget: lecture.title || t('课堂素材'),
    interactionType: InteractionType.FOCUS_LECTURE_CONTEXT,
    senderType: 'BOT',
    text: encodeLectureContextCard(lecture.title, lecture.materialId),
    createTime: lecture.createdAt ?? anchor?.createTime ?? null,
  };
  return messages.toSpliced(first, 0, card);
}

export const buildLectureOpeningQuestion = (title: string) =>
  t(
    '我看到你已经引入《{{var0}}》了。先不急着看答案，跟我说说：这份材料里你最想弄懂哪一块？也可以先用自己的话概括一下核心观点，我来帮你拆。',
    { var0: title || t('这份材料') },
  );
