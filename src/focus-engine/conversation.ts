import { cutText } from '@/core/cut-text';
import { t } from '@/core/texts';
import type { FocusEngine } from './engine';
import { follow } from './follow';
import { formatFocusDialoguePreviewMessage } from './lecture-card';
import { writeConversationSnapshot } from './snapshot';

/** What the person wrote stands among the companion's lines, but never outside the app. */
export const userPrefix = () => `${t('我')}：`;

/** Answers the number by which its writer, and only he, may rewrite the line. */
export function appendConversationLine(engine: FocusEngine, text: string) {
  const clientOrder = beginLine(engine, text);
  noteLine(engine, text);
  return clientOrder;
}

export function appendConversationLineOnce(engine: FocusEngine, text: string) {
  const last = engine.session.getState().messages.at(-1)?.text.trim();
  if (text.trim() && text.trim() !== last) appendConversationLine(engine, text.trim());
}

export function rewriteLine({ session, now }: FocusEngine, clientOrder: number, text: string) {
  session.setState(({ messages }) => ({
    lineTime: now(),
    messages: messages.map((line) => (line.clientOrder === clientOrder ? { ...line, text } : line)),
  }));
}

/** Puts earlier lines in the place of all; they are one millisecond apart, in their order. */
export function restoreConversation(engine: FocusEngine, texts: string[]) {
  const { session, now } = engine;
  flushTypewriter(engine);
  session.setState({
    messages: texts.map((text, clientOrder) => ({
      text,
      clientOrder,
      createTime: new Date(now() + clientOrder).toISOString(),
    })),
  });
  if (texts.length > 0) noteLine(engine, texts.at(-1)!);
}

/** For words that are still on their way: `rewriteLine` as they come, and `finishLine` at the end. */
export function beginLine({ session, now }: FocusEngine, text: string) {
  const { messages } = session.getState();
  const clientOrder = (messages.at(-1)?.clientOrder ?? -1) + 1;
  const line = { text, clientOrder, createTime: new Date(now()).toISOString() };
  session.setState({ messages: [...messages, line], lineTime: now() });
  return clientOrder;
}

export function finishLine(engine: FocusEngine, clientOrder: number, text: string) {
  rewriteLine(engine, clientOrder, text);
  noteLine(engine, text);
}

/** A whole line shows outside the app too, and is saved. */
function noteLine(engine: FocusEngine, text: string) {
  const shown = formatFocusDialoguePreviewMessage(text);
  if (shown && !shown.startsWith(userPrefix())) {
    engine.session.setState({ latestLine: shown, shieldMessage: shown });
  }
  writeConversationSnapshot(engine);
}

export function enqueueTypewriterLine(engine: FocusEngine, text: string) {
  if (!text) return;
  engine.session.setState(({ toType }) => ({ toType: [...toType, text] }));
  typeNextLine(engine);
}

function typeNextLine(engine: FocusEngine) {
  const { typing, toType } = engine.session.getState();
  const [text, ...waiting] = toType;
  if (typing || !text) return;
  const clientOrder = beginLine(engine, '');
  engine.session.setState({ typing: { text, clientOrder, shown: 0 }, toType: waiting });
  typeOn(engine);
}

function typeOn(engine: FocusEngine) {
  const { typing } = engine.session.getState();
  if (!typing) return;
  const shown = typing.shown + 2;
  if (shown < typing.text.length) {
    rewriteLine(engine, typing.clientOrder, cutText(typing.text, shown));
    engine.session.setState({ typing: { ...typing, shown } });
  } else {
    finishTyping(engine);
    typeNextLine(engine);
  }
}

function finishTyping(engine: FocusEngine) {
  const { typing } = engine.session.getState();
  if (!typing) return;
  engine.session.setState({ typing: null });
  finishLine(engine, typing.clientOrder, typing.text);
}

/** Nobody waits for the typewriter: the line at work is there at once, the others are dropped. */
export function flushTypewriter(engine: FocusEngine) {
  engine.session.setState({ toType: [] });
  finishTyping(engine);
}

export const startTypewriter = (engine: FocusEngine) =>
  follow(
    engine.session,
    ({ typing }) => typing !== null,
    (typing) => {
      if (!typing) return;
      const timer = setInterval(() => typeOn(engine), 52);
      return () => clearInterval(timer);
    },
  );
