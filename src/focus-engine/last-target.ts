import type { Id, TargetMedia } from '@/core/api';
import { buildFocusLastTargetKey } from '@/core/storage';
import type { FocusEngine } from './engine';
import { normalizeTargetMediaPair } from './media';
import type { FocusSession } from './session';
import { companionId } from './stage';

/** The task last chosen with a companion, and its picture or clip. */
export interface FocusLastTarget extends TargetMedia {
  id: Id | null;
  name: string;
}

const SHARED_KEY = buildFocusLastTargetKey();

/** The next session with a companion opens with its last task. */
export async function loadLastTarget(engine: FocusEngine) {
  const { session } = engine;
  const { visit, ...before } = session.getState();
  if (hasTarget(before)) return;
  let shown = false;
  await recallLastTarget(engine, ({ id, name, preview, video }) => {
    const state = session.getState();
    const isWanted = shown ? state.targetId === id : !hasTarget(state);
    if (state.visit !== visit || !isWanted) return false;
    session.setState({ target: name, targetId: id, targetPreview: preview, targetVideo: video });
    shown = true;
    return true;
  });
}

const hasTarget = (state: Omit<FocusSession, 'visit'>) =>
  Boolean(state.target || state.targetId || state.targetPreview || state.targetVideo);

/**
 * Shows the record as it was kept, and again if the server knows another picture or clip. `show`
 * answers false when the person has gone on meanwhile.
 */
export async function recallLastTarget(
  engine: FocusEngine,
  show: (last: FocusLastTarget) => boolean,
) {
  const { session, storage } = engine;
  const key = keyOf(session.getState());
  const own = await storage.getJson<FocusLastTarget>(key);
  // Once there was one record for all companions.
  const stored = own ?? (await storage.getJson<FocusLastTarget>(SHARED_KEY));
  if (!stored) return;
  const last = {
    id: stored.id ?? null,
    name: stored.name || '',
    ...normalizeTargetMediaPair(stored.preview, stored.video),
  };
  if (!show(last)) return;

  const media = await fetchTargetMedia(engine, last.id);
  if (media && (!own || media.preview || media.video)) {
    if (show({ ...last, ...media })) await storage.setJson(key, { ...last, ...media });
  } else if (!own && key !== SHARED_KEY) {
    await storage.setJson(key, stored);
  }
}

/** What a task looks like with this companion; null when the server doesn't say. */
export async function fetchTargetMedia({ session, server, account }: FocusEngine, id: Id | null) {
  const soulId = companionId(session.getState());
  const userId = Number(account().userId);
  if (!id || !soulId || !userId) return null;
  return server
    .getTargetVideo({ userId, soulId, targetId: id })
    .then(({ preview, video }) => normalizeTargetMediaPair(preview, video))
    .catch(() => null);
}

/** null forgets it. */
export const keepLastTarget = (
  { session, storage }: FocusEngine,
  last: FocusLastTarget | null,
): void => {
  storage.setJson(keyOf(session.getState()), last).catch(() => {});
};

const keyOf = (session: FocusSession) => buildFocusLastTargetKey(companionId(session));
