import * as SecureStore from 'expo-secure-store';
import { keyValueStorage } from './key-value-storage';

/** Stands in the open storage for a text that lies in the secure one. */
const IN_SAFE = 'safe';

/** A phone that starts the app behind its locked screen must find the texts too. */
const options = { keychainAccessible: SecureStore.AFTER_FIRST_UNLOCK };

/** Texts that nobody else may read. They go with the app, though the safe itself may stay. */
export const secureStorage = {
  async getItem(key: string) {
    const open = await keyValueStorage.getItem(key);
    if (!open) return open;
    if (open === IN_SAFE) return SecureStore.getItemAsync(key, options);
    // An earlier version kept it in the open.
    await secureStorage.setItem(key, open).catch(() => {});
    return open;
  },
  async setItem(key: string, value: string) {
    await SecureStore.setItemAsync(key, value, options);
    await keyValueStorage.setItem(key, IN_SAFE);
  },
  async removeItem(key: string) {
    await keyValueStorage.removeItem(key);
    await SecureStore.deleteItemAsync(key, options);
  },
};
