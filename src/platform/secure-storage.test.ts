/*
 * Checks that secrets lie in the secure store while the open storage holds only a marker for them.
 * Both stores are maps behind mocks, emptied before each test, so a test can plant a value in one
 * and look for it in the other.
 */
import { secureStorage } from './secure-storage';

const mockOpen = new Map<string, string>();
const mockSafe = new Map<string, string>();

jest.mock('./key-value-storage', () => ({
  keyValueStorage: {
    getItem: async (key: string) => mockOpen.get(key) ?? null,
    setItem: async (key: string, value: string) => mockOpen.set(key, value),
    removeItem: async (key: string) => mockOpen.delete(key),
  },
}));
jest.mock('expo-secure-store', () => ({
  getItemAsync: async (key: string) => mockSafe.get(key) ?? null,
  setItemAsync: async (key: string, value: string) => mockSafe.set(key, value),
  deleteItemAsync: async (key: string) => mockSafe.delete(key),
}));

beforeEach(() => {
  mockOpen.clear();
  mockSafe.clear();
});

test('a secret is never stored in the open, and an old one moves away from there', async () => {
  mockOpen.set('token', 'secret');
  expect(await secureStorage.getItem('token')).toBe('secret');
  expect([...mockOpen.values()]).not.toContain('secret');
  // The first read has moved the secret, so this one must find it through the marker.
  expect(await secureStorage.getItem('token')).toBe('secret');

  await secureStorage.setItem('token', 'newer');
  expect([...mockOpen.values()]).not.toContain('newer');
  expect(await secureStorage.getItem('token')).toBe('newer');

  await secureStorage.removeItem('token');
  expect([mockOpen.size, mockSafe.size]).toEqual([0, 0]);
});

test('a new installation does not find the secret of the one before', async () => {
  // The secure store may outlive the app, so a text there without its marker counts as absent.
  mockSafe.set('token', 'secret');
  expect(await secureStorage.getItem('token')).toBeNull();
});
