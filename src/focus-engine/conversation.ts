/*
 * Keeps the conversation's lines in session state and lets companion lines appear bit by bit.
 * Texts given to typeOut wait in toType; one at a time becomes an empty line, which a timer fills
 * until it is complete and the next is taken. The number in clientOrder ties the typewriter to its
 * line, and a snapshot is written once a line has its full text.
 */
import { cutText } from '@/core/cut-text';
import type { FocusEngine } from './engine';
import { follow } from './follow';
import { writeConversationSnapshot } from './snapshot';
import { lineFromText, type Words } from './texts';

/** Answers the number by which its writer, and only he, may rewrite the line. */
export function addLine(engine: FocusEngine, { from, text }: Words) {
  const { session, now } = engine;
  const { messages } = session.getState();
  // Counts on from the last line: after 4 comes 5, and an empty conversation starts at -1 + 1 = 0.
  const clientOrder = (messages.at(-1)?.clientOrder ?? -1) + 1;
  const line = { from, text, clientOrder, createTime: new Date(now()).toISOString() };
  session.setState({ messages: [...messages, line], lineTime: now() });
  // A line that is still to be typed starts empty and is left out here; finishTyping writes the
  // snapshot for it.
  if (text) writeConversationSnapshot(engine);
  return clientOrder;
}

export function rewriteLine({ session, now }: FocusEngine, clientOrder: number, text: string) {
  session.setState(({ messages }) => ({
    lineTime: now(),
    messages: messages.map((line) => (line.clientOrder === clientOrder ? { ...line, text } : line)),
  }));
}

/** Puts earlier lines in the place of all; they are one millisecond apart, in their order. */
export function restoreConversation(engine: FocusEngine, texts: string[]) {
  // The typewriter must be flushed before the lines are replaced. Numbering starts again at 0, so
  // a line still being typed as number 3 would otherwise overwrite the restored number 3.
  const { session, now } = engine;
  flushTypewriter(engine);
  const messages = texts.map((text, clientOrder) => ({
    ...lineFromText(text),
    clientOrder,
    createTime: new Date(now() + clientOrder).toISOString(),
  }));
  const words = messages.findLast(({ from }) => from === 'companion')?.text;
  session.setState({ messages, ...(words && { latestLine: words, shieldMessage: words }) });
}

export function typeOut(engine: FocusEngine, text: string) {
  engine.session.setState(({ toType }) => ({ toType: [...toType, text] }));
  typeNextLine(engine);
}

function typeNextLine(engine: FocusEngine) {
  const { typing, toType } = engine.session.getState();
  const [text, ...waiting] = toType;
  // One line is typed at a time; a text that arrives meanwhile stays in the queue until typeOn has
  // finished the current one.
  if (typing || !text) return;
  const clientOrder = addLine(engine, { from: 'companion', text: '' });
  engine.session.setState({ typing: { text, clientOrder, shown: 0 }, toType: waiting });
  typeOn(engine);
}

function typeOn(engine: FocusEngine) {
  const { typing } = engine.session.getState();
  if (!typing) return;
  // A text of 5 characters shows 2, then 4; the next step gives 6, which is past the end, so the
  // full text is set.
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
  rewriteLine(engine, typing.clientOrder, typing.text);
  writeConversationSnapshot(engine);
}

/** Nobody waits for the typewriter: the line at work is there at once, the others are dropped. */
export function flushTypewriter(engine: FocusEngine) {
  // The queue is emptied first, and finishTyping does not look for a next line, so nothing starts
  // again after the flush.
  engine.session.setState({ toType: [] });
  finishTyping(engine);
}

/**
 * Follows whether something is typed, not the typing object, which is replaced at every step. At 2
 * characters per 52 ms, 100 characters take about 2.5 seconds.
 */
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
