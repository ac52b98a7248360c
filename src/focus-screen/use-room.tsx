import { useStore } from 'zustand';
import {
  duskOf,
  type Light,
  room,
  seatWindow,
  useLight,
  useRoom,
  useScreenInFront,
  useSeat,
  useWindowSize,
} from '@/ui';
import { useTalk } from './dialogue';
import { doingOf, openLeaves } from './stage';
import { useTable } from './use-session';
import { useFigure, useSight } from './use-sight';
import { WindowView } from './WindowView';

const moods = { talk: 'softSmile', work: 'reading', rest: 'asleep' } as const;

/** It gets dark, and the lamp comes down, as soon as the work begins; a rest is a little morning. */
export function useFocusRoom() {
  const { width, height } = useWindowSize();
  const daylight = useLight();
  const { horizon, companion, feet } = useSeat();
  const vine = useTable(openLeaves);
  const doing = useTable(doingOf);
  const sight = useSight();
  const figure = useFigure();
  const covered = useTalk(({ open }) => open);
  const light: Light = { talk: daylight, work: 'lamp' as const, rest: 'morning' as const }[doing];

  const here = useRoom('focus', {
    width,
    height,
    light,
    horizon,
    window: seatWindow(width, horizon),
    vine,
    view: sight && !figure && <WindowView key="focus" {...sight} still={covered} />,
    companion:
      (sight && !figure) || companion === 0
        ? undefined
        : { mood: moods[doing], size: companion, x: width / 2, feet, figure },
    covered,
  });
  // Until they have made way for the result's, its things stand in the result's light.
  const inFront = useScreenInFront();
  const outside = useStore(room, ({ scene }) => scene);
  const shown = inFront || !outside ? { light } : outside;
  return { here, light: shown.light, dusk: duskOf(shown) };
}
