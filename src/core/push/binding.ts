import { clientPlatform } from '@/platform/client-platform';
import { pushModule } from '@/platform/push-module';
import { bindUmengDeviceToken } from '../api/push';
import { hasAgreedPrivacyPolicy } from '../consent';
import { isRecord } from '../foreign-values';
import { getSession } from '../request';
import { getLoginLocalePayload } from '../settings/client-identity';
import { apiBaseUrl } from '../settings/environment';
import { getJson, STORAGE_KEYS, updateJson } from '../storage';

/** The push token that each user of each server was last bound to. */
type BindMap = Record<string, string>;

let lastToken = '';
let running: { key: string; bound: Promise<boolean> } | null = null;

export async function currentPushToken() {
  const token = (await pushModule.getDeviceToken()).trim();
  lastToken = token || lastToken;
  return token;
}

/** The best guess while the phone has no token at hand; perhaps empty. */
export async function rememberedPushToken() {
  const { userId } = getSession();
  return (await bindMap())[bindKey(userId)] || lastToken;
}

/** What the settings say; without a word there, notifications are wanted. */
export const isPushWanted = async () =>
  (await getJson(STORAGE_KEYS.pushEnabled).catch(() => null)) !== false;

/** What the server learns of the device with every push call. */
export function pushDevice() {
  const { locale, region, timezone } = getLoginLocalePayload();
  const platform = clientPlatform();
  const deviceType: 1 | 2 = platform === 'ios' ? 2 : 1;
  return { deviceType, locale, country: region, timezone, platform };
}

/** Binds the phone's push token to the signed-in user. True when it is bound. */
export async function bindPushTokenIfNeeded() {
  const { userId } = getSession();
  if (!userId || !(await hasAgreedPrivacyPolicy())) return false;
  const token = await currentPushToken();
  if (!token) return false;
  const key = `${userId}:${token}`;
  if (running?.key === key) return running.bound;
  const own = { key, bound: bind(userId, token) };
  running = own;
  const bound = await own.bound;
  if (running === own) running = null;
  return bound;
}

async function bind(userId: string, deviceToken: string) {
  const boundAt = bindKey(userId);
  try {
    if ((await bindMap())[boundAt] === deviceToken) return true;
    const pushEnabled = await isPushWanted();
    await bindUmengDeviceToken({ userId, deviceToken, ...pushDevice(), pushEnabled });
    await updateJson<BindMap>(STORAGE_KEYS.pushBindTokenMap, (stored) => ({
      ...withoutToken(asMap(stored), deviceToken),
      [boundAt]: deviceToken,
    }));
    return true;
  } catch {
    return false;
  }
}

/** A token belongs to its last user, so who comes back must be bound again. */
const withoutToken = (map: BindMap, token: string) =>
  Object.fromEntries(
    Object.entries(map).filter(([key, value]) => value !== token || !key.startsWith(bindKey(''))),
  );

/** Whoever signs in next is bound anew, though it be the same person. */
export const forgetBindings = () => updateJson<BindMap>(STORAGE_KEYS.pushBindTokenMap, () => null);

/** Tries until the phone has a token and the server has taken it. */
export async function bindPushTokenWithRetry({ timeoutMs = 15_000, intervalMs = 1000 } = {}) {
  if (!pushModule.parts() || !(await hasAgreedPrivacyPolicy())) return false;
  const deadline = Date.now() + timeoutMs;
  while (Date.now() < deadline) {
    if ((await currentPushToken()) && (await bindPushTokenIfNeeded())) return true;
    await new Promise((resolve) => setTimeout(resolve, intervalMs));
  }
  return false;
}

const bindKey = (userId: string | null) => `${apiBaseUrl() || 'default'}::${userId ?? ''}`;

const bindMap = async () => asMap(await getJson(STORAGE_KEYS.pushBindTokenMap));

const asMap = (stored: unknown) => (isRecord(stored) ? (stored as BindMap) : {});
