import { useStore } from 'zustand';
import { type FocusSession, focusEngine } from '@/focus-engine';

/** One value of the session. An object made by the selector would draw without end. */
export const useSession = <Value>(select: (session: FocusSession) => Value) =>
  useStore(focusEngine.session, select);
