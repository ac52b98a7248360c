/*
 * Shows one of three views over a single rooms store: the picker, the failure or the wait, as
 * viewOf derives it from the state. The loading view stays underneath even when the page is ready,
 * because an overlay draws the page itself.
 */
import type { RouteProp } from '@react-navigation/native';
import type { RootRoutes } from '@/core/routes';
import { FailureView } from './FailureView';
import { LoadingView } from './LoadingView';
import { Picker } from './Picker';
import { leaveRoom, viewOf } from './rooms';
import { useRooms, useRoomsState } from './use-rooms';

/** The way into a companion's room. The room itself lies above all screens once it is there. */
export function CozyRoomScreen({ route }: { route: RouteProp<RootRoutes, 'CozyRoom'> }) {
  const rooms = useRooms(route.params);
  const view = useRoomsState(rooms, viewOf);
  const progress = useRoomsState(rooms, (state) => state.progress);
  const label = useRoomsState(rooms, (state) => state.label);

  if (view === 'picker') return <Picker rooms={rooms} />;
  if (view === 'failure') return <FailureView rooms={rooms} />;
  return <LoadingView progress={progress} label={label} onBack={() => leaveRoom(rooms)} />;
}
