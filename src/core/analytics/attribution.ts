/*
 * Starts the attribution service when settings and consent allow it, and passes it chosen events,
 * the user's id and the links it reports. Configuring and logging both go through the same start,
 * so an event can bring about a start that was not possible before. After that, each pass tells
 * the user again, and the server when the identity has changed. Links take the other way, from the
 * client to the one handler, or wait for it. All of this state belongs to the module and lasts as
 * long as it does.
 */
import { attributionClient, type DeepLinkResult } from '@/platform/attribution-client';
import { buildSettings } from '@/platform/build-settings';
import { clientPlatform } from '@/platform/client-platform';
import { hasAgreedPrivacyPolicy } from '../consent';
import { textOf } from '../foreign-values';
import { getSession, request } from '../request';
import type { ServerConfig } from '../settings/server-config';
import { getAcquisitionProperties } from './acquisition';

/** Where somebody came from who installed or opened the app by a link. */
export interface AttributionDeepLink {
  /**
   * At least one of these five texts is present; a link without any is dropped in hearLink.
   */
  deepLinkValue?: string;
  deepLinkSub1?: string;
  deepLinkSub2?: string;
  afDp?: string;
  link?: string;
  /** The link was followed before the app was installed. */
  isDeferred: boolean;
}

type Handler = (link: AttributionDeepLink) => void;

/** The only events that the attribution service hears of, under its own names. */
const EVENTS: Record<string, string> = {
  first_open: 'velmora_first_open',
  login_success: 'af_complete_registration',
  agent_create_success: 'velmora_agent_create_success',
  focus_started: 'velmora_focus_started',
  focus_complete: 'velmora_focus_complete',
};
const LONGEST_TEXT = 500;
const ANDROID_PACKAGE = 'com.orlenza.velmora';

/**
 * Kept because an event can lead to a start later, without bringing a configuration along.
 */
let config: ServerConfig | null = null;
let started = false;
let starting: Promise<boolean> | null = null;
/**
 * Apart from started, since a start can fail after the listener was set.
 */
let listening = false;
let handler: Handler | null = null;
/**
 * Only the latest link; another that comes before a handler replaces it.
 */
let waitingLink: AttributionDeepLink | null = null;
/**
 * The user and identity last accepted by the server, as one JSON text.
 */
let toldIdentity = '';

/** True when attribution runs afterwards; fails when its start fails. */
export function configureAppsFlyer(latest: ServerConfig | null = null) {
  config = latest;
  return run();
}

export async function logAttributionEvent(name: string, properties: Record<string, unknown>) {
  const event = EVENTS[name];
  if (!event || !(await run())) return;
  // Trimmed for the method only; the property itself is passed on as it came.
  const method = String(properties.mode ?? properties.loginMode ?? 'unknown').trim();
  await attributionClient.logEvent(event, {
    ...withoutGaps(properties),
    ...(name === 'login_success' && { af_registration_method: method }),
  });
}

const withoutGaps = (properties: Record<string, unknown>) =>
  Object.fromEntries(
    Object.entries(properties)
      .filter(([, value]) => value !== null && value !== undefined)
      .map(([name, value]) => [
        name,
        typeof value === 'string' ? value.slice(0, LONGEST_TEXT) : value,
      ]),
  );

async function run() {
  if (started) {
    await tellUser();
    return true;
  }
  // Calls that come during a start share its promise. It is cleared whatever the outcome, so a
  // refusal or a failure can be followed by a new try.
  starting ??= start().finally(() => {
    starting = null;
  });
  return starting;
}

async function start() {
  const devKey = config?.appsFlyerDevKey?.trim();
  if (!config?.appsFlyerEnabled || !devKey) return false;
  // Consent that can't be read counts as not given.
  if (!(await hasAgreedPrivacyPolicy().catch(() => false))) return false;

  // Before the start: a link that led to the installation comes with it.
  if (!listening) attributionClient.onDeepLink(hearLink);
  listening = true;
  await attributionClient.start({
    devKey,
    isDebug: false,
    installConversionData: true,
    deepLinks: true,
    ...(clientPlatform() === 'ios' && { appId: appId(), trackingConsentWaitSeconds: 60 }),
  });
  // Set only now: if the client's start rejects, this stays false and the next run tries again.
  started = true;
  await tellUser();
  return true;
}

const appId = () =>
  clientPlatform() === 'ios'
    ? config?.appsFlyerIosAppId?.trim() || buildSettings.appStoreId
    : ANDROID_PACKAGE;

/** What fails here is told again with the next event. */
async function tellUser() {
  const userId = getSession().userId?.trim();
  if (!userId) return;
  // Caught on its own, so that a failure here doesn't keep the server from being told.
  await attributionClient.setCustomerUserId(userId).catch(() => {});
  await tellServer(userId).catch(() => {});
}

async function tellServer(userId: string) {
  const appsFlyerId = await attributionClient.getDeviceUid();
  if (!appsFlyerId) return;
  const acquisition = await getAcquisitionProperties().catch(() => null);
  const identity = { appsFlyerId, platform: clientPlatform(), appId: appId(), ...acquisition };
  // The user is part of the text, so user 10002 on the same device is told anew, while a repeat
  // for 10001 ends here.
  const told = JSON.stringify([userId, identity]);
  if (told === toldIdentity) return;
  await request('/zorbel/analytics/appsflyer-identity', { body: identity, timeoutMs: 5000 });
  // After the request, so one that failed is not taken for told.
  toldIdentity = told;
}

/** There is one handler at most; a link that came before it is handed over at once. */
export function setAppsFlyerDeepLinkHandler(next: Handler) {
  handler = next;
  const link = waitingLink;
  // Cleared before the handler runs, so the link is handed over once.
  waitingLink = null;
  if (link) next(link);
  return () => {
    // A handler that has been replaced must not remove its successor when it goes.
    if (handler === next) handler = null;
  };
}

function hearLink({ status, data, isDeferred }: DeepLinkResult) {
  if (status !== 'FOUND' || !data) return;
  // An empty text becomes undefined, so it doesn't count as a part below.
  const text = (name: string) => textOf(data[name]) || undefined;
  const parts = {
    deepLinkValue: text('deep_link_value'),
    deepLinkSub1: text('deep_link_sub1'),
    deepLinkSub2: text('deep_link_sub2'),
    afDp: text('af_dp'),
    link: text('link'),
  };
  if (!Object.values(parts).some(Boolean)) return;
  // Anything but a plain true, a missing value included, means that the link was not deferred.
  const link = { ...parts, isDeferred: isDeferred === true };
  if (handler) handler(link);
  else waitingLink = link;
}
