import type { FocusDialogueStreamResult } from '@/core/api';
import { t } from '@/core/texts';
import {
  addToHistory,
  appendConversationLine,
  beginLine,
  companionId,
  countVisibleFetch,
  type FocusDialogueHistoryMessage,
  finishLine,
  InteractionType,
  normalizeFocusDialogueMessageId,
  normalizeReusableFocusDialogueAudioUrl,
  parseLectureContextCard,
  rewriteLine,
  showCompanionLine,
  userPrefix,
} from '@/focus-engine';
import type { Talk } from './talk';

const CONTEXT_LINES = 8;

/** Never fails: what went wrong is told, and the words stay listed. */
export async function sendFocusDialogueMessage(talk: Talk, text: string) {
  const { engine, state } = talk;
  const userMessage = text.trim();
  if (!userMessage || state.getState().sending) return;
  const { visit } = engine.session.getState();
  const context = contextOf(talk);
  const question = appendConversationLine(engine, userPrefix() + userMessage);
  state.setState(({ unsaved }) => ({
    sending: true,
    draft: '',
    unsaved: [...unsaved, question],
  }));
  let failure = '';
  try {
    await talkOn(talk, { userMessage, context, question });
  } catch (error) {
    failure = (error as Error).message.trim() || t('角色暂时没有回复，请稍后再试');
  }
  if (engine.session.getState().visit !== visit) return;
  state.setState({ sending: false, replyLine: null });
  if (failure) void engine.screen.ask(t('发送失败'), failure);
}

type ContextMessage = { senderType: 'USER' | 'BOT'; text: string };

interface Message {
  userMessage: string;
  context: ContextMessage[];
  /** The line that holds it. */
  question: number;
}

/** What was said last, without the cards of materials. */
function contextOf({ engine }: Talk): ContextMessage[] {
  const prefix = new RegExp(`^(${userPrefix()}|我[：:])\\s*`);
  return engine.session
    .getState()
    .messages.slice(-CONTEXT_LINES)
    .filter(({ text }) => !parseLectureContextCard(text))
    .map(({ text }) => {
      const words = text.trim().replace(prefix, '');
      return {
        senderType: words === text.trim() ? ('BOT' as const) : ('USER' as const),
        text: words,
      };
    })
    .filter(({ text }) => text);
}

async function talkOn(talk: Talk, { userMessage, context, question }: Message) {
  const { engine, state, server } = talk;
  const { running, activeTask, target, logIds, visit, ...session } = engine.session.getState();
  const soulId = companionId(session);
  if (!soulId) throw new Error();
  const interactionType = running
    ? InteractionType.FOCUS_ASSIST_RUNNING
    : InteractionType.FOCUS_ASSIST_BEFORE_START;
  const isOver = () => engine.session.getState().visit !== visit;

  let reply = '';
  const show = (text: string) => {
    reply = text;
    const { replyLine } = state.getState();
    if (replyLine !== null) return rewriteLine(engine, replyLine, text);
    const line = beginLine(engine, text);
    state.setState(({ unsaved }) => ({ replyLine: line, unsaved: [...unsaved, line] }));
  };

  countVisibleFetch(engine, 1);
  let answer: FocusDialogueStreamResult;
  try {
    answer = await server.pokeFocusDialogueStream(
      {
        userId: engine.account().userId || undefined,
        soulId,
        interactionType,
        timeout: 12,
        taskId: activeTask?.id,
        taskTarget: target.trim() || undefined,
        chatLog: logIds.join(','),
        focusDialogueContext: context,
        userMessage,
      },
      { onDelta: (text) => isOver() || show(reply + text) },
    );
  } catch (error) {
    const { replyLine } = state.getState();
    if (!isOver() && replyLine !== null && reply.trim()) {
      finishLine(engine, replyLine, reply.trim());
      // Whoever began to answer has the question, and knows better how far the answer went.
      state.setState({ awaited: [question, replyLine] });
    }
    throw error;
  } finally {
    if (!isOver()) countVisibleFetch(engine, -1);
  }
  if (isOver()) return;

  const text = (answer.text || reply).trim();
  if (!text) throw new Error();
  show(text);
  const line = state.getState().replyLine!;
  finishLine(engine, line, text);
  showCompanionLine(
    engine,
    { ...answer, text, interactionType },
    {
      log: true,
      append: false,
      play: false,
    },
  );
  intoHistory(talk, question, line, answer, interactionType);
}

function intoHistory(
  { engine, state }: Talk,
  question: number,
  line: number,
  answer: FocusDialogueStreamResult,
  interactionType: number,
) {
  const session = engine.session.getState();
  const { messageId, userMessageId } = answer as { messageId?: string; userMessageId?: string };
  const record = (
    order: number,
    id: unknown,
    senderType: 'USER' | 'BOT',
    voice: Partial<FocusDialogueHistoryMessage>,
  ) => {
    const { text = '', createTime } =
      session.messages.find((one) => one.clientOrder === order) ?? {};
    const usable = normalizeFocusDialogueMessageId(id);
    if (!usable) return;
    addToHistory(engine, {
      id: usable,
      userId: engine.account().userId || undefined,
      soulId: companionId(session) ?? undefined,
      taskId: session.activeTask?.id ?? null,
      taskTarget: session.target.trim() || null,
      interactionType,
      senderType,
      text: senderType === 'USER' ? text.slice(userPrefix().length) : text,
      createTime,
      ...voice,
    });
    state.setState(({ unsaved }) => ({ unsaved: unsaved.filter((one) => one !== order) }));
  };
  const audioUrl = normalizeReusableFocusDialogueAudioUrl(answer.audioUrl) || null;
  record(question, answer.focusDialogueUserMessageId ?? userMessageId, 'USER', {
    audioStatus: 'none',
    audioUrl: null,
  });
  record(line, answer.focusDialogueMessageId ?? messageId, 'BOT', {
    audioStatus: audioUrl ? 'ready' : (answer.audioStatus ?? 'none'),
    audioUrl,
  });
}
