/*
 * Saves a session on the phone, so that it can go on after the app was killed. One entry holds the
 * plan together with the conversation, a second the conversation alone, and reading prefers the
 * second. `keepSnapshot` rewrites both every two seconds while a task runs or rests. A preparation
 * leaves just its id in the first entry, and `wasBrokenOff` takes either kind of id for something
 * unfinished until the entries are cleared.
 */
import { STORAGE_KEYS } from '@/core/storage';
import type { FocusEngine } from './engine';
import { follow } from './follow';
import { companionId, taskOf } from './stage';
import { toId } from './task-record';
import { lineAsText, normalizeConversationMessages } from './texts';

interface SavedConversation {
  taskId: string;
  messages: string[];
  logIds: string[];
  updatedAt: number;
}

/**
 * One storage entry with two shapes: a whole task, or only the `preparationId` of a start that the
 * phone may make by itself. Hence every field is optional.
 */
type SavedTask = Partial<SavedConversation> & { preparationId?: string; soulId?: string };

/** What a session needs to go on after the app was killed. The next write mends a failed one. */
export function writeCurrentTaskSnapshot(engine: FocusEngine) {
  const { session, storage } = engine;
  const state = session.getState();
  const conversation = currentConversation(engine);
  const running = taskOf(state);
  // An ending stage still has a task but yields no conversation, so no snapshot is written once
  // the end has begun.
  if (!running || !conversation) return;
  const { target, targetId, durationSeconds, timerMode, startedAt } = running;
  const soulId = companionId(state)?.toString();
  const task = { soulId, target, targetId, durationSeconds, timerMode, startedAt };
  storage.setJson(STORAGE_KEYS.currentTask, { ...conversation, ...task }).catch(() => {});
  storage.setJson(STORAGE_KEYS.currentTaskAgent, conversation).catch(() => {});
}

/**
 * From the preparation on the phone may begin the session by itself, and be left with it. What an
 * earlier session has left there stays: the phone may still be locked for it.
 */
export const markPhoneAtWork = ({ storage }: FocusEngine, preparationId: string) =>
  storage
    .updateJson<SavedTask>(STORAGE_KEYS.currentTask, (saved) => saved ?? { preparationId })
    .catch(() => {});

/**
 * Removes only its own mark. Unmarking 'b' leaves the mark of 'a' alone, and a full snapshot stays
 * too, as it carries no `preparationId`.
 */
export const unmarkPhoneAtWork = ({ storage }: FocusEngine, preparationId: string) =>
  storage
    .updateJson<SavedTask>(STORAGE_KEYS.currentTask, (saved) =>
      saved?.preparationId === preparationId ? null : saved,
    )
    .catch(() => {});

export function writeConversationSnapshot(engine: FocusEngine) {
  const conversation = currentConversation(engine);
  if (!conversation) return;
  engine.storage.setJson(STORAGE_KEYS.currentTaskAgent, conversation).catch(() => {});
}

/** Nothing while a restored task's own talk is still to be read. */
function currentConversation({ session, now }: FocusEngine): SavedConversation | null {
  const { stage, messages, typing, logIds } = session.getState();
  // While it waits for the talk, the store does not hold the task's lines yet, and writing now
  // would replace the saved ones.
  const runs = stage.is === 'resting' || (stage.is === 'running' && stage.waitsFor !== 'talk');
  if (!runs) return null;
  return {
    taskId: String(stage.task.id),
    messages: messages.map((line) =>
      line.clientOrder === typing?.clientOrder ? typing.text : lineAsText(line),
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
  // Ids are compared as text, so 7 matches '7'. If the conversation entry has an id, that one
  // decides, even where the task entry would match.
  if (String(conversation?.taskId ?? task?.taskId) !== String(taskId)) return null;
  // Falls back to the task entry, and to an empty list if neither holds an array. Ids are trimmed
  // and blanks dropped: [' 55 ', null] gives ['55'].
  const logIds: unknown = conversation?.logIds ?? task?.logIds;
  return {
    messages: normalizeConversationMessages(conversation?.messages ?? task?.messages),
    logIds: (Array.isArray(logIds) ? logIds : [])
      .map((id) => String(id ?? '').trim())
      .filter(Boolean),
  };
}

/** Whether a session, or a preparation, was never brought to its end. */
export async function wasBrokenOff({ storage }: FocusEngine) {
  const task = await storage.getJson<SavedTask>(STORAGE_KEYS.currentTask);
  return Boolean(task?.taskId ?? task?.preparationId);
}

export async function savedCompanionId({ storage }: FocusEngine) {
  const task = await storage.getJson<SavedTask>(STORAGE_KEYS.currentTask);
  return toId(task?.soulId);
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
    ({ stage }) =>
      (stage.is === 'resting' || (stage.is === 'running' && stage.waitsFor !== 'talk')) &&
      stage.task.id,
    (taskId) => {
      if (!taskId) return;
      // Written at once, since the interval fires for the first time only after two seconds. The
      // returned function stops the timer, which would otherwise go on writing.
      writeCurrentTaskSnapshot(engine);
      const timer = setInterval(() => writeCurrentTaskSnapshot(engine), 2000);
      return () => clearInterval(timer);
    },
  );
