/** What the simulated phone remembers lies beside the app's own keys, which never begin like this. */
export const PHONE_KEY_PREFIX = 'phone:';
