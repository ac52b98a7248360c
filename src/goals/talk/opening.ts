/*
 * Starts a talk from what is stored or, failing that, with a streamed first line, and starts it
 * afresh once its history is deleted. Each start goes through beginAnew, and the check it returns
 * is asked after the waits for storage and stream, so that a late result changes nothing.
 * activeKey is set only when the talk may be written down, because keepTalk writes nothing while
 * it is empty.
 */
import { setJson } from '@/core/storage';
import { getCurrentLanguage, t } from '@/core/texts';
import { beginAnew, changeItem, type GoalTalk, keyOf } from './goal-talk';
import { keptTalk } from './keeping';
import { chatMessage } from './messages';
import { answerLast } from './replies';

/** Goes on where the two of them stopped, or lets the companion speak first. */
export async function bootstrap(talk: GoalTalk) {
  const { state } = talk;
  if (!state.getState().partner) return;
  const key = keyOf(talk);
  const isOld = beginAnew(talk, { loading: true });
  const kept = await keptTalk(key);
  if (isOld()) return;
  if (!kept) return openTalk(talk, key, isOld);
  const { messages, chatItems } = kept;
  state.setState({ messages, chatItems, activeKey: key, begun: true, loading: false });
  if (messages.at(-1)?.role !== 'user') return;
  // Who left before the answer was whole gets a new one in its place.
  const last = chatItems.findLastIndex((item) => item.type === 'message' && item.role === 'user');
  // With a greeting, a user's row and half an answer, last is 1 and slice(0, 2) drops the half.
  // The messages need no such cut, since an answer enters them only when it is finished.
  state.setState({ chatItems: chatItems.slice(0, last + 1) });
  await answerLast(talk);
}

/** Whoever writes meanwhile has their message below the first line. */
async function openTalk(talk: GoalTalk, key: string, isOld: () => boolean) {
  const { state, alert } = talk;
  const opening = chatMessage('assistant');
  // With begun set, sendMessage accepts text while the first line is still streaming. activeKey
  // stays empty until the end, so an unfinished opening is not stored.
  state.setState({ chatItems: [opening], begun: true });
  try {
    const content = await streamOpeningLine(talk, (text) => {
      if (!isOld()) changeItem(talk, opening.id, text);
    });
    if (isOld()) return;
    changeItem(talk, opening.id, content);
    // The line goes in front because the user may have written meanwhile: [user] becomes
    // [assistant, user], the same order as the rows.
    state.setState(({ messages }) => ({ messages: [{ role: 'assistant', content }, ...messages] }));
  } catch {
    if (isOld()) return;
    changeItem(talk, opening.id, null);
    alert(t('开场白加载失败'), t('请稍后重试。'));
  }
  // Reached after a failure too, so that a talk the user begins without a first line is still
  // kept.
  state.setState({ activeKey: key, loading: false });
}

async function streamOpeningLine(
  { state, server }: GoalTalk,
  onText: (text: string) => void,
): Promise<string> {
  let text = '';
  const { reply } = await server.goalAiDialogueStream(
    {
      soulId: state.getState().partner!.id,
      generateDraft: false,
      messages: [],
      language: getCurrentLanguage(),
    },
    {
      onDelta(piece) {
        text += piece;
        onText(text);
      },
    },
  );
  // Streamed text comes first and reply serves only if that is blank. If both are, the error makes
  // openTalk remove the row and show its alert.
  const opening = text.trim() || reply?.trim();
  if (!opening) throw new Error('The companion said nothing');
  return opening;
}

export function deleteHistory(talk: GoalTalk) {
  const { state, alert } = talk;
  if (!state.getState().partner) return alert(t('角色信息缺失'));
  alert(t('删除历史对话'), t('确认删除与该角色的历史对话吗？'), [
    { text: t('取消'), style: 'cancel' },
    { text: t('删除'), style: 'destructive', onPress: () => void forgetTalk(talk) },
  ]);
}

async function forgetTalk(talk: GoalTalk) {
  const { state, server, alert } = talk;
  const key = keyOf(talk);
  const { activeKey, partner } = state.getState();
  state.setState({ loading: true });
  try {
    await server.deleteGoalAiHistory({ soulId: partner!.id });
    state.setState({ activeKey: '' }); // or the next word of an answer would bring it all back
    if (key) await setJson(key, null);
  } catch {
    // Puts back the key read before the request, so that the talk goes on being written down.
    state.setState({ activeKey, loading: false });
    return alert(t('删除失败'), t('请稍后重试。'));
  }
  // If user or companion changed during the waits, the key differs and the talk now shown is left
  // alone. Otherwise beginAnew raises the generation, which also cuts off an answer still
  // streaming.
  if (keyOf(talk) === key) await openTalk(talk, key, beginAnew(talk, { loading: true }));
}
