import { apiHosts } from './api-hosts';
import { getString, STORAGE_KEYS, setString } from './storage';

/** The server's address without a slash at its end. Ask on every call: it can change. */
export const apiBaseUrl = () => apiHosts.domesticProd.trim().replace(/\/+$/, '');

export async function getAppVersion(): Promise<string> {
  throw new Error('Android native app version is unavailable');
}

let deviceId = '';
let deviceIdLookup: Promise<string> | null = null;

/** Callers at the same moment share one lookup, so an installation has one id. */
export async function getOrCreateDeviceId() {
  if (deviceId) return deviceId;
  deviceIdLookup ??= readOrCreateDeviceId().finally(() => {
    deviceIdLookup = null;
  });
  return deviceIdLookup;
}

async function readOrCreateDeviceId() {
  let id = (await getString(STORAGE_KEYS.clientDeviceId))?.trim();
  if (!id) {
    const random = Math.random().toString(36).slice(2, 12) || '0';
    id = `dev_${Date.now().toString(36)}_${random}`;
    await setString(STORAGE_KEYS.clientDeviceId, id);
  }
  deviceId = id;
  return id;
}
