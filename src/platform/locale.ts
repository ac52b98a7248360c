import { getLocales } from 'expo-localization';

/** The device's first choice, such as "de-AT"; empty when it tells none. */
export function deviceLocale() {
  const [first] = getLocales();
  return (
    first?.languageTag?.trim() || [first?.languageCode, first?.regionCode].filter(Boolean).join('-')
  );
}
