import type { FocusKickstartResult, FocusKickstartStep } from '@/core/api/kickstart';
import { kickstart, unstick } from './occasions/kickstart';
import { type Moment, situationOf } from './situation';
import { fewOf, thingOf } from './thing';
import { stepsFor } from './work';
import { write } from './writer';

export type KickstartMoment = Omit<Moment, 'occasion' | 'target'> & {
  target: string;
  purpose: 'start' | 'stuck';
  /** How the user is right now, in their own words. */
  currentState: string;
};

/** While a step is written, the app shows its title only up to this length. */
const LONGEST_TITLE = 24;

export function kickstartOf(moment: KickstartMoment): FocusKickstartResult {
  const { target, purpose } = moment;
  const situation = situationOf({ ...moment, occasion: 'kickstart' });
  const { chinese, english } = purpose === 'stuck' ? unstick : kickstart;
  const words = { thing: thingOf(target, situation.chinese), few: fewOf(target) };
  const steps = stepsFor(target, purpose, situation.chinese).map(([title, description]) => ({
    title: withWords(title, words),
    description,
  }));
  return {
    opening: write(situation.chinese ? chinese : english, situation),
    steps,
    rawStepsText: steps.map(stepText).join('\n'),
  };
}

export const stepText = ({ title, description }: FocusKickstartStep, index: number) =>
  `${index + 1}. 【${title}】${description}`;

/** "{thing|your draft}": the word itself, or what stands after the bar when it is unknown or long. */
function withWords(title: string, words: Record<string, string | undefined>) {
  const fill = (known: typeof words) =>
    title.replace(/\{(\w+)\|([^}]*)\}/g, (_, name: string, other: string) => known[name] ?? other);
  const full = fill(words);
  return full.length <= LONGEST_TITLE ? full : fill({});
}
