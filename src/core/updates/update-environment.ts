import { clientPlatform } from '@/platform/client-platform';
import { updateService } from '@/platform/update-service';
import {
  type ApiEnvironment,
  getAndroidAppStore,
  storedEnvironment,
  storeEnvironment,
} from '../settings/environment';

type Keys = Record<ApiEnvironment, string>;

/** Settings of the build; each names a place from which updates come. */
const KEYS: Record<'ios' | 'domestic' | 'play' | 'recognised', Keys> = {
  ios: {
    prod: process.env.EXPO_PUBLIC_UPDATE_KEY_IOS_PROD || 'ios-production',
    test: process.env.EXPO_PUBLIC_UPDATE_KEY_IOS_TEST || 'ios-staging',
  },
  domestic: {
    prod: process.env.EXPO_PUBLIC_UPDATE_KEY_DOMESTIC_PROD || 'android-domestic-production',
    test: process.env.EXPO_PUBLIC_UPDATE_KEY_DOMESTIC_TEST || 'android-domestic-staging',
  },
  play: {
    prod: process.env.EXPO_PUBLIC_UPDATE_KEY_PLAY_PROD || 'android-play-production',
    test: process.env.EXPO_PUBLIC_UPDATE_KEY_PLAY_TEST || 'android-play-staging',
  },
  // Older builds carry these; no new one asks for them.
  recognised: {
    prod: process.env.EXPO_PUBLIC_UPDATE_KEY_OLD_PROD || '',
    test: process.env.EXPO_PUBLIC_UPDATE_KEY_OLD_TEST || '',
  },
};

let environment: ApiEnvironment = 'prod';
let hydrated = false;

export const getCodePushEnvironment = () => environment;

/** Decides once for each start of the app: the build's own key, else what is stored, else "prod". */
export async function hydrateCodePushEnvironment() {
  if (hydrated) return environment;
  const [ofBuild, stored] = await Promise.all([environmentOfBuild(), storedEnvironment()]);
  environment = ofBuild ?? stored ?? 'prod';
  hydrated = true;
  await storeEnvironment(environment);
  return environment;
}

async function environmentOfBuild() {
  const configuration = await updateService.getConfiguration().catch(() => null);
  const key = configuration?.deploymentKey.trim();
  if (!key) return;
  const groups = Object.values(KEYS);
  if (groups.some(({ test }) => test === key)) return 'test';
  if (groups.some(({ prod }) => prod === key)) return 'prod';
}

export const getCodePushDeploymentKey = (of: ApiEnvironment = environment): string | undefined =>
  KEYS[clientPlatform() === 'ios' ? 'ios' : getAndroidAppStore()][of];

export function getCodePushDeploymentName(of: ApiEnvironment = environment) {
  const name = of === 'test' ? 'Staging' : 'Production';
  if (clientPlatform() === 'ios') return name;
  return `${name}-${getAndroidAppStore() === 'play' ? 'Play' : 'Domestic'}`;
}
