/*
 * Plays the voice of a companion's message and has the server make it first where no reusable
 * address is known. `voicing` in the talk's state holds the id of the message in the making and
 * serves as a lock for the whole talk. The outcome is noted on the message in the session's
 * history, so that a later tap can play it directly.
 */
import type { MessageAudio } from '@/core/api';
import { reasonOf } from '@/core/reason';
import { ownText, t } from '@/core/texts';
import { pause } from '@/core/waiting';
import {
  type FocusDialogueHistoryMessage,
  normalizeFocusDialogueMessageId,
  normalizeReusableFocusDialogueAudioUrl,
  requestCompanionVoice,
} from '@/focus-engine';
import { InteractionType } from '@/rules/moments';
import type { MessageItem } from './list-items';
import { type Talk, whichTalk } from './talk';

/**
 * Four pauses allow five requests at most, spread over 4600 ms plus the time the requests take
 * themselves.
 */
const POLLS_MS = [700, 1000, 1300, 1600];

/** Stories are read, not heard. */
export const hasVoice = ({ messageId, isUser, interactionType }: MessageItem) =>
  messageId !== '' && !isUser && Number(interactionType) !== InteractionType.FOCUS_STORY_LEARNING;

/** Plays a message's voice; one that has none yet is made first, one at a time. Never fails. */
export async function playFocusDialogueMessageVoice(talk: Talk, item: MessageItem) {
  const { state } = talk;
  const { messageId } = item;
  if (!hasVoice(item)) return;
  // Looked up before the lock, so a finished voice can be played while another is being made.
  const known = normalizeReusableFocusDialogueAudioUrl(item.audioUrl);
  if (known) return play(talk, known);
  const { voicing } = state.getState();
  if (voicing === messageId) return;
  if (voicing) return state.setState({ notice: patience(talk) });

  // If the talk changes during the wait, the answer is dropped, and neither `voicing` nor any
  // message is touched on its account.
  const own = whichTalk(talk);
  state.setState({ voicing: messageId });
  noteVoice(talk, messageId, { audioStatus: 'generating' });
  // A rejected request becomes a 'failed' answer, so that the lock is released and the failure is
  // told in the same way as one the server reports.
  const answer = await makeVoice(talk, messageId).catch(
    (error): MessageAudio => ({ status: 'failed', message: reasonOf(error) }),
  );
  if (whichTalk(talk) !== own) return;
  state.setState({ voicing: '' });
  hearAnswer(talk, messageId, answer);
}

/** A voice takes a few seconds; asking for it again tells whether it is there. */
async function makeVoice({ server }: Talk, messageId: string) {
  let answer = await server.requestFocusDialogueMessageAudio({ messageId });
  for (const ms of POLLS_MS) {
    if (answer.status !== 'generating') break;
    await pause(ms);
    answer = await server.requestFocusDialogueMessageAudio({ messageId });
  }
  return answer;
}

function hearAnswer(talk: Talk, messageId: string, answer: MessageAudio) {
  const { engine, state } = talk;
  // A 'ready' answer whose address is missing or blank ends in the last branch, as a failure.
  const audioUrl = answer.audioUrl?.trim();
  if (answer.status === 'ready' && audioUrl) {
    const { audioDuration } = answer;
    noteVoice(talk, messageId, { audioStatus: 'ready', audioUrl, audioDuration });
    play(talk, audioUrl);
  } else if (answer.status === 'generating') {
    // The message keeps its 'generating' status, but `voicing` is already empty, so another tap
    // asks again.
    state.setState({ notice: patience(talk) });
  } else if (answer.status === 'blocked') {
    noteVoice(talk, messageId, { audioStatus: 'none' });
    const refusal = ownText('先别一直听我说话啦。我们说好是一起专注的，先把眼前这一步做完。');
    state.setState({ notice: answer.roleToneMessage?.trim() || refusal });
  } else {
    noteVoice(talk, messageId, { audioStatus: 'failed' });
    const reason = answer.message?.trim() || ownText('角色暂时没法说出这句话，请稍后再试');
    void engine.screen.ask(t('播放失败'), reason);
  }
}

const play = ({ engine }: Talk, audioStreamPath: string) =>
  requestCompanionVoice(engine, { audioStreamPath, type: null });

const patience = ({ engine }: Talk) =>
  ownText('{{var0}}先把上一句说完，别急，我们慢慢来。', {
    var0: engine.session.getState().agent?.nickname?.trim() || t('角色'),
  });

/**
 * `audioDuration` is taken out of the rest so that an undefined one can't wipe out a known
 * duration. An id that matches no message changes none.
 */
function noteVoice(
  { engine }: Talk,
  messageId: string,
  { audioDuration, ...voice }: Partial<FocusDialogueHistoryMessage>,
) {
  engine.session.setState(({ history }) => ({
    history: {
      ...history,
      messages: history.messages.map((message) =>
        normalizeFocusDialogueMessageId(message.id) === messageId
          ? { ...message, ...voice, audioDuration: audioDuration ?? message.audioDuration }
          : message,
      ),
    },
  }));
}
