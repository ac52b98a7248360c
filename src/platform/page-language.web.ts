/*
 * Writes the language to the root element, so it holds for the whole page.
 */
import type * as phone from './page-language';

export const setPageLanguage: typeof phone.setPageLanguage = (language) => {
  document.documentElement.lang = language;
};
