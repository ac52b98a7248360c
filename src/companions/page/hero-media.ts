import type { AgentRecord } from '@/core/api/companions';
import { LOCAL_AVATAR, LOCAL_AVATAR_VIDEO } from '@/core/companion-kinds';
import {
  getDefaultRoleAvatarSource,
  getDefaultRoleAvatarVideoSource,
} from '@/core/companion-media';
import { resolveRemoteMediaUri } from '@/core/settings/environment';

/** The clip, if there is one, and the picture that it lies over: an address or one of the app's own. */
export function heroMedia({ avatar, avatarVideo }: Partial<AgentRecord>) {
  const isDefault = avatar === LOCAL_AVATAR || avatarVideo === LOCAL_AVATAR_VIDEO;
  const ownVideo = avatarVideo === LOCAL_AVATAR_VIDEO ? '' : resolveRemoteMediaUri(avatarVideo);
  return {
    video: (isDefault && getDefaultRoleAvatarVideoSource()) || ownVideo,
    picture: avatar === LOCAL_AVATAR ? getDefaultRoleAvatarSource() : (avatar ?? ''),
  };
}
