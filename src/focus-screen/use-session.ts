import { useStore } from 'zustand';
import { createStore } from 'zustand/vanilla';
import { type FocusSession, focusEngine } from '@/focus-engine';
import { room } from '@/ui';

/** One value of the session. An object made by the selector would draw without end. */
export const useSession = <Value>(select: (session: FocusSession) => Value) =>
  useStore(focusEngine.session, select);

/**
 * The same for what lies on the table. It stays as it was at the end until the result has taken its
 * place: nobody is to see the next session's time there.
 */
export const useTable = <Value>(select: (session: FocusSession) => Value) =>
  useStore(table, select);

const RESULT_COMES_MS = 1500;
const MADE_WAY_MS = 950; // the last card has gone, and nobody is back yet

const table = createStore(focusEngine.session.getState);
let waitsForResult = false;

function copy(session: FocusSession) {
  const { messages, typing, lineTime, history } = table.getState();
  // His last word is for the result; nobody shall see it begun twice.
  const words = session.stage.is === 'ending' && { messages, typing, lineTime, history };
  table.setState({ ...session, ...words }, true);
}

function clear() {
  waitsForResult = false;
  copy(focusEngine.session.getState());
}

focusEngine.session.subscribe((session, before) => {
  const isBack = session.screenFocused && !before.screenFocused;
  const ended = session.stage.is === 'idle' && before.stage.is === 'ending';
  if (ended && session.screenFocused) {
    waitsForResult = true;
    setTimeout(() => focusEngine.session.getState().screenFocused && clear(), RESULT_COMES_MS);
  } else if (!waitsForResult || isBack || session.stage.is !== 'idle') clear();
});

room.subscribe(({ laidBy }, before) => {
  const resultCame = before.laidBy === 'focus' && laidBy !== 'focus';
  if (resultCame && waitsForResult) setTimeout(clear, MADE_WAY_MS);
});
