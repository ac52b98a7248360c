/** A browser has no safe place of its own. */
export { keyValueStorage as secureStorage } from './key-value-storage';
