import { followBrowserBack } from '@/platform/browser-back';
import { followSpaceKey } from '@/platform/space-key';
import type { onBackKey as onBackKeyOfPhone } from './back-key-events';

followBrowserBack();
followSpaceKey();

const handlers: (() => boolean)[] = [];

export const onBackKey: typeof onBackKeyOfPhone = (handle) => {
  if (handlers.length === 0) window.addEventListener('keyup', onKey, true);
  handlers.push(handle);
  return () => {
    handlers.splice(handlers.indexOf(handle), 1);
    if (handlers.length === 0) window.removeEventListener('keyup', onKey, true);
  };
};

/** The latest one that wants the key has it. */
function onKey(event: KeyboardEvent) {
  if (event.key !== 'Escape' || event.isComposing) return;
  // What the phone shows over the app lies outside the body, and has the key for itself.
  if (event.target instanceof Node && !document.body.contains(event.target)) return;
  if (handlers.toReversed().some((handle) => handle())) event.preventDefault();
}
