import { z } from 'zod';
import type { PokeReply } from '@/core/api/dialogue';
import { now, SECOND } from './clock';
import { soulFor } from './companions';
import { type Caller, post, postInSteps } from './http';
import { id, optionalId } from './input';
import { insert, own, run } from './store';
import { runningTask } from './tasks';
import { say } from './words';

const pokeRequest = z.object({
  soulId: id,
  interactionType: z.coerce.number().int(),
  language: z.string().max(40).nullish(),
  taskId: optionalId,
  taskTarget: z.string().max(500).nullish(),
  restMinutes: z.coerce.number().optional().catch(undefined),
  focusDialogueVisible: z.boolean().nullish(),
  hideToast: z.coerce.number().nullish(),
  timeout: z.coerce.number().positive().optional().catch(undefined),
});

/** Lines of these moments belong to the talk that the app shows. */
const IN_HISTORY = new Set([
  200, 201, 202, 300, 301, 400, 401, 402, 403, 404, 500, 501, 510, 540, 542, 543, 544, 545, 546,
  547, 548, 549, 550, 554, 556,
]);

export const dialogue = [
  postInSteps('/zorbel/poke', pokeRequest, poke),
  post(
    '/zorbel/poke/focus-dialogue/consume-chat-log',
    z.object({ messageId: z.string().regex(/^chat:\d+$/i) }),
    (who, { messageId }) => {
      const line = own<{ id: number }>('line', who.id, messageId.slice(5));
      run('update line set shown_at = ? where id = ? and shown_at is null', now(), line.id);
    },
  ),
];

async function poke(who: Caller, input: z.output<typeof pokeRequest>): Promise<PokeReply> {
  const soul = soulFor(who, input.soulId);
  const task = runningTask(who.id);
  const target = input.taskTarget || task?.target || undefined;
  const words = await say(
    {
      occasion: input.interactionType,
      soul,
      language: who.language,
      target,
      task,
      restMinutes: input.restMinutes,
    },
    patience(input.interactionType, input.timeout),
  );
  const visible = input.focusDialogueVisible !== false;
  const shown = visible && input.hideToast !== 1 && IN_HISTORY.has(input.interactionType);
  const time = now();
  const lineId = insert('line', {
    user_id: who.id,
    soul_id: soul.id,
    type: input.interactionType,
    role: 'assistant',
    text: words.text,
    language: who.language,
    task_id: input.taskId,
    task_target: target,
    gift: words.gift,
    shown_at: shown ? time : null,
    created_at: time,
  });
  return { id: lineId, ...words, audioStatus: 'none', focusDialogueVisible: visible };
}

/** The loading screen waits for its line, and a start for its own, with dead controls. */
function patience(interactionType: number, seconds = 20) {
  const most = interactionType === 200 ? 500 : interactionType === 202 ? SECOND : seconds * 900;
  return Math.min(most, seconds * 900);
}
