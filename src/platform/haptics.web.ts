import type { haptics as phoneHaptics } from './haptics';

const pulse = (ms: number) => () => {
  // Before the first tap a browser refuses, and says so in its console.
  if (navigator.userActivation?.hasBeenActive) navigator.vibrate?.(ms);
};

export const haptics: typeof phoneHaptics = { tick: pulse(4), soft: pulse(10), strong: pulse(30) };
