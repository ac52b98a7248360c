import { appConfig } from '@/platform/app-config';
import { clientPlatform } from '@/platform/client-platform';
import { getString, STORAGE_KEYS, setString } from '../storage';
import { apiHosts, testHostNames } from './api-hosts';
import { getLoginLocalePayload } from './client-identity';

export type ApiEnvironment = 'prod' | 'test';

let environment: ApiEnvironment = 'prod';
let hydrated = false;

export const getApiEnvironment = () => environment;

/** Takes the stored environment, once for each start of the app. */
export async function hydrateApiEnvironment() {
  if (hydrated) return environment;
  environment = (await storedEnvironment()) ?? 'prod';
  hydrated = true;
  await storeEnvironment(environment);
  return environment;
}

/** The updates' choice goes before the API's. A storage that fails knows neither. */
export async function storedEnvironment() {
  const keys = [STORAGE_KEYS.codePushEnvironment, STORAGE_KEYS.apiEnvironment];
  const stored = await Promise.all(keys.map((key) => getString(key).catch(() => null)));
  return stored.find((text): text is ApiEnvironment => text === 'prod' || text === 'test');
}

/** Updates and API calls follow one environment. */
export async function storeEnvironment(value: ApiEnvironment) {
  const keys = [STORAGE_KEYS.codePushEnvironment, STORAGE_KEYS.apiEnvironment];
  // Without a storage the app still starts, and decides anew next time.
  await Promise.allSettled(keys.map((key) => setString(key, value)));
}

export const isPlayStoreBuild = () =>
  clientPlatform() === 'android' && appConfig.appStore() === 'play';

export const getAndroidAppStore = () => (isPlayStoreBuild() ? 'play' : 'domestic');

/** The server's address, without a slash at its end. Ask on every call: it can change. */
export function apiBaseUrl() {
  const abroad = environment === 'test' && getLoginLocalePayload().region !== 'CN';
  const hosts = isPlayStoreBuild() || abroad ? apiHosts.play : apiHosts.domestic;
  return normalizeApiBaseUrl(hosts[environment]);
}

export const normalizeApiBaseUrl = (url?: string | null) => (url ?? '').trim().replace(/\/+$/, '');

export const isTestApiBaseUrl = (url = apiBaseUrl()) =>
  testHostNames.some((name) => url.toLowerCase().includes(name));

/** The full address of a picture, video or sound that the server names by a path of its own. */
export function resolveRemoteMediaUri(reference?: string | null, baseUrl = apiBaseUrl()) {
  const uri = (reference ?? '').trim();
  if (!uri || /^[a-z][a-z\d+.-]*:/i.test(uri)) return uri;
  if (uri.startsWith('//')) return `https:${uri}`;
  return `${normalizeApiBaseUrl(baseUrl)}/${uri.replace(/^\/+/, '')}`;
}
