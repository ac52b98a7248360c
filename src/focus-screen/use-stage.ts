import { useStore } from 'zustand';
import { createStore } from 'zustand/vanilla';
import { useInsets, useLetters, useWindowSize } from '@/ui';
import { stageOf } from './stage';

/** As high as they were seen last, so that nothing moves when the screen opens again. */
const seen = createStore(() => ({ task: 130, hill: 166 }));

/** Under the lamp the card has an outline; that little must not move the room. */
const OUTLINE = 4;

export function seeTask(task: number) {
  if (Math.abs(task - seen.getState().task) > OUTLINE) seen.setState({ task });
}
export const seeHill = (hill: number) => seen.setState({ hill });

/** Where things stand on this phone, with its bars and its letters. */
export function useStage() {
  const { height } = useWindowSize();
  const { top } = useInsets();
  const letters = useLetters();
  const below = useStore(seen);
  return { ...stageOf({ height, top, letters, ...below }), hill: below.hill };
}
