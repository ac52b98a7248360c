/*
 * Builds a Home from the app's real services, with its own state and poke lines for each call;
 * code that takes a Home reaches server, player and alerts through it, so tests can pass another
 * one.
 */
import { track } from '@/core/analytics';
import * as api from '@/core/api';
import { auth } from '@/core/auth';
import { navigate } from '@/core/navigation';
import { voicePlayer } from '@/core/player';
import * as push from '@/core/push';
import { desktopPetWidget } from '@/platform/desktop-pet-widget';
import { showAlert } from '@/ui';
import * as homeland from '../homeland-data';
import { createHomeState, type Home } from './home';
import { createPokeLines } from './poke-line';

/** One for each time that the tab is built. */
export const createHome = (): Home => ({
  state: createHomeState(),
  lines: createPokeLines(),
  account: auth.getState,
  server: api,
  homeland,
  player: voicePlayer,
  widget: desktopPetWidget,
  push,
  navigate,
  alert: (title) => showAlert(title),
  // The result is dropped, so no caller waits for it.
  track: (event, properties) => void track(event, properties),
});
