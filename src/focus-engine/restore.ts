/*
 * Puts a task that the server still has running back into the session, with its own start time, so
 * the clock includes what passed while the app was gone. The stage is entered at once but waits
 * for "talk" until the saved conversation has been read, or could not be.
 */
import type { RestoreTask } from '@/core/routes';
import { t } from '@/core/texts';
import { restoreConversation } from './conversation';
import type { FocusEngine } from './engine';
import { prefetchRunningLines } from './line-cache';
import { readSavedConversation } from './snapshot';
import { changeRunning, isWorking, taskOf } from './stage';
import { enterSession } from './start';
import { toId } from './task-record';

/** By route and task: a screen that comes back from below another one must not begin anew. */
const restored = new WeakMap<FocusEngine, Set<string>>();

/** Goes on with a task that still runs on the server. */
export async function restoreRunningSession(engine: FocusEngine, task: RestoreTask) {
  const { session, now } = engine;
  const state = session.getState();
  const id = toId(task.id);
  const taken = restored.get(engine) ?? new Set();
  const key = `${state.routeKey} ${id}`;
  if (!id || taken.has(key) || isWorking(state)) return;
  // Marked before the first await, so a second call for the same route and task returns while the
  // first still reads.
  restored.set(engine, taken.add(key));

  const plan = {
    target: task.target || state.target || t('专注中'),
    targetId: toId(task.targetId),
    durationMinutes: Math.max(1, task.durationMinutes || state.durationMinutes),
    timerMode: task.timerMode,
  };
  session.setState(plan);
  const begun = {
    id,
    target: plan.target,
    targetId: plan.targetId,
    timerMode: plan.timerMode,
    durationSeconds: plan.durationMinutes * 60,
    startedAt: task.startedAt > 0 ? task.startedAt : now(),
  };
  enterSession(engine, begun, { waitsFor: 'talk' });
  prefetchRunningLines(engine);

  const saved = await readSavedConversation(engine, id).catch(() => null);
  // The read took time; its messages must not land in another task's session.
  if (saved && taskOf(session.getState())?.id === id) {
    if (saved.messages.length > 0) restoreConversation(engine, saved.messages);
    if (saved.logIds.length > 0) session.setState({ logIds: saved.logIds });
  }
  changeRunning(session, id, { waitsFor: null });
}
