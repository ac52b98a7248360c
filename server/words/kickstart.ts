import type { FocusKickstartResult, FocusKickstartStep } from '@/core/api/kickstart';
import { kickstart, unstick } from './occasions/kickstart';
import { type Moment, situationOf } from './situation';
import { stepsFor } from './steps';
import { write } from './writer';

export type KickstartMoment = Omit<Moment, 'occasion' | 'target'> & {
  target: string;
  purpose: 'start' | 'stuck';
  /** How the user is right now, in their own words. */
  currentState: string;
};

export function kickstartOf(moment: KickstartMoment): FocusKickstartResult {
  const { target, purpose } = moment;
  const situation = situationOf({ ...moment, occasion: 'kickstart' });
  const { chinese, english } = purpose === 'stuck' ? unstick : kickstart;
  const steps = stepsFor(target, purpose, situation.chinese);
  return {
    opening: write(situation.chinese ? chinese : english, situation),
    steps,
    rawStepsText: steps.map(stepText).join('\n'),
  };
}

export const stepText = ({ title, description }: FocusKickstartStep, index: number) =>
  `${index + 1}. 【${title}】${description}`;
