/*
 * Works out which store the app was installed from and how sure that is. The answer is found once
 * and shared by later callers through one promise.
 */
import { appConfig } from '@/platform/app-config';
import { clientPlatform } from '@/platform/client-platform';
import { getAppVersion } from '../settings/client-identity';
import { getAndroidAppStore } from '../settings/environment';

/** Where the installed app came from. */
export interface AcquisitionProperties {
  appStore: string;
  /**
   * In lower case; left out on iOS and when no installer is known.
   */
  installerPackage?: string;
  resolvedMarket: string;
  /**
   * High for iOS and for an installer listed in MARKETS, medium for a Play build without one, low
   * for the rest.
   */
  marketConfidence: 'high' | 'medium' | 'low';
  appVersion?: string;
}

const MARKETS: Record<string, string> = {
  'com.android.vending': 'google_play',
  'com.huawei.appmarket': 'huawei',
  'com.hihonor.appmarket': 'honor',
  'com.xiaomi.market': 'xiaomi',
  'com.oppo.market': 'oppo',
  'com.heytap.market': 'oppo',
  'com.bbk.appstore': 'vivo',
  'com.vivo.appstore': 'vivo',
  'com.tencent.android.qqdownloader': 'tencent',
  'com.sec.android.app.samsungapps': 'samsung',
  'com.amazon.venezia': 'amazon',
};

let acquisition: Promise<AcquisitionProperties> | undefined;

export function getAcquisitionProperties() {
  acquisition ??= findAcquisition();
  return acquisition;
}

async function findAcquisition(): Promise<AcquisitionProperties> {
  // A version that can't be read is left out and doesn't spoil the answer.
  const appVersion = await getAppVersion().catch(() => '');
  const version = appVersion ? { appVersion } : {};
  if (clientPlatform() === 'ios') {
    return {
      appStore: 'app_store',
      resolvedMarket: 'app_store',
      marketConfidence: 'high',
      ...version,
    };
  }

  const installer = (await appConfig.installerPackageName()).toLowerCase();
  // Later spreads win. A domestic build installed by com.huawei.appmarket keeps appStore
  // "domestic", but its market turns from "domestic_unknown" into "huawei" and its confidence from
  // low to high.
  return {
    ...(getAndroidAppStore() === 'play'
      ? { appStore: 'google_play', resolvedMarket: 'google_play', marketConfidence: 'medium' }
      : { appStore: 'domestic', resolvedMarket: 'domestic_unknown', marketConfidence: 'low' }),
    ...(MARKETS[installer] && { resolvedMarket: MARKETS[installer], marketConfidence: 'high' }),
    ...(installer && { installerPackage: installer }),
    ...version,
  };
}
