import { useSyncExternalStore } from 'react';
import { getCurrentT, onLanguageChanged } from './texts';

/** `t` for a view: a change of language draws it anew. */
export const useT = () => useSyncExternalStore(onLanguageChanged, getCurrentT, getCurrentT);
