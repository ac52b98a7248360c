/*
 * Puts the simulated phone together from the browser's own means and offers it as `window.phone`.
 * The app counts as closed while a key lies in page storage; closing and opening change that key
 * and reload the page, and the code at the end reads it to start either the app or the home
 * screen. While the app is open, going home or locking lays a page over it and places it in the
 * background, and coming back to the front closes that page.
 */
import { appState, placeApp } from '../app-state.web';
import { createAudioPlayer } from '../audio-player.web';
import { pressBackKey } from '../browser-back';
import { buildSettings } from '../build-settings';
import { openedAt } from '../opened-at.web';
import { pageStorage } from '../page-storage';
import { cropToSquare } from '../picture-crop.web';
import { createBrowserPerson } from './browser-person';
import { build } from './build';
import { phoneEvents } from './events';
import { showHomeScreen } from './home-screen';
import { PHONE_KEYS } from './keys';
import { showLockScreen } from './lock-screen';
import { showSideKeys } from './side-keys';
import { createSimulatedPhone } from './simulated-phone';
import type { PhoneApp } from './world';

const isClosed = () => pageStorage.getItem(PHONE_KEYS.closed) !== null;
/**
 * Stays set after it was called, so it may run twice: home, back to the app, then lock calls the
 * home screen's closer again. Closers must bear that.
 */
let closeOtherPage = () => {};

/** Somebody is elsewhere on the phone; the page closes when they come back to the app. */
function leaveFor(closePage: () => void) {
  // The new page is already drawn by now, as it was built for the argument; the old one goes from
  // beneath it.
  closeOtherPage();
  closeOtherPage = closePage;
  placeApp('background');
}

const app: PhoneApp = {
  moveTo(state) {
    if (state === 'active') closeOtherPage();
    placeApp(state);
  },
  close() {
    // Stored before the reload, which finds the key and starts with the home screen.
    pageStorage.setItem(PHONE_KEYS.closed, '1');
    location.reload();
  },
  open() {
    if (!isClosed()) return hand.toFront();
    pageStorage.removeItem(PHONE_KEYS.closed);
    location.reload();
  },
  restart: () => location.reload(),
};

export const phone = createSimulatedPhone({
  ...build,
  app,
  openedAt,
  storage: pageStorage,
  events: phoneEvents,
  updateOrigin: location.origin,
  serverOrigin: buildSettings.apiOrigin || location.origin,
  request: (url, init) => fetch(url, init),
  // The phone calls the server under the id that the app keeps there.
  deviceId: () => pageStorage.getItem('ZB_CLIENT_DEVICE_ID') ?? '',
  playVoice,
  copies: (text) =>
    navigator.clipboard.writeText(text).then(
      () => true,
      () => false,
    ),
  cropsToSquare: cropToSquare,
  person: (permissions) => createBrowserPerson(permissions, leaveFor, () => app.moveTo('active')),
});

/** `window.phone`: what somebody does with the phone, from the console or in a journey. */
const hand = {
  ...phone.hand,
  // Goes through phone.hand because this method takes the place of the one spread above; calling
  // hand.toBackground here would never end.
  toBackground() {
    phone.hand.toBackground();
    leaveFor(showHomeScreen(phone, phone.hand.toFront));
  },
  lock() {
    phone.hand.toBackground();
    leaveFor(showLockScreen(phone, phone.hand.toFront));
  },
  pressBack: pressBackKey,
  /** Follows a link into the app, which is opened for it if it is closed. */
  deliverLink(url: string) {
    // Opening a closed app reloads the page, and an event sent now would be lost with its
    // listeners. Session storage outlives the reload.
    if (isClosed()) sessionStorage.setItem(PHONE_KEYS.launchLink, url);
    else phoneEvents.emit('OpenedLink', url);
    app.open();
  },
};
export type PhoneInHand = typeof hand;

declare global {
  interface Window {
    phone: PhoneInHand;
  }
}
window.phone = hand;
showSideKeys({
  home: () => !isClosed() && hand.toBackground(),
  lock: () => !isClosed() && hand.lock(),
  back: hand.pressBack,
});

if (isClosed()) {
  phone.appMoved(false);
  showHomeScreen(phone, app.open);
} else {
  phone.updates.appStarts();
  phone.appMoved(appState.current() === 'active');
  appState.onChange((state) => phone.appMoved(state === 'active'));
}

/**
 * playVoice is hoisted and handed over further up, before this line has run. That works because it
 * touches voice only after waiting for fetch.
 */
const voice = createAudioPlayer();

async function playVoice(url: string, token: string) {
  try {
    // The sound is fetched whole and played from a blob, since the URL of a media element cannot
    // carry a token header.
    const answer = await fetch(url, { headers: token ? { token } : {} });
    if (!answer.ok) return false;
    await voice.play({ url: URL.createObjectURL(await answer.blob()) });
    return true;
  } catch {
    return false;
  }
}
