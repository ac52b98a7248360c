import { bindPushTokenWithRetry, requestPushAuthorization, setPushEnabled } from '@/core/push';
import { STORAGE_KEYS, setJson } from '@/core/storage';

/** What somebody wants holds, whatever the phone makes of it. */
export async function switchPush(on: boolean) {
  await setJson(STORAGE_KEYS.pushEnabled, on);
  await setPushEnabled(on);
  if (!on) return;
  await requestPushAuthorization({ forcePrompt: true });
  await bindPushTokenWithRetry();
}
