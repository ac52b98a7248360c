import type { Id, TargetMedia } from '@/core/api';
import { buildFocusLastTargetKey } from '@/core/storage';
import type { FocusEngine } from './engine';
import { normalizeTargetMediaPair } from './media';
import { companionId } from './phase';
import type { FocusSession } from './session';

/** The task last chosen with a companion, and its picture or clip. */
export interface FocusLastTarget extends TargetMedia {
  id: Id | null;
  name: string;
}

const SHARED_KEY = buildFocusLastTargetKey();

/** The next session with a companion opens with its last task. */
export async function loadLastTarget(engine: FocusEngine) {
  const { session, storage, server, account } = engine;
  const { visit, ...state } = session.getState();
  if (hasTarget(state)) return;
  const soulId = companionId(state);
  const key = buildFocusLastTargetKey(soulId);
  const own = await storage.getJson<FocusLastTarget>(key);
  // Once there was one record for all companions.
  const last = own ?? (await storage.getJson<FocusLastTarget>(SHARED_KEY));
  const isOver = () => session.getState().visit !== visit;
  if (!last || isOver() || hasTarget(session.getState())) return;
  const target = { target: last.name || '', targetId: last.id ?? null };
  show(normalizeTargetMediaPair(last.preview, last.video));

  let kept = own;
  if (last.id && soulId && account().userId) {
    const media = await server
      .getTargetVideo({ userId: account().userId, soulId, targetId: last.id })
      .then(({ preview, video }) => normalizeTargetMediaPair(preview, video))
      .catch(() => null);
    const isChosen = session.getState().targetId === target.targetId;
    if (isOver() || !isChosen) return;
    if (media && (!own || media.preview || media.video)) {
      show(media);
      kept = { id: target.targetId, name: target.target, ...media };
      await storage.setJson(key, kept);
    }
  }
  if (!kept && key !== SHARED_KEY) await storage.setJson(key, last);

  function show({ preview, video }: TargetMedia) {
    session.setState({ ...target, targetPreview: preview, targetVideo: video });
  }
}

const hasTarget = (state: Omit<FocusSession, 'visit'>) =>
  Boolean(state.target || state.targetId || state.targetPreview || state.targetVideo);
