import { appState } from '@/platform/app-state';
import { clientPlatform } from '@/platform/client-platform';
import { hasAgreedPrivacyPolicy } from '../consent';
import { getSession } from '../request';
import { exchange } from '../request/exchange';
import {
  getDeviceInfoProperties,
  getOrCreateDeviceId,
  randomText,
} from '../settings/client-identity';
import { type ApiEnvironment, apiBaseUrl, getApiEnvironment } from '../settings/environment';
import { getJson, STORAGE_KEYS, setJson } from '../storage';
import { getAcquisitionProperties } from './acquisition';
import { logAttributionEvent } from './attribution';

export type EventProperties = Record<string, unknown>;

export interface AnalyticsEvent {
  id: string;
  name: string;
  properties: EventProperties;
  platform: 'android' | 'ios';
  userId: string | null;
  deviceId: string;
  sessionId: string;
  apiEnv: ApiEnvironment;
  occurredAt: string;
}

const CAPACITY = 200;
const BATCH = 20;
const SEND_MS = 2500;
const FLUSH_DELAY_MS = 800;
const LONGEST_TEXT = 500;
/** All that is recorded of somebody who has not agreed to the privacy policy. */
const BEFORE_CONSENT = ['first_open', 'privacy_view', 'privacy_reject', 'login_page_view'];

const stamp = () => Date.now().toString(36);
const sessionId = `sess_${stamp()}_${randomText(6)}`;

let queue: AnalyticsEvent[] = [];
let loading: Promise<void> | null = null;
let flushing = false;
let flushTimer: ReturnType<typeof setTimeout> | null = null;

/** Records what the user did. Nobody needs to wait for it, and it never fails. */
export async function track(name: string, properties: EventProperties = {}) {
  try {
    await loadQueue();
    const agreed = await hasAgreed();
    if (!agreed && !BEFORE_CONSENT.includes(name)) return;

    const known = withoutGaps({
      ...(agreed && (await getAcquisitionProperties().catch(() => ({})))),
      ...properties,
      ...getDeviceInfoProperties(),
    });
    const deviceId = await getOrCreateDeviceId().catch(() => '');
    queue = [...queue, event(name, known, deviceId)].slice(-CAPACITY);
    await keepQueue();
    logAttributionEvent(name, known).catch(() => {});
    scheduleAnalyticsFlush();
  } catch {
    // What was recorded before the failure stays.
  }
}

const event = (name: string, properties: EventProperties, deviceId: string): AnalyticsEvent => ({
  id: `${name}_${stamp()}_${randomText(8)}`,
  name,
  properties,
  platform: clientPlatform(),
  userId: getSession().userId,
  deviceId,
  sessionId,
  apiEnv: getApiEnvironment(),
  occurredAt: new Date().toISOString(),
});

const withoutGaps = (properties: EventProperties): EventProperties =>
  Object.fromEntries(
    Object.entries(properties)
      .filter(([, value]) => value !== undefined)
      .map(([name, value]) => [
        name,
        typeof value === 'string' ? value.slice(0, LONGEST_TEXT) : value,
      ]),
  );

/** Sends one batch at most; what could not be sent waits for the next time. */
export async function flushAnalytics() {
  if (flushing) return;
  flushing = true;
  try {
    await loadQueue();
    const batch = queue.slice(0, BATCH);
    if (!batch.length || !(await maySend(batch))) return;
    await post(batch);
    // By id: new events may have pushed old ones out of a full queue meanwhile.
    const sent = new Set(batch.map(({ id }) => id));
    queue = queue.filter(({ id }) => !sent.has(id));
    await keepQueue();
  } catch {
    await keepQueue().catch(() => {});
  } finally {
    flushing = false;
  }
}

/** What was recorded of somebody who is gone is sent to nobody. */
export async function forgetEventsOf(userId: string) {
  await loadQueue();
  queue = queue.filter((event) => event.userId !== userId);
  await keepQueue();
}

function scheduleAnalyticsFlush() {
  if (flushTimer) return;
  flushTimer = setTimeout(() => {
    flushTimer = null;
    flushAnalytics();
  }, FLUSH_DELAY_MS);
}

/** Records when the app comes and goes, until the returned function is called. */
export function bindAnalyticsAppState() {
  let previousState = appState.current();
  return appState.onChange((currentState) => {
    if (currentState !== 'active') {
      track('app_background', { previousState, currentState });
      flushAnalytics();
    } else if (previousState !== 'active') {
      track('app_foreground', { previousState });
    }
    previousState = currentState;
  });
}

const hasAgreed = () => hasAgreedPrivacyPolicy().catch(() => false);

const maySend = async (batch: AnalyticsEvent[]) =>
  batch.every(({ name }) => BEFORE_CONSENT.includes(name)) || hasAgreed();

/** Once for each start of the app; a storage that failed is asked again. */
function loadQueue() {
  loading ??= getJson<AnalyticsEvent[]>(STORAGE_KEYS.analyticsQueue).then(
    (stored) => {
      queue = Array.isArray(stored) ? stored.slice(-CAPACITY) : [];
    },
    (error) => {
      loading = null;
      throw error;
    },
  );
  return loading;
}

const keepQueue = () => setJson(STORAGE_KEYS.analyticsQueue, queue);

async function post(events: AnalyticsEvent[]) {
  const { token } = getSession();
  const { ok, status } = await exchange(`${apiBaseUrl()}/zorbel/analytics/events`, {
    method: 'POST',
    headers: {
      Accept: 'application/json',
      'Content-Type': 'application/json',
      ...(token && { token }),
    },
    body: JSON.stringify({ events }),
    timeoutMs: SEND_MS,
  });
  if (!ok) throw new Error(`HTTP ${status}`);
}
