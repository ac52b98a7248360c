import { z } from 'zod';
import { soulFor } from './companions';
import { type Caller, stream } from './http';
import { id, text } from './input';
import { kickstartOf, stepText } from './words/kickstart';

const request = z.object({
  soulId: id,
  target: text(500).min(1),
  purpose: z.literal(['start', 'stuck']).catch('start'),
  currentState: text(500).nullish().catch(null),
});

export const kickstart = [stream('/zorbel/task/kickstart/stream', request, steps)];

async function* steps(
  who: Caller,
  { soulId, currentState, ...input }: z.output<typeof request>,
): AsyncGenerator<[string, object]> {
  const { opening, steps, rawStepsText } = kickstartOf({
    ...input,
    soul: soulFor(who, soulId),
    language: who.language,
    userId: who.id,
    currentState: currentState ?? '',
  });
  yield ['opening_delta', { text: opening }];
  for (const [i, step] of steps.entries()) {
    yield ['step_delta', { index: i + 1, text: stepText(step, i) }];
    yield ['step', step];
  }
  yield ['final', { opening, steps, rawStepsText }];
}
