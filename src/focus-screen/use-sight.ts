import { figureOf } from '@/companions';
import { sightOf } from './sight';
import { useSession } from './use-session';

/** What fills the window, here and above the talk. */
export const useSight = () =>
  sightOf(
    useSession((session) => session.agent),
    useSession((session) => session.targetPreview),
    useSession((session) => session.targetVideo),
  );

/** A character of the house stands in the room too, unless the task has a picture for the window. */
export function useFigure() {
  const agent = useSession((session) => session.agent);
  const hasPicture = useSession((session) => !!(session.targetPreview || session.targetVideo));
  return hasPicture ? undefined : figureOf(agent);
}
