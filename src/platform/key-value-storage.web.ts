/*
 * Keeps texts in the page's storage, behind the same promises as on the phone.
 */
import type { keyValueStorage as phoneStorage } from './key-value-storage';
import { pageStorage } from './page-storage';
import { PHONE_KEY_PREFIX } from './simulated-phone/keys';

export const keyValueStorage: typeof phoneStorage = {
  getItem: async (key) => pageStorage.getItem(key),
  setItem: async (key, value) => pageStorage.setItem(key, value),
  removeItem: async (key) => pageStorage.removeItem(key),
  // The simulated phone's entries share this storage; without the filter they would be listed too.
  getAllKeys: async () => pageStorage.keys().filter((key) => !key.startsWith(PHONE_KEY_PREFIX)),
};
