import type { NativeEvents } from '../native-contracts';

type Listener = (payload: never) => void;
const listeners = new Map<string, Set<Listener>>();

/** Native events come by here, so that listening does not load the phone. */
export function onPhoneEvent<Event extends keyof NativeEvents>(
  event: Event,
  run: (payload: NativeEvents[Event]) => void,
): () => void {
  const heard = listeners.get(event) ?? new Set();
  listeners.set(event, heard.add(run));
  return () => heard.delete(run);
}
