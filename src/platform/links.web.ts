import type { appLinks as phoneLinks } from './links';
import { phoneEvents } from './simulated-phone/events';
import { PHONE_KEYS } from './simulated-phone/keys';

let launch: string | undefined;

/** A link that opened the closed app, else the page's own address: "/?target=plan" is a link too. */
function launchLink() {
  const followed = sessionStorage.getItem(PHONE_KEYS.launchLink);
  sessionStorage.removeItem(PHONE_KEYS.launchLink);
  return followed ?? location.href;
}

export const appLinks: typeof phoneLinks = {
  async launchLink() {
    launch ??= launchLink();
    return launch;
  },
  onLink: (run) => phoneEvents.on('OpenedLink', run),
};
