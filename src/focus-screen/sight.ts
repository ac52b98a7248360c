import type { ImageSourcePropType } from 'react-native';
import { isSystemDefaultRoleAgent, LOCAL_AVATAR_VIDEO } from '@/core/companion-kinds';
import { getDefaultRoleAvatarSource } from '@/core/companion-media';
import type { RouteAgent } from '@/core/routes';
import { resolveRemoteMediaUri } from '@/core/settings/environment';
import { isProbablyVideoUrl, normalizeTargetMediaPair } from '@/focus-engine';

export interface Sight {
  picture: ImageSourcePropType | null;
  /** Plays over the picture as soon as it can. */
  video: string | null;
}

/**
 * What fills the window: the task's picture or clip, else the companion's own. Null for the app's
 * own companion, who stands in the room himself.
 */
export function sightOf(
  agent: RouteAgent | null,
  targetPreview: string,
  targetVideo: string,
): Sight | null {
  const task = normalizeTargetMediaPair(targetPreview, targetVideo);
  const isOurOwn = isSystemDefaultRoleAgent(agent);
  if (!task.preview && !task.video) {
    return isOurOwn
      ? null
      : { picture: pictureAt(agent?.avatar), video: clipAt(agent?.avatarVideo) };
  }
  const clip = clipAt(task.video);
  return {
    picture: pictureAt(task.preview) ?? portraitOf(agent, isOurOwn),
    video: clip && isProbablyVideoUrl(clip) ? clip : null,
  };
}

const portraitOf = (agent: RouteAgent | null, isOurOwn: boolean) =>
  isOurOwn ? getDefaultRoleAvatarSource() : pictureAt(agent?.avatar);

function pictureAt(reference?: string | null) {
  const uri = resolveRemoteMediaUri(reference);
  return uri ? { uri } : null;
}

const clipAt = (reference?: string | null) =>
  reference?.trim() === LOCAL_AVATAR_VIDEO ? null : resolveRemoteMediaUri(reference) || null;
