import { sightOf } from './sight';
import { useSession } from './use-session';

/** What fills the window, here and above the talk. */
export const useSight = () =>
  sightOf(
    useSession((session) => session.agent),
    useSession((session) => session.targetPreview),
    useSession((session) => session.targetVideo),
  );
