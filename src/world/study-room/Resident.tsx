/*
 * Maps the user's and the companion's fields of a room record to Avatar, so that doors and sheets
 * show the same faces.
 */
import type { StyleProp, ViewStyle } from 'react-native';
import { defaultUserAvatar } from '@/assets/mine';
import { portraitOf } from '@/core/companion-media';
import { resolveRemoteMediaUri } from '@/core/settings/environment';
import { Avatar } from '@/ui';
import type { StudyRoomResident } from './records';

interface Props {
  room: StudyRoomResident;
  size: number;
  style?: StyleProp<ViewStyle>;
}

/**
 * A user without a resolvable picture gets the default one; size and style pass through unchanged.
 */
export const UserAvatar = ({ room, ...look }: Props) => (
  <Avatar
    name={room.userName}
    picture={resolveRemoteMediaUri(room.userAvatar) || defaultUserAvatar}
    {...look}
  />
);

export const SoulAvatar = ({ room, ...look }: Props) => (
  <Avatar
    name={room.soulName}
    picture={portraitOf({ nickname: room.soulName, avatar: room.soulAvatar })}
    {...look}
  />
);
