import type { AgentRecord } from '@/core/api/companions';
import type { AuthState } from '@/core/auth';
import { isDefaultCompanionName, LOCAL_AVATAR, LOCAL_AVATAR_VIDEO } from '@/core/companion-kinds';
import { getDefaultRoleAvatarSource } from '@/core/companion-media';
import { apiBaseUrl, resolveRemoteMediaUri } from '@/core/settings/environment';
import { t } from '@/core/texts';
import { widgetSession } from '@/core/widget-sync';

/** A companion, with what it says on the widget once it has been asked. */
export type PetAgent = AgentRecord & { text?: string };

/** By what the list knows them. */
export const keyOf = ({ modelId, id }: PetAgent) => String(modelId ?? id ?? '');

/** By what the server knows them. */
export const idOf = ({ id, modelId }: PetAgent) => id ?? modelId;

/** The widget's companion and its line. */
export function companionPayload(agent: PetAgent, session: Pick<AuthState, 'token' | 'userId'>) {
  const who = { id: agent.modelId ?? agent.id, name: agent.nickname, avatar: agent.avatar };
  return {
    roleOverride: '1',
    ...who,
    message: agent.text?.trim() || t('戳一戳'),
    desc: agent.brief ?? agent.intro ?? '', // an empty one was emptied on purpose
    ai: who,
    apiBaseUrl: apiBaseUrl(),
    ...widgetSession(session),
  };
}

/** null for a companion without a picture. */
export function resolveAgentAvatarSource(agent: PetAgent) {
  const avatar = agent.avatar?.trim();
  if (avatar && avatar !== LOCAL_AVATAR) return resolveRemoteMediaUri(avatar);
  return isDefaultZorbelAgent(agent) ? getDefaultRoleAvatarSource() : null;
}

const isDefaultZorbelAgent = ({ avatar, avatarVideo, nickname }: PetAgent) =>
  avatar?.trim() === LOCAL_AVATAR ||
  avatarVideo?.trim() === LOCAL_AVATAR_VIDEO ||
  !!nickname?.includes('小Zorbel') ||
  isDefaultCompanionName(nickname);
