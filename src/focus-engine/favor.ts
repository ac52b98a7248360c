/*
 * Reads a companion's favor from server answers as a whole number from zero up, or null when it is
 * unknown, and passes a changed value on to the session and to other screens.
 */
import { emitAgentUpdated } from '@/core/events';
import type { FocusEngine } from './engine';
import { companionId } from './stage';
import { toFiniteNumber, toId } from './task-record';

export function normalizeFavor(value: unknown) {
  // Null and '' mean unknown, not zero. Of real numbers, -3 becomes 0 and 4.6 becomes 5.
  const favor = value === null || value === '' ? undefined : toFiniteNumber(value);
  return favor === undefined ? null : Math.max(0, Math.round(favor));
}

/** The server has told it under each of these names. */
type TaskFavor = Partial<Record<'totalFavor' | 'currentFavor' | 'soulFavor' | 'favor', unknown>>;

/**
 * The first known value wins, and 0 is known: a totalFavor of '' with a currentFavor of 0 gives 0,
 * whatever favor says.
 */
export const resolveTaskTotalFavor = (answer: TaskFavor | null | undefined) =>
  [answer?.totalFavor, answer?.currentFavor, answer?.soulFavor, answer?.favor]
    .map(normalizeFavor)
    .find((favor) => favor !== null) ?? null;

/** Other screens show the companion's favor too. */
export function applyFavorChange({ session }: FocusEngine, favor: number) {
  const { agent, favor: known } = session.getState();
  if (favor === known) return;
  session.setState({ favor });
  emitAgentUpdated({ id: companionId({ agent }) ?? undefined, favor });
}

type Asking = Pick<FocusEngine, 'server'>;

export async function findCompanion({ server }: Asking, soulId: number | null) {
  if (!soulId) return null;
  const list = await server.soulList({ pageIndex: 1, pageSize: 200 }).catch(() => null);
  // A failed request and a companion missing from these 200 both give null.
  return list?.data.find(({ id, modelId }) => toId(id ?? modelId) === soulId) ?? null;
}

export const fetchCompanionFavor = async (engine: Asking, soulId: number | null) =>
  normalizeFavor((await findCompanion(engine, soulId))?.favor);
