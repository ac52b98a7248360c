import type * as phone from './keep-awake';

let wanted = false;
let lock: Promise<WakeLockSentinel | undefined> | undefined;

export const keepScreenOn: typeof phone.keepScreenOn = (on) => {
  wanted = on;
  follow();
};

function follow() {
  if (wanted && !lock && document.visibilityState === 'visible') {
    lock = navigator.wakeLock?.request('screen').catch(() => undefined);
  } else if (!wanted && lock) {
    lock.then((held) => held?.release());
    lock = undefined;
  }
}

// A browser takes the lock away with the page and does not give it back.
globalThis.document?.addEventListener('visibilitychange', () => {
  if (document.visibilityState === 'hidden') lock = undefined;
  follow();
});
