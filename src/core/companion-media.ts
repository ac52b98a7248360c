import { defaultCompanion } from '@/assets/home';
import {
  isSystemCopiedAgent,
  isSystemDefaultRoleAgent,
  LOCAL_AVATAR,
  LOCAL_AVATAR_VIDEO,
  type SomeAgent,
} from './companion-kinds';
import { textOf } from './foreign-values';
import { apiBaseUrl, isPlayStoreBuild, resolveRemoteMediaUri } from './settings/environment';
import { t } from './texts';

export const shouldUseDefaultRoleVideo = () => !isPlayStoreBuild();

/** Builds for the Play store show him beaming, all others calm. */
export const getDefaultRoleAvatarSource = () =>
  shouldUseDefaultRoleVideo() ? defaultCompanion.calm : defaultCompanion.avatar;

/** Whether the app's own pictures are to be shown; those of a guest, who has no companion yet, too. */
export function isDefaultRoleMedia(
  agent: SomeAgent | null | undefined,
  defaultName: string,
  token: string | null,
) {
  if (!agent) return !token;
  return (
    agent.avatar === LOCAL_AVATAR ||
    agent.avatarVideo === LOCAL_AVATAR_VIDEO ||
    isSystemCopiedAgent(agent, defaultName)
  );
}

/** Companions' media come from the web or from our own server, and from nowhere else. */
export function resolveWebMediaUri(reference?: string | null) {
  const uri = textOf(reference);
  if (!uri || /^https?:\/\//i.test(uri)) return uri;
  return uri.startsWith('//') ? `https:${uri}` : `${apiBaseUrl()}/${uri.replace(/^\/+/, '')}`;
}

/** Empty for the clip that comes with the app. */
export const resolveRemoteVideoUri = (video?: string | null) =>
  video === LOCAL_AVATAR_VIDEO ? '' : resolveWebMediaUri(video);

/** An address, `LOCAL_AVATAR`, or null for a companion without a picture. */
export function resolveAgentAvatarUri(agent?: SomeAgent | null) {
  const avatar = textOf(agent?.avatar);
  if (avatar) return avatar === LOCAL_AVATAR ? LOCAL_AVATAR : resolveWebMediaUri(avatar);
  const name = agent?.nickname?.trim() ?? '';
  return name.includes('小Zorbel') || name === t('小Zorbel') ? LOCAL_AVATAR : null;
}

/** For small round windows. */
export const portraitOf = (agent?: SomeAgent | null) =>
  isSystemDefaultRoleAgent(agent) ? defaultCompanion.head : resolveRemoteMediaUri(agent?.avatar);
