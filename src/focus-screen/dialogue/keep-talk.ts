import type { Id } from '@/core/api';
import { onFocusDialogueOpenRequested } from '@/core/events';
import { companionId, restoreConversation } from '@/focus-engine';
import { syncRebateModeSession } from './exit-review';
import { handleFocusDialogueOpenRequest } from './open-requests';
import { idleTalk, type Talk, type TalkState, whichTalk } from './talk';
import { loadDuePage } from './timeline';

/** What goes on by itself while a focus screen is there; the answer ends it. */
export function keepTalk(talk: Talk) {
  const { engine, state } = talk;
  state.setState(idleTalk);
  let own = whichTalk(talk);
  let owner = engine.account().userId;
  let phoneWith: Id | null = null;

  const look = () => {
    if (whichTalk(talk) !== own) {
      own = whichTalk(talk);
      const { userId } = engine.account();
      const isSomebodyElse = userId !== '' && owner !== '' && userId !== owner;
      owner = userId || owner; // who was signed out may come back
      if (isSomebodyElse) forget(talk);
      else state.setState(interrupted);
    }
    const { rebateModeEnabled, ...session } = engine.session.getState();
    const keeper = rebateModeEnabled ? companionId(session) : null;
    if (keeper !== phoneWith) {
      phoneWith = keeper;
      if (keeper) void syncRebateModeSession(talk);
    }
    loadDuePage(talk);
  };
  const ends = [
    state.subscribe(look),
    engine.session.subscribe(look),
    onFocusDialogueOpenRequested((request) => handleFocusDialogueOpenRequest(talk, request)),
  ];
  look();
  return () => {
    for (const end of ends) end();
  };
}

/** Answers to what was under way will not be taken any more. */
const interrupted: Partial<TalkState> = {
  sending: false,
  replyLine: null,
  loading: null,
  newest: 'due',
  voicing: '',
};

/** Whoever signs in after somebody else finds none of their words. */
function forget({ engine, state }: Talk) {
  restoreConversation(engine, []);
  state.setState({ ...idleTalk, open: state.getState().open });
}
