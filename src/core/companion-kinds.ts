import type { AgentRecord } from './api/companions';
import { DEFAULT_COMPANION_NAMES } from './default-companion-names';
import { textOf } from './foreign-values';

/** Stand in a record for the pictures that come with the app. */
export const LOCAL_AVATAR = '__local_zorbel_avatar__';
export const LOCAL_AVATAR_VIDEO = '__local_zorbel_avatar_video__';

/** Records that older versions have stored write the key the other way. */
export type SomeAgent = Partial<AgentRecord> & { template_key?: string | null };

const templateKeyOf = (agent: SomeAgent) => textOf(agent.templateKey ?? agent.template_key);

export const isDefaultCompanionName = (name?: string | null) =>
  Object.values(DEFAULT_COMPANION_NAMES).includes(name?.trim() ?? '');

/** The user's copy of the default companion. */
export function isSystemCopiedAgent(agent: SomeAgent, defaultName: string) {
  const name = agent.nickname?.trim() ?? '';
  return (
    templateKeyOf(agent) === 'default_companion' ||
    name === defaultName ||
    isDefaultCompanionName(name)
  );
}

/** Neither the default companion nor one of the official characters. */
export const isSelfCreatedAgent = (agent: SomeAgent, defaultName: string) =>
  !templateKeyOf(agent).startsWith('official_') && !isSystemCopiedAgent(agent, defaultName);

/** Sessions show him by his own pictures, whoever tells of him and in whatever language. */
export const isSystemDefaultRoleAgent = (agent?: SomeAgent | null) =>
  agent?.avatar === LOCAL_AVATAR ||
  agent?.avatarVideo === LOCAL_AVATAR_VIDEO ||
  isDefaultCompanionName(agent?.nickname);

/** Whom a record is about; empty when it doesn't say. */
export const resolveSoulKey = (agent?: SomeAgent | null) =>
  String(agent?.id ?? agent?.modelId ?? '');

export const GOAL_CREATOR_SOUL_ID = 5000;

/** Helps to plan goals; nobody's companion. */
export const isGoalCreatorSoul = (agent?: SomeAgent | null) =>
  resolveSoulKey(agent) === String(GOAL_CREATOR_SOUL_ID);
