/*
 * Sends a message to the companion and lets the answer grow in a single line of the conversation.
 * The first visible words create that line and put its number into replyLine; later ones rewrite
 * it, and the final text replaces what has gathered. A finished exchange moves into the history
 * and out of unsaved, while a broken one stays listed and is marked as awaited. The talk is
 * identified at the start and compared again after the wait, so a late answer writes nothing into
 * another one.
 */
import type { FocusDialogueStreamResult } from '@/core/api';
import {
  addLine,
  addToHistory,
  companionId,
  countVisibleFetch,
  messageNow,
  normalizeFocusDialogueMessageId,
  rewriteLine,
  say,
  taskOf,
} from '@/focus-engine';
import { InteractionType } from '@/rules/moments';
import type { Question } from './sending';
import { type Talk, whichTalk } from './talk';

/** The companion's answer, shown while it comes. */
export async function streamReply(talk: Talk, { userMessage, context, line }: Question) {
  const { engine, state, server } = talk;
  const { target, logIds, agent } = engine.session.getState();
  const task = taskOf(engine.session.getState());
  const soulId = companionId({ agent });
  // An error without a message makes sendFocusDialogueMessage tell its general text instead of a
  // reason.
  if (!soulId) throw new Error();
  const interactionType = task
    ? InteractionType.FOCUS_ASSIST_RUNNING
    : InteractionType.FOCUS_ASSIST_BEFORE_START;
  const own = whichTalk(talk);
  const isOver = () => whichTalk(talk) !== own;

  let reply = '';
  const grow = (more: string) => {
    if (isOver()) return;
    reply += more;
    // Blank beginnings are collected but make no line yet, so no empty bubble appears.
    if (!reply.trim()) return;
    const { replyLine } = state.getState();
    if (replyLine === null) beginReply(talk, reply);
    else rewriteLine(engine, replyLine, reply);
  };

  countVisibleFetch(engine, 1);
  try {
    const answer = await server.pokeFocusDialogueStream(
      {
        userId: engine.account().userId || undefined,
        soulId,
        interactionType,
        timeout: 12,
        taskId: task?.id,
        taskTarget: target.trim() || undefined,
        chatLog: logIds.join(','),
        storyLearningLogId: Number(state.getState().storyLogId) || undefined,
        focusDialogueContext: context,
        userMessage,
      },
      { onDelta: grow },
    );
    if (isOver()) return;
    const text = (answer.text || reply).trim();
    if (!text) throw new Error();
    // No line exists yet if the whole text came with the result and nothing was streamed. Only
    // null means that, so a line numbered 0 would count.
    const replyLine = state.getState().replyLine ?? beginReply(talk, text);
    rewriteLine(engine, replyLine, text);
    const told = { ...answer, text, interactionType };
    void say(engine, told, { typed: false, heard: false });
    enterHistory(talk, told, { userMessage, line, replyLine });
  } catch (error) {
    const { replyLine } = state.getState();
    // Without a visible word there is no line to keep, and the question alone stays listed. The
    // error is thrown on in both cases, so the person hears of it.
    if (!isOver() && replyLine !== null) {
      const text = reply.trim();
      rewriteLine(engine, replyLine, text);
      void say(engine, { text }, { typed: false });
      // The server has both: it stores a question on arrival, and an answer as far as it went.
      state.setState(({ awaited }) => ({ awaited: [...awaited, line, replyLine] }));
    }
    throw error;
  } finally {
    if (!isOver()) countVisibleFetch(engine, -1);
  }
}

function beginReply({ engine, state }: Talk, text: string) {
  const replyLine = addLine(engine, { from: 'companion', text });
  state.setState(({ unsaved }) => ({ replyLine, unsaved: [...unsaved, replyLine] }));
  return replyLine;
}

interface Exchange {
  userMessage: string;
  line: number;
  replyLine: number;
}

/** Both messages, under the server's ids; from then on the list has them from there. */
function enterHistory(
  { engine, state }: Talk,
  answer: FocusDialogueStreamResult & { interactionType: number },
  { userMessage, line, replyLine }: Exchange,
) {
  const { interactionType, text, audioUrl, audioStatus } = answer;
  const id = normalizeFocusDialogueMessageId(answer.focusDialogueMessageId ?? answer.messageId);
  const userId = normalizeFocusDialogueMessageId(
    answer.focusDialogueUserMessageId ?? answer.userMessageId,
  );
  // Without an id for the answer nothing enters the history, and both lines stay in unsaved, which
  // keeps them listed.
  if (!id) return;
  const { messages } = engine.session.getState();
  // Another line may have come between the two.
  const saidAt = (order: number) => ({
    interactionType,
    createTime: messages.find(({ clientOrder }) => clientOrder === order)?.createTime,
  });
  const question = { id: userId, senderType: 'USER' as const, text: userMessage, ...saidAt(line) };
  addToHistory(
    engine,
    ...(userId ? [messageNow(engine, question)] : []),
    messageNow(engine, { id, text, audioUrl, audioStatus, ...saidAt(replyLine) }),
  );
  // If the question came back without an id, only the answer was added above, so the question's
  // line has to stay unsaved.
  const saved = userId ? [line, replyLine] : [replyLine];
  // This comes after the history has them. The other way round, a loaded list would lack both
  // messages for a moment; while they are in both places, the list hides the double.
  state.setState(({ unsaved }) => ({ unsaved: unsaved.filter((one) => !saved.includes(one)) }));
}
