/*
 * Lists what was typed at once and hands it to one of three ways of answering: the exit review,
 * the material of a lecture, or the companion's stream. Each adds its own lines and reports
 * failure by throwing, which is turned into a text for the person here. The sending flag lets one
 * message through at a time.
 */
import { reasonOf } from '@/core/reason';
import { t } from '@/core/texts';
import { addLine, companionId, parseLectureContextCard, say } from '@/focus-engine';
import { reviewOf, sendRebateExitReviewMessage } from './exit-review';
import { streamReply } from './reply';
import { type Talk, whichTalk } from './talk';

const CONTEXT_LINES = 8;

export interface Question {
  userMessage: string;
  /** What was said right before it. */
  context: { senderType: 'USER' | 'BOT'; text: string }[];
  /** The line that holds it. */
  line: number;
}

/** Never fails: what went wrong is told, and what was typed stays listed. */
export async function sendFocusDialogueMessage(talk: Talk, text: string) {
  const { engine, state } = talk;
  const userMessage = text.trim();
  if (!userMessage || state.getState().sending) return;
  const own = whichTalk(talk);
  // Taken before the line is added, or the message would appear in its own context.
  const context = contextOf(talk);
  const line = addLine(engine, { from: 'person', text: userMessage });
  state.setState(({ unsaved }) => ({ sending: true, draft: '', unsaved: [...unsaved, line] }));

  const review = reviewOf(talk);
  // An unapproved review goes before a lecture; otherwise this is falsy and the next line chooses.
  const aboutPhone = review && !review.approved && sendRebateExitReviewMessage;
  const answer = aboutPhone || (state.getState().lecture ? askMaterial : streamReply);
  const failure = await answer(talk, { userMessage, context, line }).then(
    () => null,
    (error: Error) => (error.message ? reasonOf(error) : t('角色暂时没有回复，请稍后再试')),
  );
  // The flags belong to another talk by now, so they are left alone and no failure is told.
  if (whichTalk(talk) !== own) return;
  state.setState({ sending: false, replyLine: null });
  if (failure) void engine.screen.ask(t('发送失败'), failure);
}

/** The last lines, without the cards of materials. */
function contextOf({ engine }: Talk): Question['context'] {
  const { messages } = engine.session.getState();
  // Cut first and filtered afterwards: a card among the last eight lines leaves seven, and no
  // ninth is fetched.
  return messages
    .slice(-CONTEXT_LINES)
    .filter(({ text }) => !parseLectureContextCard(text))
    .map(({ from, text }) => ({
      senderType: from === 'person' ? ('USER' as const) : ('BOT' as const),
      text: text.trim(),
    }))
    .filter(({ text }) => text);
}

async function askMaterial(talk: Talk, { userMessage, context }: Question) {
  const { engine, state, server } = talk;
  const { lecture } = state.getState();
  const own = whichTalk(talk);
  // An id that is missing, 0 or not a number gives way to the companion of the session.
  const soulId = Number(lecture?.soulId) || companionId(engine.session.getState());
  if (!lecture || !soulId) throw new Error();
  const { reply } = await server.askLectureMaterial({
    userId: engine.account().userId || undefined,
    soulId,
    materialId: Number(lecture.materialId),
    question: userMessage,
    history: context.map(({ senderType, text }) => ({
      role: senderType === 'USER' ? 'user' : 'assistant',
      content: text,
    })),
  });
  if (!reply?.trim()) throw new Error();
  if (whichTalk(talk) !== own) return;
  const text = reply.trim();
  const line = addLine(engine, { from: 'companion', text });
  void say(engine, { text }, { typed: false });
  // The reply is not put into the history here. With newest no longer 'there', shownLines lists
  // the whole conversation again until a page has come.
  state.setState(({ unsaved }) => ({ unsaved: [...unsaved, line], newest: 'due' }));
}
