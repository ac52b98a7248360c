import { currentRoute } from '@/core/navigation';
import { STORAGE_KEYS, setString } from '@/core/storage';
import {
  getCodePushDeploymentKey,
  hydrateCodePushEnvironment,
} from '@/core/updates/update-environment';
import { pause } from '@/core/waiting';
import { updateService } from '@/platform/update-service';
import { syncUpdates } from '@/platform/update-sync';
import { isInSession } from './session-watch';

const TRIES = 4;
const RETRY_MS = 2000;

/**
 * Only there nothing has been begun: who fetches a sign-in code from the mail app must find the form
 * again, and who looks something up for a letter what they have written of it.
 */
const TABS = ['Home', 'Plan', 'PlanList', 'Ta', 'Mine'];

/** Fetches newer code in the background; it is never installed under anybody's hands. */
export async function syncCodePushWithRetry() {
  for (let n = 1; n <= TRIES; n++) {
    await setString(STORAGE_KEYS.codePushLastStatus, `syncing(${n}/${TRIES})`);
    try {
      return await syncCodePushOnce();
    } catch {
      if (n < TRIES) await pause(RETRY_MS * n);
    }
  }
}

async function syncCodePushOnce() {
  await updateService.markRunningWell().catch(() => {});
  await hydrateCodePushEnvironment();
  await setString(STORAGE_KEYS.codePushLastSyncAt, new Date().toISOString());
  await setString(STORAGE_KEYS.codePushLastStatus, 'syncing');
  await setString(STORAGE_KEYS.codePushLastError, null);
  try {
    await syncUpdates(getCodePushDeploymentKey() ?? '', {
      minimumBackgroundMs: 5000,
      mayRestart: () => TABS.includes(currentRoute()?.name ?? '') && !isInSession(),
      onStatus: (status) => {
        setString(STORAGE_KEYS.codePushLastStatus, String(status)).catch(() => {});
      },
    });
  } catch (error) {
    const message = (error instanceof Error && error.message) || String(error);
    await setString(STORAGE_KEYS.codePushLastError, message);
    throw error;
  }
}
