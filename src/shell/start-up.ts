import { restoreSession } from '@/core/auth';
import { goBack } from '@/core/navigation';
import { getString, STORAGE_KEYS, setString } from '@/core/storage';
import {
  APP_LANGUAGE_SYSTEM,
  changeLanguage,
  languageOfChoice,
  resolveSupportedLanguage,
  t,
} from '@/core/texts';
import { getCodePushDeploymentKey, hydrateCodePushEnvironment } from '@/core/update-environment';
import { whenAppPickerIsMissing } from '@/platform/focus-mode-bridge';
import { updateService } from '@/platform/update-service';
import { syncUpdates } from '@/platform/update-sync';
import { showAlert } from '@/ui';
import { onBackKey } from '@/ui/back-key-events';
import { readConsent } from './gates';

/** All that the first screen waits for is read side by side, while the first view is being built. */
export function startUp() {
  onBackKey(() => goBack()); // asked last, after whatever a screen does with it
  readConsent();
  restoreSession();
  syncAppLanguage().catch(() => {}); // the app goes on in the language it has
  syncCodePushWithRetry().catch(() => {});
  whenAppPickerIsMissing((text) => showAlert(t('提示'), t(text)));
}

/** Brings the language in step with the stored choice, and the choice into its proper form. */
export async function syncAppLanguage() {
  const stored = await getString(STORAGE_KEYS.appLanguage);
  const text = stored?.trim();
  const choice =
    text && text !== APP_LANGUAGE_SYSTEM ? resolveSupportedLanguage(text) : APP_LANGUAGE_SYSTEM;
  if (stored !== choice) await setString(STORAGE_KEYS.appLanguage, choice);
  await changeLanguage(languageOfChoice(choice));
}

const TRIES = 4;
const RETRY_MS = 2000;

/** Fetches newer code in the background; it is never installed under anybody's hands. */
async function syncCodePushWithRetry() {
  for (let n = 1; n <= TRIES; n++) {
    await setString(STORAGE_KEYS.codePushLastStatus, `syncing(${n}/${TRIES})`);
    try {
      return await syncCodePushOnce();
    } catch {
      if (n < TRIES) await new Promise((resolve) => setTimeout(resolve, RETRY_MS * n));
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
