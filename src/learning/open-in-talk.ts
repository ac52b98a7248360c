import { emitFocusDialogueOpenRequested, type FocusDialogueOpenRequest } from '@/core/events';
import { returnTo } from '@/core/navigation';
import type { RouteAgent } from '@/core/routes';

const buildFocusDialogueOpenRequestNonce = () => Date.now();

/**
 * The one way back to the focus screen with something to talk about. An open one hears of it at
 * once, one that has to be built first finds it in its route.
 */
export function sendFocusDialogueOpenRequest(agent: RouteAgent, request: FocusDialogueOpenRequest) {
  const focusDialogueOpenRequestNonce = buildFocusDialogueOpenRequestNonce();
  emitFocusDialogueOpenRequested(request);
  returnTo('MakeProgress', {
    agent,
    focusDialogueOpenRequest: request,
    focusDialogueOpenRequestNonce,
  });
}
