/*
 * Reads the stored language choice once on mount and returns it with a setter, which changes only
 * this state and stores nothing.
 */
import { useEffect, useState } from 'react';
import { getString, STORAGE_KEYS } from '@/core/storage';
import { APP_LANGUAGE_SYSTEM, resolveSupportedLanguage } from '@/core/texts';

/** What was chosen last: a language, or to follow the device. */
export function useLanguageChoice() {
  // Following the device is also what remains when nothing is stored, the value is blank or
  // reading fails.
  const [choice, setChoice] = useState<string>(APP_LANGUAGE_SYSTEM);
  useEffect(() => {
    getString(STORAGE_KEYS.appLanguage)
      .then((stored) => {
        const text = stored?.trim();
        // Stored text is matched to a supported language first, so the sheet can mark it.
        if (text && text !== APP_LANGUAGE_SYSTEM) setChoice(resolveSupportedLanguage(text));
      })
      .catch(() => {});
  }, []);
  return [choice, setChoice] as const;
}
