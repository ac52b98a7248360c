/*
 * Describes home's scene to the shared room and tells whether home is the one shown there. The
 * companion comes from the home state, the measures from the stage; the result lets the caller
 * move its own things along with the table.
 */
import { useStore } from 'zustand';
import { room, useRoom } from '@/ui';
import { figureOf } from '../house-figure';
import { CompanionView } from './CompanionView';
import { shownCompanion } from './companion-list';
import type { Home } from './home';
import type { homeStage } from './stage';
import { useHomeState } from './use-home';

interface HomeRoom {
  width: number;
  height: number;
  light: Parameters<typeof useRoom>[1]['light'];
  stage: ReturnType<typeof homeStage>;
  isZorbel: boolean;
}

/** How the room is on home, and how far its table has gone from there for another screen. */
export function useHomeRoom(home: Home, { width, height, light, stage, isZorbel }: HomeRoom) {
  const agent = useHomeState(home, shownCompanion);
  const streak = useHomeState(home, (state) => state.focusStatus?.streakDays ?? 0);
  const speaking = useHomeState(home, (state) => state.speaking);
  // Three cases follow from this: Zorbel is drawn by the room without a figure, an agent with a
  // figure by the room with it, and any other agent by CompanionView.
  const figure = isZorbel ? undefined : figureOf(agent);
  const { size, at } = stage.companion;
  const here = useRoom('home', {
    width,
    height,
    light,
    horizon: stage.horizon,
    window: stage.window,
    view:
      isZorbel || !agent || figure ? undefined : (
        <CompanionView key={agent.id} home={home} agent={agent} />
      ),
    vine: Math.min(12, streak),
    companion:
      isZorbel || figure
        ? {
            mood: figure && speaking ? 'sunnyHappy' : 'softSmile',
            size,
            x: at.x,
            feet: at.y,
            figure,
          }
        : undefined,
  });
  // With another screen's horizon at 500 and home's at 460, gone is 40; without a scene it is 0.
  const horizon = useStore(room, (now) => now.scene?.horizon ?? stage.horizon);
  return { here, gone: here ? 0 : horizon - stage.horizon };
}
