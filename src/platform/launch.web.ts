import type * as phone from './launch';
import { PHONE_KEYS } from './simulated-phone/keys';
import { simulatedPhone } from './simulated-phone/load';

export const whenOpened: typeof phone.whenOpened = (start) => {
  const closed = localStorage.getItem(PHONE_KEYS.closed) !== null;
  if (!closed) start();

  // A phone whose timers run is needed at once; otherwise the first screen goes first.
  const counts = /"(prepare|running)":{/.test(localStorage.getItem(PHONE_KEYS.timers) ?? '');
  if (closed || counts) simulatedPhone();
  else addEventListener('load', () => setTimeout(simulatedPhone, 300));
};
