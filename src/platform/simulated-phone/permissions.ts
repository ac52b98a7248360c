import { type PhoneStorage, remember } from './memory';

export type Permission = 'usage' | 'overlay' | 'notification' | 'battery' | 'screenTime';

/** Everything is granted until somebody refuses it. */
export function createPermissions(storage: PhoneStorage) {
  const memory = remember(storage, 'permissions', { refused: [] as Permission[] });
  const isGranted = (permission: Permission) => !memory.get().refused.includes(permission);
  const set = (permission: Permission, granted: boolean) => {
    const others = memory.get().refused.filter((one) => one !== permission);
    memory.set({ refused: granted ? others : [...others, permission] });
  };
  return {
    isGranted,
    grant: (...permissions: Permission[]) => {
      for (const permission of permissions) set(permission, true);
    },
    refuse: (...permissions: Permission[]) => {
      for (const permission of permissions) set(permission, false);
    },
  };
}
