import { repeatedDays } from '@/rules/repetition';
import type { Rule } from './plan-rules';

type Planned = Pick<Rule, 'date' | 'repeating_pattern' | 'day_of_week'>;

/** The days that a rule plans something for, in order. */
export const daysOfRule = (
  { date, repeating_pattern, day_of_week }: Planned,
  from: string,
  to: string,
) => repeatedDays({ date, repeatingPattern: repeating_pattern, dayOfWeek: day_of_week }, from, to);
