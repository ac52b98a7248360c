/*
 * Streams the steps for beginning a task, or for going on when stuck, by handing the checked input
 * to `kickstartFrames` along with the soul, the language and the caller's running task.
 */
import { z } from 'zod';
import { soulFor } from './companions';
import { stream } from './http';
import { id, text } from './input';
import { runningTask } from './tasks';
import { kickstartFrames } from './words/kickstart';

/**
 * A bad `purpose` or `currentState` falls back; a bad `soulId` or `target` refuses.
 */
const request = z.object({
  soulId: id,
  target: text(500).min(1),
  purpose: z.literal(['start', 'stuck']).catch('start'),
  currentState: text(500).catch(''),
});

export const kickstart = [
  stream('/zorbel/task/kickstart/stream', request, (who, { soulId, ...input }) =>
    kickstartFrames({
      ...input,
      soul: soulFor(who, soulId),
      language: who.language,
      userId: who.id,
      task: runningTask(who.id),
    }),
  ),
];
