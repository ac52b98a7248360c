import { PHONE_KEY_PREFIX } from './keys';

export interface PhoneStorage {
  getItem(key: string): string | null;
  setItem(key: string, value: string): void;
  removeItem(key: string): void;
}

/** What one part of the phone remembers. It outlives the page, as a phone outlives its apps. */
export interface Memory<T> {
  get(): Readonly<T>;
  set(change: Partial<T>): void;
}

export function remember<T extends object>(
  storage: PhoneStorage,
  name: string,
  start: T,
): Memory<T> {
  const key = PHONE_KEY_PREFIX + name;
  let state: T = { ...start, ...JSON.parse(storage.getItem(key) ?? '{}') };
  return {
    get: () => state,
    set(change) {
      state = { ...state, ...change };
      storage.setItem(key, JSON.stringify(state));
    },
  };
}
