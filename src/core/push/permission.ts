import { notificationPermission } from '@/platform/notification-permission';
import { pushModule } from '@/platform/push-module';
import { hasAgreedPrivacyPolicy } from '../consent';
import { getString, STORAGE_KEYS, setString } from '../storage';

interface PromptOptions {
  /** The user asked for it, so the system may show its question again. */
  forcePrompt?: boolean;
}

const PROMPT_GAP_MS = 3000;

let running: Promise<boolean> | null = null;
let promptedAt = 0;
let wasAsked = false; // or denied, since this start of the app

/** Asks for the permission to notify. Callers at the same moment share one question. */
export function requestPushAuthorization(options: PromptOptions = {}) {
  running ??= authorize(options).finally(() => {
    running = null;
  });
  return running;
}

async function authorize(options: PromptOptions) {
  // Nobody is asked to allow what never comes.
  if (!pushModule.parts() || !(await hasAgreedPrivacyPolicy())) return false;
  const held = await ensureAndroidNotificationPermission(options);
  return (await pushModule.requestAuthorization()) && held;
}

/** By itself the app asks once for each installation. */
async function ensureAndroidNotificationPermission({ forcePrompt }: PromptOptions = {}) {
  if (!notificationPermission.isNeeded()) return true;
  if (await notificationPermission.isHeld()) return true;

  const forced = forcePrompt === true;
  if (!forced && (wasAsked || (await getString(STORAGE_KEYS.pushAutoPrompted)) === '1')) {
    return false;
  }
  if (Date.now() - promptedAt < PROMPT_GAP_MS) return false;

  wasAsked = true;
  promptedAt = Date.now();
  if (!forced) await setString(STORAGE_KEYS.pushAutoPrompted, '1');
  return notificationPermission.request();
}
