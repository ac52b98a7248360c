import { pushModule } from '@/platform/push-module';
import { type PushPresenceState, reportPushPresence } from '../api/push';
import { hasAgreedPrivacyPolicy } from '../consent';
import { getSession } from '../request';
import {
  bindPushTokenWithRetry,
  currentPushToken,
  forgetBindings,
  isPushWanted,
  pushDevice,
  rememberedPushToken,
} from './binding';

const REPEAT_MS = 10_000;

/** What was last asked for, answered or not. */
let asked: { state: PushPresenceState; at: number } | null = null;
/** One report after the other, or a leaving could arrive behind the return. */
let lastAnswer: Promise<unknown> = Promise.resolve();
let leavings = 0;
let restHold = false;

/** While a session prepares or rests, a phone put aside still counts as in use. */
export function setPushPresenceRestHoldActive(active: boolean) {
  restHold = active;
}

/** Tells the server whether the app is in use. True when it knows. */
export async function reportPushPresenceState(state: PushPresenceState) {
  if (!(await hasAgreedPrivacyPolicy())) return true;
  if (state === 'inactive' && restHold) return true;
  if (state === 'inactive') leavings++;
  if (!isSignedIn()) return false;

  const at = Date.now();
  if (state === asked?.state && at - asked.at < REPEAT_MS) return true;
  const own = { state, at };
  asked = own;
  const isKnown = await tellServer(state).catch(() => false);
  // What failed may be told again at once.
  if (!isKnown && asked === own) asked = null;
  return isKnown;
}

/** After a sign-out somebody else may hold the phone: it shows nobody's plans until the next sign-in. */
export async function silencePush() {
  if (!isSignedIn() || !(await hasAgreedPrivacyPolicy())) return;
  leavings++;
  asked = null;
  await Promise.all([tellServer('inactive', async () => false), forgetBindings()]);
}

async function tellServer(state: PushPresenceState, isWanted = isPushWanted) {
  const leavingsBefore = leavings;
  if (state === 'active') await bindPushTokenWithRetry({ timeoutMs: 5000, intervalMs: 700 });
  const deviceToken = await presenceToken(state);
  // Finding the token takes a while, and the user may have left meanwhile.
  if (state === 'active' && (leavings !== leavingsBefore || !isSignedIn())) return false;

  const wanted = await isWanted();
  const answer = lastAnswer.then(() => report(state, deviceToken, wanted));
  lastAnswer = answer.catch(() => {});
  await answer;
  return true;
}

async function presenceToken(state: PushPresenceState) {
  let token = await currentPushToken();
  if (!token && state === 'active') {
    await bindPushTokenWithRetry({ timeoutMs: 3000, intervalMs: 600 });
    token = await currentPushToken();
  }
  return token || rememberedPushToken();
}

const isSignedIn = () => Boolean(getSession().token && getSession().userId);

const report = (state: PushPresenceState, deviceToken: string, pushEnabled: boolean) =>
  reportPushPresence({
    state,
    ...(deviceToken && { deviceToken }),
    ...pushDevice(),
    pushEnabled,
  });

/** The settings' switch. True when the phone took it over. */
export async function setPushEnabled(enabled: boolean) {
  if (!(await pushModule.setPushEnabled(enabled))) return false;
  const deviceToken = await currentPushToken();
  await report(enabled ? 'active' : 'inactive', deviceToken, enabled).catch(() => {});
  return true;
}
