import { apiBaseUrl, normalizeApiBaseUrl } from '@/core/settings/environment';
import { ownText } from '@/core/texts';
import { isAllowedCozyRoomUrl } from './address';

let claimed = false;

/** True once for each start of the app. */
export function claimCozyRoomPrewarm() {
  const isFirst = !claimed;
  claimed = true;
  return isFirst;
}

export function cozyRoomPrewarmUrl(base = apiBaseUrl()) {
  const host = normalizeApiBaseUrl(base);
  if (!isAllowedCozyRoomUrl(host)) throw new Error(ownText('梦屋预热地址必须使用 HTTPS'));
  return `${host}/assets/cozy-room-prewarm.html`;
}

/** True when all is there, false when it isn't, nothing for what is no such message. */
export function prewarmResult(text: string) {
  try {
    const { type, ok } = JSON.parse(text);
    return type === 'cozy_room_prewarm' ? ok === true : undefined;
  } catch {
    return false;
  }
}
