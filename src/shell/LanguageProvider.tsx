/*
 * Follows the current language and uses it as the key of the tree, so a change mounts all children
 * anew and their local state is lost.
 */
import { Fragment, type ReactNode, useEffect, useSyncExternalStore } from 'react';
import { getCurrentLanguage, onLanguageChanged } from '@/core/texts';
import { appState } from '@/platform/app-state';
import { setPageLanguage } from '@/platform/page-language';
import { syncAppLanguage } from './start-up';

/** Another language builds every screen anew, also when the phone's own has changed meanwhile. */
export function LanguageProvider({ children }: { children: ReactNode }) {
  const language = useSyncExternalStore(onLanguageChanged, getCurrentLanguage, getCurrentLanguage);

  useEffect(() => setPageLanguage(language), [language]);
  useEffect(
    () =>
      appState.onChange((state) => {
        // A failed sync leaves the language as it is; the next return to the app tries again.
        if (state === 'active') syncAppLanguage().catch(() => {});
      }),
    [],
  );

  return <Fragment key={language}>{children}</Fragment>;
}
