import { useCallback, useSyncExternalStore } from 'react';
import type { ConversationLine, FocusDialogueHistoryMessage } from '@/focus-engine';
import { buildFocusDialogueListItems, type FocusDialogueListItem } from './list-items';
import { isLoaded, type Talk } from './talk';

interface Shown {
  history: FocusDialogueHistoryMessage[];
  lines: ConversationLine[];
  items: FocusDialogueListItem[];
}

const shown = new WeakMap<Talk, Shown>();

/** The list as it is now. While words are growing it stays the same list: their line draws itself. */
export function shownItems(talk: Talk) {
  const { engine, state } = talk;
  const before = shown.get(talk);
  const history = engine.session.getState().history.messages;
  const lines = shownLines(talk);
  const { replyLine } = state.getState();
  const isSame = (line: ConversationLine, i: number) => {
    const old = before?.lines[i];
    return (
      old?.clientOrder === line.clientOrder &&
      (old.text === line.text || line.clientOrder === replyLine)
    );
  };
  if (before?.history === history && before.lines.length === lines.length && lines.every(isSame)) {
    return before.items;
  }
  // Newest first, as the list draws them from its bottom.
  const items = buildFocusDialogueListItems(history, lines, engine.now()).reverse();
  shown.set(talk, { history, lines, items });
  return items;
}

/** Until the newest page has come, all that was said here; then only what it cannot know. */
function shownLines(talk: Talk) {
  const { messages, typing } = talk.engine.session.getState();
  const { unsaved } = talk.state.getState();
  const loaded = isLoaded(talk);
  return messages
    .filter(({ clientOrder }) => !loaded || unsaved.includes(clientOrder))
    .map((line) =>
      // What is being typed out is in the history already, as a whole.
      line.clientOrder === typing?.clientOrder ? { ...line, text: typing.text } : line,
    )
    .filter(({ text }) => text.trim());
}

export function useShownItems(talk: Talk) {
  const subscribe = useCallback(
    (changed: () => void) => {
      const ends = [talk.state.subscribe(changed), talk.engine.session.subscribe(changed)];
      return () => {
        for (const end of ends) end();
      };
    },
    [talk],
  );
  return useSyncExternalStore(subscribe, () => shownItems(talk));
}
