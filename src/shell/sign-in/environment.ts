/*
 * Finds out which ways to sign in can be offered and publishes the answer in a store that screens
 * subscribe to. A load first shows a usable copy from the last start, then asks the server's
 * config and the installed apps, publishes the fresh result and saves it. If the look around
 * fails, the fallback for the app store takes its place. Two module variables steer this: running
 * holds the load under way, and copyRead lets the saved copy be read just once.
 */
import { useEffect } from 'react';
import { useStore } from 'zustand';
import { createStore } from 'zustand/vanilla';
import { getConfig } from '@/core/api/config';
import { getAndroidAppStore } from '@/core/settings/environment';
import { parseConfigData } from '@/core/settings/server-config';
import { getJson, setJson } from '@/core/storage';
import { clientPlatform } from '@/platform/client-platform';
import { isQQSignInAvailable } from '@/platform/qq-sign-in';
import { isWechatSignInAvailable } from '@/platform/wechat';

type AppStore = 'play' | 'domestic';

interface Capabilities {
  wechatInstalled: boolean;
  qqInstalled: boolean;
  appleAvailable: boolean;
  googleAvailable: boolean;
  phoneOneClickEnabled: boolean;
}

/** By which ways people can sign in with this build on this device. */
export interface LoginEnvironment {
  isOverseas: boolean;
  platform: 'android';
  appStore: AppStore;
  capabilities: Capabilities;
  methods: Record<'phone' | 'email' | 'wechat' | 'qq' | 'apple' | 'google', boolean>;
  source: 'fresh' | 'cache' | 'fallback';
  isStale: boolean;
  updatedAt: number;
}

export type LoginEnvironmentSnapshot =
  | { status: 'idle' | 'loading'; result: null }
  | { status: 'ready' | 'failed'; result: LoginEnvironment };

const CACHE_KEY = 'ZB_LOGIN_ENVIRONMENT_CACHE_V1';

export const loginEnvironment = createStore<LoginEnvironmentSnapshot>(() => ({
  status: 'idle',
  result: null,
}));

const nothing: Capabilities = {
  wechatInstalled: false,
  qqInstalled: false,
  appleAvailable: false,
  googleAvailable: false,
  phoneOneClickEnabled: false,
};

/**
 * The store decides first, the device second: 'domestic' with WeChat installed and QQ missing
 * gives phone, email and wechat, while 'play' gives email and google whatever the capabilities
 * say. Every source but 'fresh' is marked stale, which makes a later preload look again.
 */
const buildResult = (
  appStore: AppStore,
  capabilities: Capabilities,
  source: LoginEnvironment['source'],
  updatedAt = Date.now(),
): LoginEnvironment => ({
  isOverseas: appStore === 'play',
  platform: 'android',
  appStore,
  capabilities,
  methods: {
    phone: appStore === 'domestic',
    email: true,
    wechat: appStore === 'domestic' && capabilities.wechatInstalled,
    qq: appStore === 'domestic' && capabilities.qqInstalled,
    apple: false,
    google: appStore === 'play',
  },
  source,
  isStale: source !== 'fresh',
  updatedAt,
});

/** What every build of this store can do, whatever the device and the server say. */
export const getFallbackLoginEnvironment = () =>
  buildResult(getAndroidAppStore(), nothing, 'fallback');

let running: Promise<LoginEnvironment> | null = null;
let copyRead = false;

/** Never fails. Callers at the same moment share one look around. */
export function preloadLoginEnvironment(): Promise<LoginEnvironment> {
  const { status, result } = loginEnvironment.getState();
  // A fresh result is kept for as long as the module lives. A cached or fallback one does not end
  // the search here but goes on to load.
  if (!running && status === 'ready' && !result.isStale) return Promise.resolve(result);
  // Cleared once the load has settled, so that a call after a fallback can start a new one.
  running ??= load().finally(() => {
    running = null;
  });
  return running;
}

async function load() {
  try {
    if (!copyRead) {
      // Set before the await, so that a copy that cannot be read is not tried again by a later
      // load.
      copyRead = true;
      const copy = await readCopy().catch(() => null);
      if (copy) loginEnvironment.setState({ status: 'ready', result: copy }, true);
    }
    // After a cached or fallback result the screens keep what they show; 'loading' appears just
    // when there is nothing yet.
    if (!loginEnvironment.getState().result) {
      loginEnvironment.setState({ status: 'loading', result: null }, true);
    }
    const result = await lookAround();
    loginEnvironment.setState({ status: 'ready', result }, true);
    // Its failure is caught here, or the outer catch would replace a good fresh result with the
    // fallback.
    await setJson(CACHE_KEY, result).catch(() => {}); // only the next start would have been faster
    return result;
  } catch {
    const result = getFallbackLoginEnvironment();
    loginEnvironment.setState({ status: 'failed', result }, true);
    return result;
  }
}

async function lookAround() {
  const appStore = getAndroidAppStore();
  const inChina = appStore === 'domestic';
  // A failed config becomes null and merely turns the one-click check off. A failed app check
  // rejects the whole look around and leads to the fallback. In the 'play' build both app checks
  // are false without being asked.
  const [config, wechatInstalled, qqInstalled] = await Promise.all([
    getConfig().then(parseConfigData, () => null),
    inChina && isWechatSignInAvailable(),
    inChina && isQQSignInAvailable(),
  ]);
  return buildResult(
    appStore,
    {
      wechatInstalled,
      qqInstalled,
      appleAvailable: false,
      googleAvailable: !inChina,
      phoneOneClickEnabled: config?.phoneOneClickLoginEnabled === true,
    },
    'fresh',
  );
}

/** Apps may have gone since then and the carrier's check may be off: those are asked again first. */
async function readCopy() {
  const copy = await getJson<Partial<LoginEnvironment>>(CACHE_KEY);
  if (copy?.platform !== clientPlatform() || copy.appStore !== getAndroidAppStore()) return null;
  // The order of the spreads matters: nothing fills in fields the copy lacks, and the three values
  // at the end override what was saved.
  const capabilities = {
    ...nothing,
    ...copy.capabilities,
    wechatInstalled: false,
    qqInstalled: false,
    phoneOneClickEnabled: false,
  };
  // The methods are worked out anew from the reduced capabilities, so a saved wechat: true does
  // not come through. A missing or unreadable time turns into undefined, and buildResult then
  // takes the present moment.
  return buildResult(copy.appStore, capabilities, 'cache', Number(copy.updatedAt) || undefined);
}

/** For the sign-in's screens: looks around anew when they open. */
export function useLoginEnvironment() {
  // void keeps the promise from being returned, as React would take it for a cleanup function.
  useEffect(() => void preloadLoginEnvironment(), []);
  return useStore(loginEnvironment);
}
