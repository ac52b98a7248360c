import { useStore } from 'zustand';
import { createStore } from 'zustand/vanilla';
import { type FocusSession, focusEngine } from '@/focus-engine';

/** One value of the session. An object made by the selector would draw without end. */
export const useSession = <Value>(select: (session: FocusSession) => Value) =>
  useStore(focusEngine.session, select);

/**
 * The same for what lies on the table. It stays as it was at the end until the result has taken its
 * place: nobody is to see the next session's time there.
 */
export const useTable = <Value>(select: (session: FocusSession) => Value) =>
  useStore(table, select);

const RESULT_COMES_MS = 1200;

const table = createStore(focusEngine.session.getState);
let kept: ReturnType<typeof setTimeout> | null = null;

const copy = () => table.setState(focusEngine.session.getState(), true);

focusEngine.session.subscribe(({ stage }, { stage: before }) => {
  if (stage.is === 'idle' && before.is === 'ending') {
    kept = setTimeout(() => {
      kept = null;
      copy();
    }, RESULT_COMES_MS);
  } else if (stage.is !== 'idle' && kept) {
    clearTimeout(kept);
    kept = null;
  }
  if (!kept) copy();
});
