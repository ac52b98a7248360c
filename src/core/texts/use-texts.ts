import { useSyncExternalStore } from 'react';
import { getCurrentT, getOwnText, onLanguageChanged } from '.';

/** `t` for a view: a change of language draws it anew. */
export const useT = () => useSyncExternalStore(onLanguageChanged, getCurrentT, getCurrentT);

/** `ownText` for a view. */
export const useOwnText = () => useSyncExternalStore(onLanguageChanged, getOwnText, getOwnText);
