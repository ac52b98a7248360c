import { emitFocusDialogueOpenRequested, type FocusDialogueOpenRequest } from '@/core/events';
import { currentRootRoute, returnTo } from '@/core/navigation';
import type { RouteAgent } from '@/core/routes';

const buildFocusDialogueOpenRequestNonce = () => Date.now();

/**
 * The one way back to the focus screen with something to talk about. An open one hears of it at
 * once, one that has to be built first finds it in its route.
 */
export function sendFocusDialogueOpenRequest(agent: RouteAgent, request: FocusDialogueOpenRequest) {
  const focusDialogueOpenRequestNonce = buildFocusDialogueOpenRequestNonce();
  emitFocusDialogueOpenRequested(request);
  // Who has left while the server was asked isn't fetched back; what they wanted stands in the talk.
  if (currentRootRoute()?.name !== 'StoryLearning') return;
  returnTo('MakeProgress', {
    agent,
    focusDialogueOpenRequest: request,
    focusDialogueOpenRequestNonce,
  });
}
