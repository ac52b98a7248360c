import type { ServerConfig } from './server-config';

export interface AttributionDeepLink {
  deepLinkValue?: string;
  deepLinkSub1?: string;
  deepLinkSub2?: string;
  afDp?: string;
  link?: string;
  isDeferred: boolean;
}

/** True when attribution runs afterwards; fails when its start fails. */
export async function configureAppsFlyer(_config: ServerConfig | null = null) {
  return false;
}

export async function logAttributionEvent(_name: string, _properties: Record<string, unknown>) {}

/** There is one handler at most. Answers the function that removes it. */
export function setAppsFlyerDeepLinkHandler(_handler: (link: AttributionDeepLink) => void) {
  return () => {};
}
