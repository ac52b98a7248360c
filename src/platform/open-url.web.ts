/*
 * Opens an address in a new tab that gets no handle on this page; the settings are the simulated
 * phone's.
 */
import type * as phone from './open-url';
import { simulatedPhone } from './simulated-phone/load';

export const openUrl: typeof phone.openUrl = async (address) => {
  window.open(address, '_blank', 'noopener');
};

export const openAppSettings: typeof phone.openAppSettings = async () => {
  (await simulatedPhone()).person.changesSettings('app');
};
