export { CozyRoomPrewarm } from './cozy-room/CozyRoomPrewarm';
export { cozyRoomLastRoleStorageKey } from './cozy-room/last-role';
export { claimCozyRoomPrewarm } from './cozy-room/prewarm';
