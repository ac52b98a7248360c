import type { FocusSession, FocusSessionStore } from './session';

type End = () => void;

/** Several values in a list count as one. */
const isSame = (one: unknown, other: unknown) =>
  Array.isArray(one) && Array.isArray(other)
    ? one.length === other.length && one.every((value, i) => Object.is(value, other[i]))
    : Object.is(one, other);

/**
 * Keeps something going for as long as a value of the session stays the same: `start` runs for
 * every new value and gives back its end. It runs after the current turn, so that it never sees
 * half of a step.
 */
export function follow<Value>(
  session: FocusSessionStore,
  pick: (session: FocusSession) => Value,
  // biome-ignore lint/suspicious/noConfusingVoidType: most have nothing to end
  start: (value: Value) => End | void,
): End {
  let value: Value | undefined;
  let end: End | undefined;
  let due = false;
  let over = false;

  const look = () => {
    due = false;
    const next = pick(session.getState());
    if (over || isSame(next, value)) return;
    value = next;
    end?.();
    end = start(next) ?? undefined;
  };
  const lookSoon = () => {
    if (due) return;
    due = true;
    void Promise.resolve().then(look);
  };

  lookSoon();
  const unsubscribe = session.subscribe(lookSoon);
  return () => {
    over = true;
    unsubscribe();
    end?.();
  };
}

/** Resolves as soon as the session is as wanted. */
export const until = (session: FocusSessionStore, holds: (session: FocusSession) => boolean) =>
  new Promise<void>((resolve) => {
    if (holds(session.getState())) return resolve();
    const unsubscribe = session.subscribe((state) => {
      if (!holds(state)) return;
      unsubscribe();
      resolve();
    });
  });
