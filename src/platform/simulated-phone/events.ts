/*
 * Keeps callbacks under event names: on adds one and hands back its remover, emit calls them in
 * the order they were added.
 */
import type { NativeEvents } from '../native-contracts';

export type PhoneEvents = ReturnType<typeof createPhoneEvents>;

export function createPhoneEvents() {
  const listeners = new Map<string, Set<(payload: never) => void>>();
  return {
    on<Event extends keyof NativeEvents>(
      event: Event,
      run: (payload: NativeEvents[Event]) => void,
    ): () => void {
      const heard = listeners.get(event) ?? new Set();
      listeners.set(event, heard.add(run));
      return () => heard.delete(run);
    },
    emit<Event extends keyof NativeEvents>(event: Event, payload: NativeEvents[Event]) {
      // Runs over a copy, so a listener that adds or removes others midway does not change who
      // hears this event.
      for (const run of [...(listeners.get(event) ?? [])]) run(payload as never);
    },
  };
}

/** The browser's phone speaks here, so that listening does not load it. */
export const phoneEvents = createPhoneEvents();
