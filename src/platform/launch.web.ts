import type * as phone from './launch';
import { pageStorage } from './page-storage';
import { PHONE_KEYS } from './simulated-phone/keys';
import { simulatedPhone } from './simulated-phone/load';

export const whenOpened: typeof phone.whenOpened = (start) => {
  const closed = pageStorage.getItem(PHONE_KEYS.closed) !== null;
  if (!closed) start();

  // A phone whose timers run is needed at once; otherwise the first screen goes first.
  const counts = /"(prepare|running)":{/.test(pageStorage.getItem(PHONE_KEYS.timers) ?? '');
  if (closed || counts) simulatedPhone();
  else addEventListener('load', () => setTimeout(simulatedPhone, 300));
};
