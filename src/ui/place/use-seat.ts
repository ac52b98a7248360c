import { useStore } from 'zustand';
import { createStore } from 'zustand/vanilla';
import { useInsets } from '../insets';
import { useLetters } from '../letters';
import { useWindowSize } from '../window-size';
import { seatOf } from './seat';

/** As high as they were seen last, so that nothing moves when the screen opens again. */
const seen = createStore(() => ({ task: 130, hill: 166 }));

/** So little must not move the room. */
const LITTLE = 4;

export function seeTask(task: number) {
  if (Math.abs(task - seen.getState().task) > LITTLE) seen.setState({ task });
}
export const seeHill = (hill: number) => seen.setState({ hill });

/** Where things stand on this phone, with its bars and its letters. */
export function useSeat() {
  const { height } = useWindowSize();
  const { top } = useInsets();
  const letters = useLetters();
  const below = useStore(seen);
  return { ...seatOf({ height, top, letters, ...below }), hill: below.hill };
}
