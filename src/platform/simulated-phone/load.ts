import type { SimulatedPhone } from './simulated-phone';

let phone: Promise<SimulatedPhone> | undefined;

/** The simulated phone comes with the first call that needs it, not with the first screen. */
export function simulatedPhone(): Promise<SimulatedPhone> {
  phone ??= import('./index').then((module) => module.phone);
  phone.catch(() => {
    phone = undefined;
  });
  return phone;
}
