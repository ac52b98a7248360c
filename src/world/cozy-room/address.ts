/*
 * Builds the address of a room's page from the launch's own url, and tells which addresses may be
 * opened.
 */
import type { CozyRoomLaunch } from '@/core/api/cozy-room';
import { apiBaseUrl, normalizeApiBaseUrl } from '@/core/settings/environment';
import { getCurrentLanguage } from '@/core/texts';
import { clientPlatform } from '@/platform/client-platform';

/**
 * Compared as written, so a scheme in capitals is refused.
 */
export const isAllowedCozyRoomUrl = (url: string) => url.startsWith('https://');

/**
 * Both halves of a pair are encoded. A url that already has a query is continued with `&`.
 */
function appendQuery(url: string, pairs: [name: string, value: string][]) {
  const query = pairs.map((pair) => pair.map(encodeURIComponent).join('=')).join('&');
  return `${url}${url.includes('?') ? '&' : '?'}${query}`;
}

/** What the system's bars take, in whole points. */
export interface SafeArea {
  top: number;
  bottom: number;
}

export const roomAddress = ({ h5Url, launchCode }: CozyRoomLaunch, { top, bottom }: SafeArea) =>
  appendQuery(h5Url, [
    ['code', launchCode],
    ['api', normalizeApiBaseUrl(apiBaseUrl())],
    ['from', 'app'],
    ['platform', clientPlatform()],
    ['lang', getCurrentLanguage()],
    ['safe_top', String(top)],
    ['safe_bottom', String(bottom)],
  ]);
