import { useState } from 'react';
import { Image, StyleSheet, View } from 'react-native';
import { figureOf } from '@/companions';
import { isSystemDefaultRoleAgent } from '@/core/companion-kinds';
import type { FocusResultParams, RouteAgent } from '@/core/routes';
import { resolveRemoteMediaUri } from '@/core/settings/environment';
import {
  type Light,
  room,
  seatWindow,
  UI_COLORS,
  useInsets,
  useLight,
  useRoom,
  useSeat,
  useWindowSize,
} from '@/ui';

/** While somebody types there is little room for him. */
const LOW = { horizon: 96, companion: 0, cards: 112 };
const KEYBOARD = 140;

/** The room in which the session ended; on success daylight comes into it. */
export function useResultRoom(
  { agent, success }: Pick<FocusResultParams, 'agent' | 'success'>,
  bare: boolean,
) {
  const { width, height } = useWindowSize();
  const { top } = useInsets();
  const hour = useLight();
  const seat = useSeat();
  // The keyboard makes the window lower, but not the room.
  const [largest, setLargest] = useState({ height, seat });
  if (height > largest.height || (height === largest.height && seat !== largest.seat)) {
    setLargest({ height, seat });
  }
  const typing = height < largest.height - KEYBOARD;
  const light: Light = success ? 'noon' : hour;
  const { horizon, cards, companion } = typing ? { ...LOW, cards: LOW.cards + top } : largest.seat;
  const isZorbel = isSystemDefaultRoleAgent(agent);
  const figure = isZorbel ? undefined : figureOf(agent);
  const [before] = useState(() => room.getState());
  const wasDark = before.scene?.light === 'lamp';
  const grown = before.owner === 'focus' ? before.scene?.vine : 0;

  useRoom('result', {
    bare,
    width,
    height: largest.height,
    light,
    horizon,
    window: seatWindow(width, horizon),
    vine: success ? 12 : grown, // whoever gives up loses no leaf
    blossoms: success,
    view: isZorbel || figure ? undefined : <Portrait key="result" agent={agent} />,
    companion:
      (isZorbel || figure) && companion > 0
        ? {
            mood: success ? 'confettiHappy' : 'softSmile',
            size: companion,
            x: width / 2,
            feet: largest.seat.feet,
            figure,
          }
        : undefined,
  });
  return { light, cards, later: newsLater(wasDark, success) };
}

export type ResultRoom = ReturnType<typeof useResultRoom>;

/** Where no daylight has to come first, nobody waits for the news. */
function newsLater(wasDark: boolean, success: boolean) {
  if (!wasDark) return -620;
  return success ? 0 : -300;
}

/** Grey where a companion has no picture. */
function Portrait({ agent }: { agent: RouteAgent }) {
  const uri = resolveRemoteMediaUri(agent.avatar);
  return (
    <View style={styles.portrait}>
      {uri !== '' && <Image source={{ uri }} style={styles.picture} />}
    </View>
  );
}

const styles = StyleSheet.create({
  portrait: { width: '100%', height: '100%', backgroundColor: UI_COLORS.surfaceMuted },
  picture: { width: '100%', height: '100%' },
});
