import { useIsFocused } from '@react-navigation/native';
import { useEffect, useState } from 'react';
import { useStore } from 'zustand';
import * as api from '@/core/api';
import { auth, useAuth } from '@/core/auth';
import { goBack } from '@/core/navigation';
import { rootOverlays } from '@/core/root-overlays';
import { useInsets } from '@/ui';
import { cozyRoomHost } from '../host/app-host';
import { CozyRoomLayer } from '../host/CozyRoomLayer';
import {
  createRoomsState,
  enterRoom,
  followHost,
  leaveRoom,
  limitLoading,
  loadRoles,
  type Rooms,
  type RoomsState,
  settleLastRole,
} from './rooms';

export const useRoomsState = <Value>({ state }: Rooms, pick: (state: RoomsState) => Value) =>
  useStore(state, pick);

export function useRooms(params?: { initialRoleId?: string | number | null }): Rooms {
  const [rooms] = useState<Rooms>(() => ({
    state: createRoomsState(params),
    host: cozyRoomHost,
    account: auth.getState,
    server: api,
    goBack,
  }));
  const insets = useInsets();
  const [top, bottom] = [insets.top, insets.bottom].map((inset) => Math.max(0, Math.round(inset)));
  const isInFront = useIsFocused();
  const selected = useRoomsState(rooms, (state) => state.selected);
  const retries = useRoomsState(rooms, (state) => state.retries);
  const pageUrl = useRoomsState(rooms, (state) => state.pageUrl);
  const ready = useRoomsState(rooms, (state) => state.ready);

  useEffect(() => {
    rootOverlays.setState({ host: CozyRoomLayer });
    settleLastRole(rooms);
    return followHost(rooms);
  }, [rooms]);

  useEffect(() => {
    if (!isInFront) return;
    loadRoles(rooms);
    return () => rooms.host.hide();
  }, [rooms, isInFront]);

  // A session can end on another device, and its room closes with it.
  const { token } = useAuth();
  useEffect(() => {
    if (isInFront && !token) leaveRoom(rooms);
  }, [rooms, isInFront, token]);

  // Whoever was away on another screen enters again; a page that is still held is there at once.
  // biome-ignore lint/correctness/useExhaustiveDependencies: each choice and each try is a launch of its own
  useEffect(() => {
    if (isInFront) return enterRoom(rooms, { top: top!, bottom: bottom! });
  }, [rooms, isInFront, selected, retries, top, bottom]);

  // biome-ignore lint/correctness/useExhaustiveDependencies: each page has its own time
  useEffect(() => limitLoading(rooms), [rooms, pageUrl, ready]);
  return rooms;
}
