import type { FocusKickstartStep } from '@/core/api/kickstart';
import { fewOf, thingOf } from './thing';
import { workStepsFor } from './work';

/** While a step is written, the app shows its title only up to this length. */
const LONGEST_TITLE = 24;

/** Small steps into a task, or out of a dead end, in the task's own words. */
export function stepsFor(
  target: string,
  purpose: 'start' | 'stuck',
  chinese: boolean,
): FocusKickstartStep[] {
  const words = {
    task: target.trim() || undefined,
    thing: thingOf(target, chinese),
    few: fewOf(target),
  };
  return workStepsFor(target, purpose, chinese).map(([title, description]) => ({
    title: withWords(title, words),
    description,
  }));
}

/** "{thing|your draft}": the word itself, or what stands after the bar when it is unknown or long. */
function withWords(title: string, words: Record<string, string | undefined>) {
  const fill = (known: typeof words) =>
    title.replace(/\{(\w+)\|([^}]*)\}/g, (_, name: string, other: string) => known[name] ?? other);
  const full = fill(words);
  return full.length <= LONGEST_TITLE ? full : fill({});
}
