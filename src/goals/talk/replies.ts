/*
 * Puts the user's message into the talk and fetches the answer, first as a stream and, if that
 * fails, once more as a single request. The row for a streamed answer is there from the start and
 * grows, while messages gets the text only when it is finished. Checks made with ageOf follow the
 * waits, so an answer to an earlier talk is dropped. Answers that come whole end in
 * appendAssistantMessage, which adds them with any draft card and starts the reveal.
 */
import type { GoalAiDialogueResult, GoalMessage } from '@/core/api/goals';
import { getCurrentLanguage, t } from '@/core/texts';
import { pause } from '@/core/waiting';
import { ageOf, changeItem, type GoalTalk, HEARD_AT_MOST } from './goal-talk';
import { type ChatDraft, chatMessage, draftsOf, genItemId } from './messages';
import { revealMessage } from './reveal';

export const RETRY_MS = 450;

/** The button "发送". */
export async function sendMessage(talk: GoalTalk) {
  const { state, alert } = talk;
  const { draft, busy, partner } = state.getState();
  const content = draft.trim();
  if (!content || busy) return;
  if (!partner) return alert(t('请先选择角色'));
  if (!state.getState().begun) return; // it stays in the field for the moment that this takes

  // The field is emptied only here, together with adding the message, so each return above leaves
  // the text where it was.
  state.setState(({ messages, chatItems }) => ({
    messages: [...messages, { role: 'user', content, at: Date.now() }],
    chatItems: [...chatItems, chatMessage('user', content)],
    draft: '',
  }));
  await answerLast(talk);
}

/** What was written last gets its answer, also when the app was closed before it came. */
export async function answerLast(talk: GoalTalk) {
  const { state } = talk;
  const reply = chatMessage('assistant');
  state.setState(({ chatItems }) => ({
    chatItems: [...chatItems, reply],
    busy: true,
    jobProgress: null,
  }));
  // Must be taken before the first wait, or a talk begun in between would pass for this one.
  const isOld = ageOf(talk);
  // Both attempts send this same list. If the first line is still streaming, it is missing here,
  // because openTalk adds it to messages only at its end.
  const heard = state.getState().messages;
  try {
    await streamReply(talk, heard, reply.id, isOld);
  } catch {
    if (!isOld()) await replyOnceMore(talk, heard, reply.id, isOld);
  }
  // A later talk has a busy of its own, and clearing that from here could let a second message in
  // during its answer.
  if (!isOld()) state.setState({ busy: false });
}

async function streamReply(
  talk: GoalTalk,
  messages: GoalMessage[],
  itemId: string,
  isOld: () => boolean,
) {
  const { state, server } = talk;
  let text = '';
  const { reply } = await server.goalAiDialogueStream(
    {
      soulId: state.getState().partner!.id,
      generateDraft: false,
      messages: messages.slice(-HEARD_AT_MOST),
      language: getCurrentLanguage(),
    },
    {
      onDelta(piece) {
        text += piece;
        // changeItem replaces the content, so it gets all the text so far: after 'Hi! ' and 'What
        // is it?' the row reads 'Hi! What is it?'.
        if (!isOld()) changeItem(talk, itemId, text);
      },
    },
  );
  if (isOld()) return;
  // A stream that ends without words is no failure here, unlike for the first line: reply is used,
  // and after it a fixed sentence.
  const content = text || reply?.trim() || t('我先给你一版可执行方案。');
  changeItem(talk, itemId, content);
  state.setState((now) => ({ messages: [...now.messages, { role: 'assistant', content }] }));
}

async function replyOnceMore(
  talk: GoalTalk,
  messages: GoalMessage[],
  itemId: string,
  isOld: () => boolean,
) {
  // Half an answer must go first, since the second attempt adds a row with a new id instead of
  // filling this one.
  changeItem(talk, itemId, null);
  await pause(RETRY_MS);
  if (isOld()) return;
  // A second failure becomes a message in the talk and is not thrown on, so answerLast still gets
  // to clear busy.
  await requestReply(talk, { messages, generateDraft: false, isOld }).catch(() => {
    if (isOld()) return;
    appendAssistantMessage(talk, t('网络有点波动，我已自动重试一次。你再发一次，我马上继续。'));
  });
}

/** One turn without a stream, and with a draft if it is wanted. */
export async function requestReply(
  talk: GoalTalk,
  {
    messages,
    generateDraft,
    isOld,
  }: { messages: GoalMessage[]; generateDraft: boolean; isOld: () => boolean },
): Promise<GoalAiDialogueResult> {
  // Only the newest messages are sent: of 130, the last 100.
  const result = await talk.server.goalAiDialogue({
    soulId: talk.state.getState().partner!.id,
    generateDraft,
    messages: messages.slice(-HEARD_AT_MOST),
    language: getCurrentLanguage(),
  });
  // The result is returned even when the talk is over, so a caller that uses it has to ask isOld
  // itself.
  if (!isOld()) appendReply(talk, result, generateDraft);
  return result;
}

/**
 * Without withDraft, a draft that the server sent along is left out.
 */
export const appendReply = (talk: GoalTalk, result: GoalAiDialogueResult, withDraft = true) =>
  appendAssistantMessage(
    talk,
    result.reply?.trim() || t('我先给你一版可执行方案。'),
    withDraft ? result : undefined,
  );

export function appendAssistantMessage(
  talk: GoalTalk,
  content: string,
  draft?: GoalAiDialogueResult,
) {
  const { state } = talk;
  const message = chatMessage('assistant', content);
  const planDrafts = draftsOf(draft?.planDrafts);
  // No usable plan drafts means no card, even if there is a goalDraft or a hint.
  const card: ChatDraft | null = planDrafts && {
    id: genItemId(),
    type: 'draft',
    soulId: state.getState().partner?.id ?? null,
    goalDraft: draft?.goalDraft ?? null,
    planDrafts,
    hint: draft?.draftHint?.trim() || null,
  };
  state.setState(({ messages, chatItems }) => ({
    messages: [...messages, { role: 'assistant', content }],
    chatItems: [...chatItems, message, ...(card ? [card] : [])],
  }));
  // The row already holds the whole text and revealing only counts what can be read, so storing
  // the talk need not wait for the last step.
  revealMessage(talk, message.id, content);
}
