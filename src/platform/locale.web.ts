/**
 * Answers from the browser's languages: "de-AT" gives the region "AT", "de" an empty one.
 */
export const deviceLocale = () => navigator.languages[0] ?? navigator.language;
export const deviceRegion = () => new Intl.Locale(deviceLocale()).region ?? '';
