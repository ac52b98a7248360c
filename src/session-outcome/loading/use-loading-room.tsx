/*
 * Furnishes the room behind the loading screen from the window, the light and the seat, and
 * returns the seat so that the screen places its table and hill by the same measures. An agent
 * without a figure is shown by its picture, if it has one.
 */
import { Image, StyleSheet } from 'react-native';
import { figureOf } from '@/companions';
import { isSystemDefaultRoleAgent } from '@/core/companion-kinds';
import type { RouteAgent } from '@/core/routes';
import { resolveRemoteMediaUri } from '@/core/settings/environment';
import { seatWindow, useLight, useRoom, useSeat, useWindowSize } from '@/ui';

/** He walks to his seat at once; whoever fetches his first words does it meanwhile. */
export function useLoadingRoom(agent: RouteAgent) {
  const { width, height } = useWindowSize();
  const light = useLight();
  const seat = useSeat();
  const isZorbel = isSystemDefaultRoleAgent(agent);
  // Undefined for a Zorbel too, which still gets its companion below because isZorbel is asked
  // there as well.
  const figure = isZorbel ? undefined : figureOf(agent);
  const uri = resolveRemoteMediaUri(agent.avatar);
  useRoom('loading', {
    width,
    height,
    light,
    horizon: seat.horizon,
    window: seatWindow(width, seat.horizon),
    vine: 0,
    view:
      isZorbel || figure || !uri ? undefined : (
        <Image key="loading" source={{ uri }} style={styles.picture} />
      ),
    companion:
      (isZorbel || figure) && seat.companion > 0
        ? { mood: 'softSmile', size: seat.companion, x: width / 2, feet: seat.feet, figure }
        : undefined,
  });
  return seat;
}

const styles = StyleSheet.create({ picture: { width: '100%', height: '100%' } });
