/*
 * Settles whether updates come from the "test" or the "prod" deployment and gives the name and key
 * that go with it. Until hydration has done its reads the answer is "prod", so await it before
 * using the getters without an argument.
 */
import { buildSettings } from '@/platform/build-settings';
import { clientPlatform } from '@/platform/client-platform';
import { updateService } from '@/platform/update-service';
import {
  type ApiEnvironment,
  getAndroidAppStore,
  storedEnvironment,
  storeEnvironment,
} from '../settings/environment';

let environment: ApiEnvironment = 'prod';
let hydrated = false;

export const getCodePushEnvironment = () => environment;

/** Decides once for each start of the app: the build's own key, else what is stored, else "prod". */
export async function hydrateCodePushEnvironment() {
  if (hydrated) return environment;
  const [ofBuild, stored] = await Promise.all([environmentOfBuild(), storedEnvironment()]);
  environment = ofBuild ?? stored ?? 'prod';
  // Set before the write, so later calls answer at once even while the storage is still busy.
  hydrated = true;
  await storeEnvironment(environment);
  return environment;
}

async function environmentOfBuild() {
  // A failing update service counts as a build without a key, and the stored choice decides.
  const configuration = await updateService.getConfiguration().catch(() => null);
  const key = configuration?.deploymentKey.trim();
  if (!key) return;
  const groups = Object.values(buildSettings.updateKeys);
  // The groups of all platforms and stores are searched; a key found in none gives undefined.
  if (groups.some(({ test }) => test === key)) return 'test';
  if (groups.some(({ prod }) => prod === key)) return 'prod';
}

export const getCodePushDeploymentKey = (of: ApiEnvironment = environment): string | undefined =>
  buildSettings.updateKeys[clientPlatform() === 'ios' ? 'ios' : getAndroidAppStore()][of];

export function getCodePushDeploymentName(of: ApiEnvironment = environment) {
  // "test" on a Play build gives "Staging-Play"; on iOS the store adds nothing.
  const name = of === 'test' ? 'Staging' : 'Production';
  if (clientPlatform() === 'ios') return name;
  return `${name}-${getAndroidAppStore() === 'play' ? 'Play' : 'Domestic'}`;
}
