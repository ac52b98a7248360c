/** What the simulated phone remembers lies beside the app's own keys, which never begin like this. */
export const PHONE_KEY_PREFIX = 'phone:';

/** Read before the phone itself is loaded. */
export const PHONE_KEYS = {
  /** There while the app is closed. */
  closed: `${PHONE_KEY_PREFIX}closed`,
  timers: `${PHONE_KEY_PREFIX}timers`,
  launchLink: `${PHONE_KEY_PREFIX}launch-link`,
};
