import type { FocusEngine } from './engine';

/** Android calls an app inactive that is merely covered by a dialog of the system's. */
export const isAway = ({ session, platform }: FocusEngine) => {
  const { appState } = session.getState();
  return platform() === 'android' ? appState === 'background' : appState !== 'active';
};

/** While held, the server goes on seeing the person as here: a preparation or a rest is no leaving. */
export function holdPresence({ push }: FocusEngine) {
  push.setPushPresenceRestHoldActive(true);
  push.reportPushPresenceState('active').catch(() => {});
}

/** Tells where the person really is. The hold goes first, or the report would be swallowed. */
export function tellPresence({ session, push }: FocusEngine) {
  push.setPushPresenceRestHoldActive(false);
  const here = session.getState().appState === 'active';
  push.reportPushPresenceState(here ? 'active' : 'inactive').catch(() => {});
}
