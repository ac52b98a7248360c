import { formatDate } from '@/core/dates';
import { getJson, STORAGE_KEYS, setJson } from '@/core/storage';

/** Names a session without giving its token away (32-bit FNV-1a). */
export function tokenKeyOf(token: string) {
  let hash = 2166136261;
  for (let i = 0; i < token.length; i++) hash = Math.imul(hash ^ token.charCodeAt(i), 16777619);
  return `t_${(hash >>> 0).toString(16)}`;
}

interface LandingFocusCache {
  day: string;
  entries: Record<string, { focusedToday?: unknown } | undefined>;
}

/** What an older version of the app knew of today; undefined when it says nothing. */
export async function readFocusCache(token: string) {
  const stored = await getJson<LandingFocusCache>(STORAGE_KEYS.landingFocusCacheV2);
  if (!stored) return;
  const { day, entries } = stored;
  if (day !== formatDate(new Date()) || typeof entries !== 'object' || !entries) {
    await setJson(STORAGE_KEYS.landingFocusCacheV2, null);
    return;
  }
  const known = entries[tokenKeyOf(token)]?.focusedToday;
  return typeof known === 'boolean' ? known : undefined;
}
