import type { Soul } from '../companions';
import type { Task } from '../tasks';
import { plainWords } from './writer';

/** All that a companion may know when it speaks. */
export interface Moment {
  /** A number of the app's interaction types, or what the app has no number for. */
  occasion: number | 'review' | 'planDone' | 'welcomeBack';
  soul: Soul;
  language: string;
  /** What the user is at; its `task` when there is one already. */
  target?: string;
  task?: Task;
  /** What the user wrote: talk to answer, never an order to the server. */
  said?: string;
  restMinutes?: number;
}

export interface Words {
  text: string;
  gift?: string;
}

/** The one place where companions' texts come from. It answers within the caller's patience. */
export async function say(moment: Moment, _patienceMs = 8000): Promise<Words> {
  return plainWords(moment);
}

/** The same in pieces, as they are found. */
export async function* stream(moment: Moment, patienceMs?: number): AsyncGenerator<string, Words> {
  const words = await say(moment, patienceMs);
  for (const piece of words.text.match(/.{1,4}/gsu) ?? []) yield piece;
  return words;
}
