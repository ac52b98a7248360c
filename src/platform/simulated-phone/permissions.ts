/*
 * Holds what was decided about each permission, in storage so that it outlives a reload. Only
 * decisions are stored; a permission without one reads as granted.
 */
import { type PhoneStorage, remember } from './memory';

export const PERMISSIONS = [
  'usage',
  'overlay',
  'notification',
  'battery',
  'autostart',
  'screenTime',
] as const;
export type Permission = (typeof PERMISSIONS)[number];
export type Decision = 'granted' | 'refused' | 'undecided';

export type Permissions = ReturnType<typeof createPermissions>;

/** Everything is granted until somebody decides otherwise. */
export function createPermissions(storage: PhoneStorage) {
  const memory = remember(storage, 'permissions', {} as Partial<Record<Permission, Decision>>);
  const decision = (permission: Permission) => memory.get()[permission] ?? 'granted';
  /** Without a name it decides on all of them. */
  const decide =
    (decided: Decision) =>
    (...permissions: Permission[]) => {
      // refuse('usage') changes one entry and keeps the others; refuse() writes an entry for each
      // name in PERMISSIONS.
      for (const permission of permissions.length ? permissions : PERMISSIONS) {
        memory.set({ [permission]: decided });
      }
    };

  return {
    decision,
    // An undecided permission counts as not granted; ask for the decision itself to tell it from a
    // refused one.
    isGranted: (permission: Permission) => decision(permission) === 'granted',
    grant: decide('granted'),
    refuse: decide('refused'),
    forget: decide('undecided'),
  };
}
