import { restoreSession } from '@/core/auth';
import { goBack } from '@/core/navigation';
import { getString, STORAGE_KEYS, setString } from '@/core/storage';
import {
  APP_LANGUAGE_SYSTEM,
  changeLanguage,
  getCurrentLanguage,
  languageOfChoice,
  resolveSupportedLanguage,
  t,
} from '@/core/texts';
import { pause } from '@/core/waiting';
import { whenAppPickerIsMissing } from '@/platform/focus-mode-bridge';
import { showAlert } from '@/ui';
import { onBackKey } from '@/ui/back-key-events';
import { syncCodePushWithRetry } from './code-push';
import { findFirstRoutes, gates, readConsent } from './gates';

const FIRST_SCREEN_MS = 1000;

/** All that the first screen waits for is read side by side, while the first view is being built. */
export function startUp() {
  onBackKey(() => goBack()); // asked last, after whatever a screen does with it
  readConsent();
  restoreSession();
  syncAppLanguage().catch(() => {}); // the app goes on in the language it has
  // Newer code can wait for the first screen.
  pause(FIRST_SCREEN_MS)
    .then(syncCodePushWithRetry)
    .catch(() => {});
  whenAppPickerIsMissing((text) => showAlert(t('提示'), t(text)));
}

/** Brings the language in step with the stored choice, and the choice into its proper form. */
export async function syncAppLanguage() {
  const stored = await getString(STORAGE_KEYS.appLanguage);
  const text = stored?.trim();
  const choice =
    text && text !== APP_LANGUAGE_SYSTEM ? resolveSupportedLanguage(text) : APP_LANGUAGE_SYSTEM;
  if (stored !== choice) await setString(STORAGE_KEYS.appLanguage, choice);
  const language = languageOfChoice(choice);
  if (language !== getCurrentLanguage() && gates.getState().navigationReady) {
    await findFirstRoutes();
  }
  await changeLanguage(language);
}
