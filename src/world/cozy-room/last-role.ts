import { getString, setString } from '@/core/storage';

/** Whose room somebody entered last. Installed apps find it under exactly this text. */
export const cozyRoomLastRoleStorageKey = (userId?: string | number | null) =>
  `@velmora/cozy-room/last-role/${userId || 'anonymous'}`;

export async function readLastRole(userId?: string | null) {
  const role = Number(await getString(cozyRoomLastRoleStorageKey(userId)));
  return Number.isInteger(role) && role > 0 ? role : null;
}

export const keepLastRole = (userId: string | null, roleId: number | null) =>
  setString(cozyRoomLastRoleStorageKey(userId), roleId === null ? null : String(roleId));
