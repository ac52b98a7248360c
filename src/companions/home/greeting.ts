import { ownText } from '@/core/texts';
import { gesture } from '@/ui';
import { shownCompanion } from './companion-list';
import type { Home } from './home';
import { say } from './said';

const WAVES_MS = 2600;

/** A sign-in may build the tab anew, so this is remembered outside of it. */
let guestWasHere = false;

/** Whoever has just signed in is received with face, body and words. */
export function greetAfterSignIn(home: Home) {
  const { inFront } = home.state.getState();
  const agent = shownCompanion(home.state.getState());
  if (!home.account().token) {
    guestWasHere = true;
  } else if (guestWasHere && inFront && agent) {
    guestWasHere = false;
    gesture('waving', WAVES_MS);
    say(home, agent, ownText('你来啦。靠窗的位置，给你留着。'));
  }
}
