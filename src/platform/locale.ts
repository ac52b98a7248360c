import { getLocales } from 'expo-localization';

/** The device's first choice, such as "de-AT"; empty when it tells none. */
export function deviceLocale() {
  const [first] = getLocales();
  return (
    first?.languageTag?.trim() || [first?.languageCode, first?.regionCode].filter(Boolean).join('-')
  );
}

/** The region of the same choice, such as "AT"; empty when it has none. */
export const deviceRegion = () => getLocales()[0]?.languageRegionCode ?? '';
