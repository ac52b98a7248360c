import { ZORBEL_HEAD_BASE64 } from '@/assets/home/zorbel-head';
import { toBase64 } from '@/core/base64';
import { isSystemDefaultRoleAgent, LOCAL_AVATAR, LOCAL_AVATAR_VIDEO } from '@/core/companion-kinds';
import { shouldUseDefaultRoleVideo } from '@/core/companion-media';
import type { RouteAgent } from '@/core/routes';
import { apiBaseUrl, resolveRemoteMediaUri } from '@/core/settings/environment';

export function resolveMiniOverlayLocalAvatarUri(agent?: RouteAgent | null) {
  if (!isSystemDefaultRoleAgent(agent)) return '';
  const video = agent?.avatarVideo === LOCAL_AVATAR_VIDEO || shouldUseDefaultRoleVideo();
  return video ? LOCAL_AVATAR_VIDEO : LOCAL_AVATAR;
}

/** Where the companion's picture lies; empty for the app's own companion, who has none outside it. */
export const resolveAvatarFetchSource = (agent?: RouteAgent | null) =>
  isSystemDefaultRoleAgent(agent) ? '' : resolveRemoteMediaUri(agent?.avatar);

/** The companion's face for the phone's own windows. */
export const fetchAvatarBase64 = async (agent: RouteAgent | null, token: string) =>
  isSystemDefaultRoleAgent(agent)
    ? ZORBEL_HEAD_BASE64
    : fetchBase64(resolveAvatarFetchSource(agent), token);

/** The lock screen can only load what lies on the web. */
export function normalizeLiveActivityAvatar(avatar?: string | null) {
  const source = resolveRemoteMediaUri(avatar);
  return /^https?:/i.test(source) ? source : '';
}

export function isProbablyVideoUrl(text: string) {
  const address = text.trim().toLowerCase();
  const [path = ''] = address.split('?');
  return address.startsWith('data:video/') || /\.(mp4|mov|m4v|webm|mkv|avi)$/.test(path);
}

/** What is no video was meant as the picture. */
export function normalizeTargetMediaPair(preview?: string | null, video?: string | null) {
  const [picture = '', clip = ''] = [preview?.trim(), video?.trim()];
  return isProbablyVideoUrl(clip)
    ? { preview: picture, video: clip }
    : { preview: picture || clip, video: '' };
}

/** Companions bring pictures from anywhere, and only our own server may see the session's token. */
export const tokenFor = (address: string, token: string) =>
  address.startsWith(`${apiBaseUrl()}/`) ? token : '';

const fetched = new Map<string, string>();

/** A picture or sound as base64, kept for as long as the app runs; null when it cannot be had. */
async function fetchBase64(address: string, token: string) {
  if (!address) return null;
  if (address.startsWith('data:image')) return address;
  const known = fetched.get(address);
  if (known) return known;
  try {
    const own = tokenFor(address, token);
    const headers: Record<string, string> = own
      ? { token: own, Authorization: `Bearer ${own}` }
      : {};
    const response = await fetch(address, { headers });
    if (!response.ok) return null;
    const data = await toBase64(await response.blob());
    fetched.set(address, data);
    return data;
  } catch {
    return null;
  }
}
