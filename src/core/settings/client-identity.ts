/*
 * Collects what the app tells servers about its installation: a lasting device id, the app
 * version, the locale for the login and the device facts for analytics. The id and the version are
 * kept in module variables after the first success, while locale and facts are read anew on each
 * call. Failures of the id and of the Android version reach the caller; the locale falls back
 * instead.
 */
import { appConfig } from '@/platform/app-config';
import { clientPlatform } from '@/platform/client-platform';
import { deviceFacts } from '@/platform/device';
import { deviceLocale, deviceRegion } from '@/platform/locale';
import { updateService } from '@/platform/update-service';
import { textOf } from '../foreign-values';
import { getString, STORAGE_KEYS, setString } from '../storage';

let deviceId = '';
let deviceIdLookup: Promise<string> | null = null;

/** Callers at the same moment share one lookup, so an installation has one id. */
export async function getOrCreateDeviceId() {
  if (deviceId) return deviceId;
  // The assignment happens before anything is awaited, so a second caller finds the promise.
  // Clearing it after a failure too lets the next call try again.
  deviceIdLookup ??= readOrCreateDeviceId().finally(() => {
    deviceIdLookup = null;
  });
  return deviceIdLookup;
}

async function readOrCreateDeviceId() {
  let id = (await getString(STORAGE_KEYS.clientDeviceId))?.trim();
  if (!id) {
    id = `dev_${Date.now().toString(36)}_${randomText(10)}`;
    await setString(STORAGE_KEYS.clientDeviceId, id);
  }
  // Set only after the write went through, so an id that could not be stored is not handed out.
  deviceId = id;
  return id;
}

/** Digits and small letters. */
export const randomText = (length: number) =>
  Array.from({ length }, () => Math.floor(Math.random() * 36).toString(36)).join('');

let appVersion = '';

export async function getAppVersion() {
  // A rejected read leaves the variable empty, and the next call reads again.
  appVersion ||= await readAppVersion();
  return appVersion;
}

async function readAppVersion() {
  const configuration = await updateService.getConfiguration().catch(() => null);
  const version = configuration?.appVersion.trim() ?? '';
  // An iOS build does not ask appConfig and does not throw for want of a version.
  if (clientPlatform() === 'ios') {
    // The first three are what stands in a build for which nobody has set a version.
    return ['0.0.1', '1.0', '1.0.0', ''].includes(version) ? '1.9.0' : version;
  }
  const known = version || appConfig.appVersion();
  if (!known) throw new Error('Android native app version is unavailable');
  return known;
}

export interface LoginLocalePayload {
  locale: string; // "zh-CN"
  region: string; // "CN", perhaps empty
  timezone: string; // "Asia/Shanghai", perhaps empty
}

export function getLoginLocalePayload(): LoginLocalePayload {
  const timezone = quietly(() => new Intl.DateTimeFormat().resolvedOptions().timeZone);
  const locale = quietly(deviceLocale);
  if (locale) return { locale, region: quietly(deviceRegion).toUpperCase(), timezone };

  const ofRuntime = quietly(() => new Intl.DateTimeFormat().resolvedOptions().locale);
  // For 'en-US' the last hyphen is at 2, so the slice from 3 is 'US'. Without a hyphen, as in
  // 'de', the slice from 0 is the whole text, which is then taken as no region.
  const region = ofRuntime.slice(ofRuntime.lastIndexOf('-') + 1);
  return {
    locale: ofRuntime || 'en',
    region: region === ofRuntime ? '' : region.toUpperCase(),
    timezone,
  };
}

/**
 * Null, undefined and a thrown error all become the empty text, so one failing reader does not
 * spoil the others.
 */
function quietly(read: () => string | null | undefined) {
  try {
    return read()?.trim() ?? '';
  } catch {
    return '';
  }
}

/** What every analytics event tells about the device; what is unknown is left out. */
export type DeviceInfoProperties = Partial<
  Record<
    | 'deviceBrand'
    | 'deviceManufacturer'
    | 'deviceModel'
    | 'osVersion'
    | 'osBuildVersion'
    | 'osName',
    string
  >
>;

export function getDeviceInfoProperties(): DeviceInfoProperties {
  const facts = deviceFacts();
  const properties =
    clientPlatform() === 'ios'
      ? {
          deviceBrand: 'Apple',
          deviceManufacturer: 'Apple',
          osVersion: facts.osVersion,
          osName: facts.osName || 'iOS',
        }
      : {
          deviceBrand: facts.brand,
          deviceManufacturer: facts.manufacturer,
          deviceModel: facts.model,
          osVersion: facts.osVersion,
          osBuildVersion: facts.apiLevel,
          osName: 'Android',
        };
  // Values become text before the filter, so the API level 34 stays as '34' and empty ones drop
  // out.
  return Object.fromEntries(
    Object.entries(properties)
      .map(([name, value]) => [name, textOf(value)])
      .filter(([, value]) => value),
  );
}
