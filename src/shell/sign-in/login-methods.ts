import type { LoginFormEntry } from '@/core/routes';
import type { LoginEnvironment } from './environment';
import type { Provider } from './provider-sign-in';

export type LoginMethod = 'phone' | 'email' | Provider;

/** The one green button; e-mail stands below it unless it is that button. */
export const primaryMethod = ({ methods }: LoginEnvironment) => {
  if (methods.google) return 'google';
  return methods.phone ? 'phone' : 'email';
};

/** Only what has just been found out counts: the carrier's check must not be offered in vain. */
const isOneClickEligible = (environment: LoginEnvironment | null) =>
  environment?.source === 'fresh' &&
  !environment.isStale &&
  environment.capabilities.phoneOneClickEnabled;

/** Whether the phone method starts with the carrier's check, or with which entry the form opens. */
export function phoneRoad(
  environment: LoginEnvironment | null,
  foundUnavailable: boolean,
): 'one_click' | LoginFormEntry {
  if (!isOneClickEligible(environment)) return 'direct';
  return foundUnavailable ? 'one_click_unavailable' : 'one_click';
}
