import { MINUTE, now } from '../clock';
import type { Service } from './service';
import type { Urgency } from './turns';

/** Failures in a row, and until when nobody asks again. */
interface Trouble {
  failures: number;
  until: number;
}
const troubles = new Map<string, Trouble>();
const PATIENCE = 2; // failures

/** A model may be too slow for a talk and still good for a letter. */
const idOf = ({ url, model, key }: Service, urgency: Urgency) =>
  [url, model, key, urgency === 'now'].join(' ');

export const isResting = (service: Service, urgency: Urgency) =>
  (troubles.get(idOf(service, urgency))?.until ?? 0) > now();

/** Told to the operator once, and anew when it had been well in between. */
export function noteHealth(service: Service, urgency: Urgency, fault?: string) {
  const id = idOf(service, urgency);
  if (!fault) return void troubles.delete(id);
  const { failures = 0 } = troubles.get(id) ?? {};
  const rests = failures + 1 >= PATIENCE;
  troubles.set(id, { failures: failures + 1, until: rests ? now() + MINUTE : 0 });
  if (failures < PATIENCE) {
    console.warn(`The language model ${fault}${rests ? '; it is left alone for a minute' : ''}`);
  }
}

/** No more than its kind: an error's own words could hold the key or a piece of the talk. */
export function faultOf(error: unknown) {
  const { status } = error as { status?: number };
  return status ? `refuses: ${status}` : `breaks off: ${(error as Error).constructor.name}`;
}
