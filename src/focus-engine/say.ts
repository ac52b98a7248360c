import { STORAGE_KEYS } from '@/core/storage';
import { entersTalk, InteractionType } from '@/rules/moments';
import { typeOut } from './conversation';
import { normalizeFocusDialogueMessageId } from './dialogue-history';
import type { FocusEngine } from './engine';
import { addToHistory, messageNow } from './history';
import { formatFocusDialoguePreviewMessage } from './lecture-card';
import { isAway } from './presence';
import type { CompanionLine } from './session';
import { writeConversationSnapshot } from './snapshot';
import { companionId } from './stage';
import { requestCompanionVoice } from './voice-channel';

export interface Saying {
  /** Letter by letter into the talk; off for words that stand there already, or have no place in it. */
  typed?: boolean;
  heard?: boolean;
  /** As said in this session: the server is told at its end. */
  counted?: boolean;
}

/**
 * The one way out for a companion's words: to the eye, to the ear, and to what shows outside the
 * app. All that happens at once; the answer comes when the server knows.
 */
export function say(
  engine: FocusEngine,
  line: Partial<CompanionLine>,
  { typed = true, heard = true, counted = true }: Saying = {},
): Promise<void> {
  const text = line.text?.trim();
  if (text) showOutside(engine, formatFocusDialoguePreviewMessage(text));
  const known = counted ? count(engine, line) : Promise.resolve();
  if (heard) speak(engine, line);
  if (typed && text) typeOut(engine, text);
  else writeConversationSnapshot(engine);
  return known;
}

/** What he said where nobody could hear it, unless it is his last word here too. */
export function sayUnlessSaid(engine: FocusEngine, text: string) {
  const { typing, messages } = engine.session.getState();
  const last = typing?.text ?? messages.at(-1)?.text;
  if (text.trim() !== last?.trim()) void say(engine, { text }, { heard: false });
}

function showOutside(engine: FocusEngine, text: string) {
  engine.session.setState({ latestLine: text, shieldMessage: text });
  engine.storage.setString(shieldMessageKey(engine), text).catch(() => {});
}

/** A later session with the same companion begins with its last line. */
export const shieldMessageKey = ({ session }: FocusEngine) =>
  [STORAGE_KEYS.focusShieldMessage, companionId(session.getState())].filter(Boolean).join('_');

function speak(engine: FocusEngine, line: Partial<CompanionLine>) {
  const { audio, audioStreamPath, interactionType: type = null } = line;
  // Whoever has asked something waits for the answer.
  if (engine.session.getState().endQuestion?.step === 'asked') return;
  const isLeaving = type === InteractionType.ZORBEL_MINIMIZE_APP_AFTER_START;
  const anywhere = isLeaving && engine.platform() === 'android' && isAway(engine);
  requestCompanionVoice(engine, { audio, audioStreamPath, type, words: line.text, anywhere });
}

async function count(engine: FocusEngine, line: Partial<CompanionLine>) {
  const { session, server } = engine;
  const id = line.id ? String(line.id) : '';
  if (id && !session.getState().logIds.includes(id)) {
    session.setState(({ logIds }) => ({ logIds: [...logIds, id] }));
  }

  const message = historyMessage(engine, line);
  if (!message) return;
  const { visit } = session.getState();
  try {
    // A line fetched ahead is hidden on the server until it has been shown.
    if (id && line.focusDialogueVisible === false) {
      await server.consumeFocusDialogueChatLog({ messageId: `chat:${id}` });
    }
    if (visit === session.getState().visit) addToHistory(engine, message);
  } catch {
    // It comes with the server's next page.
  }
}

function historyMessage(engine: FocusEngine, line: Partial<CompanionLine>) {
  const { interactionType = 0, audioUrl, audioStatus } = line;
  const text = line.text?.trim();
  const told = line.focusDialogueMessageId ?? line.messageId ?? `chat:${line.id}`;
  const id = normalizeFocusDialogueMessageId(told);
  if (!id || !text || !entersTalk(interactionType)) return null;
  return messageNow(engine, { id, text, interactionType, audioUrl, audioStatus });
}
