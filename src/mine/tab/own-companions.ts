/*
 * Pure steps from one list of companions to the next, matched by `resolveSoulKey`; each returns a
 * new array, so React sees the change.
 */
import type { AgentRecord } from '@/core/api/companions';
import { isGoalCreatorSoul, resolveSoulKey } from '@/core/companion-kinds';
import type { AgentChange } from '@/core/events';

/**
 * A missing list counts as an empty one.
 */
export const withoutHelpers = (agents?: AgentRecord[] | null) =>
  (agents ?? []).filter((agent) => !isGoalCreatorSoul(agent));

/** The tab stays open while companions are made, changed and sent away elsewhere. */
export const withCreated = (agents: AgentRecord[], made: AgentRecord) => [
  made,
  ...agents.filter((agent) => resolveSoulKey(agent) !== resolveSoulKey(made)),
];

/**
 * Fields not in the change keep their values, and a change to somebody not on the list adds
 * nobody.
 */
export const withChange = (agents: AgentRecord[], change: AgentChange) =>
  agents.map((agent) =>
    resolveSoulKey(agent) === resolveSoulKey(change) ? { ...agent, ...change } : agent,
  );
