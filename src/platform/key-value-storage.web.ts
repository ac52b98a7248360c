import type { keyValueStorage as phoneStorage } from './key-value-storage';
import { PHONE_KEY_PREFIX } from './simulated-phone/keys';

export const keyValueStorage: typeof phoneStorage = {
  getItem: async (key) => localStorage.getItem(key),
  setItem: async (key, value) => localStorage.setItem(key, value),
  removeItem: async (key) => localStorage.removeItem(key),
  getAllKeys: async () =>
    Object.keys(localStorage).filter((key) => !key.startsWith(PHONE_KEY_PREFIX)),
};
