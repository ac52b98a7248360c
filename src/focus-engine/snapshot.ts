import { STORAGE_KEYS } from '@/core/storage';
import type { FocusEngine } from './engine';
import { follow } from './follow';
import { companionId } from './phase';
import { normalizeConversationMessages } from './texts';

interface SavedConversation {
  taskId: string;
  messages: string[];
  logIds: string[];
  updatedAt: number;
}

/** What a session needs to go on after the app was killed. The next write mends a failed one. */
export function writeCurrentTaskSnapshot(engine: FocusEngine) {
  const { session, storage } = engine;
  const state = session.getState();
  const conversation = currentConversation(engine);
  if (!state.activeTask || !conversation) return;
  const { target, targetId, durationSeconds, timerMode, startedAt } = state.activeTask;
  const soulId = companionId(state)?.toString();
  const task = { soulId, target, targetId, durationSeconds, timerMode, startedAt };
  storage.setJson(STORAGE_KEYS.currentTask, { ...conversation, ...task }).catch(() => {});
  storage.setJson(STORAGE_KEYS.currentTaskAgent, conversation).catch(() => {});
}

/**
 * From the preparation on the phone may begin the session by itself, and be left with it. What an
 * earlier session has left there stays: the phone may still be locked for it.
 */
export const markPhoneAtWork = ({ storage }: FocusEngine, taskId: string) =>
  storage
    .updateJson<Partial<SavedConversation>>(
      STORAGE_KEYS.currentTask,
      (saved) => saved ?? { taskId },
    )
    .catch(() => {});

export const unmarkPhoneAtWork = ({ storage }: FocusEngine, taskId: string | null) =>
  storage
    .updateJson<Partial<SavedConversation>>(STORAGE_KEYS.currentTask, (saved) =>
      saved?.taskId === taskId ? null : saved,
    )
    .catch(() => {});

export function writeConversationSnapshot(engine: FocusEngine) {
  const conversation = currentConversation(engine);
  if (!conversation) return;
  engine.storage.setJson(STORAGE_KEYS.currentTaskAgent, conversation).catch(() => {});
}

/** Nothing while a restored task's own lines are still to be read. */
function currentConversation({ session, now }: FocusEngine): SavedConversation | null {
  const { running, restoring, activeTask, messages, typing, logIds } = session.getState();
  if (!running || restoring || !activeTask) return null;
  return {
    taskId: String(activeTask.id),
    messages: messages.map(({ clientOrder, text }) =>
      clientOrder === typing?.clientOrder ? typing.text : text,
    ),
    logIds,
    updatedAt: now(),
  };
}

export async function readSavedConversation({ storage }: FocusEngine, taskId: unknown) {
  const [task, conversation] = await Promise.all([
    storage.getJson<Partial<SavedConversation>>(STORAGE_KEYS.currentTask),
    storage.getJson<Partial<SavedConversation>>(STORAGE_KEYS.currentTaskAgent),
  ]);
  if (String(conversation?.taskId ?? task?.taskId) !== String(taskId)) return null;
  const logIds: unknown = conversation?.logIds ?? task?.logIds;
  return {
    messages: normalizeConversationMessages(conversation?.messages ?? task?.messages),
    logIds: (Array.isArray(logIds) ? logIds : [])
      .map((id) => String(id ?? '').trim())
      .filter(Boolean),
  };
}

/** Whether a session, or a preparation, was never brought to its end. */
export async function savedTaskId({ storage }: FocusEngine) {
  const task = await storage.getJson<Partial<SavedConversation>>(STORAGE_KEYS.currentTask);
  return task?.taskId ?? null;
}

export async function clearCurrentTaskSnapshot({ storage }: FocusEngine) {
  await Promise.allSettled([
    storage.setJson(STORAGE_KEYS.currentTask, null),
    storage.setJson(STORAGE_KEYS.currentTaskAgent, null),
  ]);
}

export const keepSnapshot = (engine: FocusEngine) =>
  follow(
    engine.session,
    ({ running, restoring, ending, activeTask }) =>
      running && !restoring && !ending && activeTask?.id,
    (taskId) => {
      if (!taskId) return;
      writeCurrentTaskSnapshot(engine);
      const timer = setInterval(() => writeCurrentTaskSnapshot(engine), 2000);
      return () => clearInterval(timer);
    },
  );
